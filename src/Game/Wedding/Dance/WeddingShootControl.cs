/*
 * Runs one photograph from shutter to decision. Register must come before Create or CreatePhoto,
 * which ask for the view by name, and SetCamera before the first frame, when the picture is taken.
 * Both buttons then go through Close, which lets one routine start, SaveTexture or ClosePopup.
 * Either ends in Leave, which destroys the view and raises OnFinish.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Photographs what a camera sees, shows it on paper, and lets the player keep it among their own pictures or put it away.</summary>
public sealed class WeddingShootControl : GameView
{
    private const string Template = "vowstep_shoot", PhotoTemplate = "wedding_photo_shoot";

    /// <summary>Holds the shown photograph.</summary>
    [Setting] public SceneObject m_ScaleParent = null!;

    /// <summary>Where a kept photograph flies to.</summary>
    [Setting] public SceneObject m_End = null!;
    [Setting] public LumoUINormalButton m_ButtonSave = null!;
    [Setting] public LumoUINormalButton m_ButtonClose = null!;
    /// <summary>
    /// What it shows is also what is kept: SaveTexture hands on its Source.
    /// </summary>
    [Setting] public TextureImage m_ShootImage = null!;
    [Setting] public Image m_MaskImage = null!;

    [Inject] public SaveImageSignal SaveImageSignal { get; set; } = null!;

    private Camera? m_Camera;
    private bool m_InClose;

    /// <summary>The view is gone.</summary>
    public event Action? OnFinish;

    public static void Register()
    {
        Recipes.Register(Template, static () => Make(Template));
        Recipes.Register(PhotoTemplate, static () => Make(PhotoTemplate));
    }

    /// <summary>
    /// Both templates get this same tree, differing only in the root's name.
    /// </summary>
    private static SceneObject Make(string name)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        var shade = Ui.Group(root, "Shade").Add<Image>(static i => (i.Color, i.CatchesTouches) = (Ui.Plum.WithAlpha(0.3f), true));
        // Picture and buttons hang below this object, so they hide, pop up, shrink and fly with
        // it.
        var photograph = Ui.Place(shade.Object, "Photograph", 0, 20, 10, 10);
        Ui.Picture(photograph, "paper/photo", 0, 0, 800, 470);
        var image = Ui.Place(photograph, "Picture", 0, 0, 768, 432).Add<TextureImage>(static i => i.CatchesTouches = false);
        var save = Ui.Done(photograph, "SavePhotograph", 90, -250, 122);
        var close = Ui.Round(photograph, "ClosePhotograph", "round-sky", "close", -90, -250, 108);
        var end = Ui.Place(root, "End", 80, 80, 10, 10).Pin(0, 0);
        var flash = Ui.Group(root, "Flash").Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, false));
        return root.Add<WeddingShootControl>(s =>
        {
            (s.m_ScaleParent, s.m_ShootImage, s.m_MaskImage, s.m_End) = (photograph, image, flash, end);
            (s.m_ButtonSave, s.m_ButtonClose) = (save, close);
        }).Object;
    }

    public static WeddingShootControl Create(SceneObject parent) => LumoLoad.Instantiate<WeddingShootControl>(Template, parent, TransStayOption.Local)!;

    public static WeddingShootControl CreatePhoto(SceneObject parent) => LumoLoad.Instantiate<WeddingShootControl>(PhotoTemplate, parent, TransStayOption.Local)!;

    /// <summary>Before the first frame; otherwise it is the main one.</summary>
    public void SetCamera(Camera camera) => m_Camera = camera;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_ButtonSave.OnClickEvent += _ => Close(SaveTexture());
        m_ButtonClose.OnClickEvent += _ => Close(ClosePopup());
        StartRoutine(TakeShoot());
    }

    private IEnumerator TakeShoot()
    {
        // Hides the buttons too, so nothing can be decided before the paper pops up.
        m_ScaleParent.SetActive(false);
        m_ShootImage.ShowFilling(QVShot.GetScreenShotWithRect(new Vector4(Vector2.Zero, Host.Platform.ScreenSize.X, Host.Platform.ScreenSize.Y), m_Camera));
        yield return EndOfFrame.Wait;
        yield return ShutterFlash.Play(m_MaskImage);
        m_MaskImage.Object.SetActive(false);
        yield return CardEditShootShow.PopUp(m_ScaleParent, 1);
    }

    /// <summary>Only the first decision counts.</summary>
    private void Close(IEnumerator way)
    {
        // An iterator does nothing until it is started, so the routine of a refused click has
        // saved and moved nothing.
        if (m_InClose) return;
        m_InClose = true;
        StartRoutine(way);
    }

    private IEnumerator SaveTexture()
    {
        var name = DateTime.Now.Ticks.ToString(System.Globalization.CultureInfo.InvariantCulture) + ".jpg";
        // Null means no answer yet. The wait below has no time limit, so whoever receives the
        // signal must answer with true or false.
        bool? isSaved = null;
        // A full disk costs the photograph, never the way out.
        if (!Guard.Call(this, v => v.SaveImageSignal.Dispatch(QVShot.SaveTexture(name, v.m_ShootImage.Source), outcome => isSaved = outcome))) isSaved = false;
        yield return new WaitUntil(() => isSaved is not null);
        Log.Debug($"TakeShoot save = {isSaved}");
        if (isSaved == false)
        {
            // A failed save leaves as if put away. ClosePopup already ends in Leave, so going on
            // would destroy the view and raise OnFinish twice.
            yield return ClosePopup();
            yield break;
        }

        // The three movements run together, and Leave must wait as long as they last, or the view
        // would vanish in mid-flight.
        Tweens.Move(m_ScaleParent, m_End.Transform.Position, 0.5);
        Tweens.Scale(m_ScaleParent, new Vector3(0.1f), 0.5);
        Tweens.RotateAxis(m_ScaleParent, Vector3.UnitZ, -180, 0.5);
        yield return Leave(0.5);
    }

    private IEnumerator ClosePopup()
    {
        Tweens.Scale(m_ScaleParent, Vector3.Zero, 0.2);
        yield return Leave(0.2);
    }

    private IEnumerator Leave(double seconds)
    {
        yield return new WaitSeconds(seconds);
        // No yield stands between these two steps, so OnFinish does not depend on the routine
        // going on after its view is destroyed.
        SceneObject.Destroy(Object);
        OnFinish?.Invoke();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        m_ShootImage.Clear();
    }
}
