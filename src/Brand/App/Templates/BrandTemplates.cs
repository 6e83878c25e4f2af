/*
 * Ties the names by which templates are loaded to the methods that make them. Register passes
 * methods rather than finished objects to Recipes, lets other template classes add their own, and
 * hands the brand's bindings to ContextBindings. MakeMainController is one of these recipes: it
 * builds the object that carries the main controller, its helpers, the touch mask and two notices.
 */
using Engine;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>What the brand's code loads by name.</summary>
public static class BrandTemplates
{
    /// <summary>Above everything, the scene transition included.</summary>
    private const int TouchMaskOrder = 3000;

    public static void Register()
    {
        ContentTemplates.Register();
        Recipes.Register(GiftShow.TemplatePath, GiftShow.MakeTemplate);
        DeviceCanvases.Register();
        Recipes.Register("LumoMainController", MakeMainController);
        Recipes.Register("SavingNotice", SavingNotice.Make);
        Recipes.Register("SeparateSaveNotice", SeparateSaveNotice.Make);
        // The path takes its last part from GameDbInitializer, so a new name there is followed
        // here.
        Recipes.Register($"Framework/{GameDbInitializer.WaitingPicture}", SaveOutOfReach.Make);
        Recipes.Register(LumoSceneSwitchControl.TemplatePath, SceneTransitionTemplate.Make);
        Recipes.Register(StickerBurst.TemplatePath, static () => new SceneObject("Stickers").Add<StickerBurst>().Object);
        Recipes.Register(MissingFiles.SceneName, MissingFiles.MakeScene);
        Recipes.Register("GamePopups/GenericDialog", GeneralDialogTemplate.Make);
        Recipes.Register(GeneralDialogTemplate.ButtonPath, GeneralDialogTemplate.MakeButton);
        Recipes.Register("GamePopups/SettingsModal", SettingsTemplate.Make);
        Recipes.Register(ShowRateUsCommand.Modal, RateUsTemplate.Make);
        Recipes.Register("Debug/OnSceneUnloadCrashToolsImpl", static () => new SceneObject("Crash notes").Add<OnSceneUnloadCrashTools>().Object);
        LocalPagePopup.Register();
        AlertTemplates.Register();
        ContextBindings.AddToGame(BrandBindings.Bind);
    }

    private static SceneObject MakeMainController()
    {
        var root = new SceneObject("LumoMainController");
        var canvas = new SceneObject("Touch mask", root);
        canvas.Add<Canvas>(static c => c.Order = TouchMaskOrder);
        // Sits on the canvas, not on the mask, so it stays active while the mask is switched off.
        canvas.Add<TouchConfetti>();
        var mask = Parts.Fill(canvas, "Mask");
        // Clear, so the scene stays visible under the mask, which starts switched off and is
        // handed to the controller as screenMask.
        mask.Add<Image>(static image => image.Color = Color.Clear);
        mask.SetActive(false);
        SavingNotice.Make(root);
        SeparateSaveNotice.Make(root);
        var ads = root.Add<LumoAdsControl>();
        var plugins = root.Add<LumoPluginManager>();
        // Comes last because the controller is given the mask and both components made above.
        root.Add<LumoMainController>(c => (c.screenMask, c.adsControl, c.pluginManager) = (mask, ads, plugins));
        return root;
    }
}
