/*
 * Registers recipes that build the framework's objects in code, under the paths they are loaded
 * by. Register hands over the factories; MakeApplication assembles the application object with its
 * modules and, through AddModalsCanvas, the canvas for pop-ups.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Contexts;

/// <summary>What the framework loads by name.</summary>
public static class FrameworkTemplates
{
    /// <summary>Above the canvases of all scenes.</summary>
    private const int ModalsOrder = 1000;

    public static void Register()
    {
        Recipes.Register("Framework/Zelvora_Application", MakeApplication);
        // Gifts need rows of the configuration "gifts".
        Recipes.Register("Framework/SdkSettingsData", static () => new SdkSettingsData { IsRewardSystemEnabled = false });
        // The mixer is given the names of SoundLayer, so a new enum member reaches it without a
        // change here.
        Recipes.Register("Framework/ZVMasterMixer", static () => new AudioMixer(Enum.GetNames<SoundLayer>()));
    }

    private static SceneObject MakeApplication()
    {
        // GameApplication goes on before ContextRoot, whose MainContext reads
        // GameApplication.Instance.
        var application = new SceneObject("Zelvora_Application");
        application.Add<GameApplication>(static a => a.targetFrameRate = 60);
        application.Add<GameDbInitializer>();
        application.Add<ContextRoot>();
        application.Add<ModalityManager>();
        application.Add<GeneralDialogService>();
        application.Add<ObjectPool>();
        AddModalsCanvas(application);
        return application;
    }

    private static void AddModalsCanvas(SceneObject application)
    {
        var canvas = new SceneObject("Modals", application);
        canvas.Add<Canvas>(static c => c.Order = ModalsOrder);
        var mask = new SceneObject("Mask", canvas);
        InterfaceRect.For(mask).Fill();
        mask.Add<Image>(static image => image.Color = Color.Hex("#5A3556").WithAlpha(0.45f));
        mask.Add<EventTrigger>();
        mask.Add<CanvasGroup>();
        mask.SetActive(false);
        // Added last, because its setup needs the finished mask.
        canvas.Add<ModalsCanvas>(c => c.mask = mask);
    }
}
