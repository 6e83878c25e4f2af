using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Holds the wedding: the game's time stands still and nothing sounds until it closes, however it does.</summary>
public sealed class WeddingPausePopup : LumoGenericPopupBase
{
    public const string TemplatePath = "wedding_popup_pause_guide";

    /// <summary>Leaves the wedding for the office.</summary>
    [Setting] public LumoUINormalButton m_ButtonMap = null!;

    public bool m_GoMapEnable { get; private set; }

    public static void Register() => Recipes.Register(TemplatePath, static () =>
    {
        var root = new SceneObject(TemplatePath);
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.42f));
        root.Add<AppModalView>();
        var content = Ui.Group(root, "Content");
        Ui.Picture(content, "dance/pause", 0, 50, 760, 488);
        Ui.Picture(content, "halo", 0, -214, 250, 250);
        Ui.Round(content, "", "round-start", "play", 0, -214, 168).WithId(LumoUIButtonID.Popup_Close);
        var map = Ui.Round(content, "GoMap", "round-sky", "home", -210, -214, 116);
        AddMusicSwitch(content);
        return root.Add<WeddingPausePopup>(p => (p.m_PopupKey, p.m_ScaleParent, p.m_ButtonMap, p.m_NeedAudio) = (TemplatePath, content, map, false)).Object;
    });

    /// <summary>The one of the settings, which also changes here.</summary>
    private static void AddMusicSwitch(SceneObject content)
    {
        var music = Ui.Round(content, "Music", "round-lilac", "music-on", 210, -214, 116);
        // The switch has a sound of its own.
        (music.handleClick, music.clickAudio) = (false, LumoAudioID.None);
        var (on, off) = (music.Object.Child(0), Ui.Picture(music.Object, "music-off", 0, 3, 67, 67).Object);
        music.Object.Add<Button>();
        music.Object.Add<MusicToggleButtonView>(v => (v._OnIcon, v._OffIcon) = (on, off));
    }

    public static void Create()
    {
        if (LumoMainController.ShowPopup<WeddingPausePopup>(TemplatePath, IModalMaskType.Masked) is not null) Time.Scale = 0;
    }

    /// <summary>For the first wedding; the same pop-up.</summary>
    public static void CreateGuide() => Create();

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The touch that led here is heard whole, and not once more when the pause ends.
        LumoAudio.StopSound(ButtonSounds.Switch);
        LumoAudio.PauseAll(true);
        LumoAudio.PlayOnTarget(Object, ButtonSounds.Switch);
        m_ButtonMap.OnClickEvent += _ => OnMapButtonClick();
    }

    private void OnMapButtonClick()
    {
        m_GoMapEnable = true;
        ClosePopup();
        LumoMainController.EnterScene(LumoSceneID.Map);
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        Resume();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Resume();
    }

    private static void Resume()
    {
        if (Time.Scale != 0) return;
        Time.Scale = 1;
        LumoAudio.PauseAll(false);
    }
}
