using System.Numerics;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>
/// At the start of a game that plays apart (<see cref="GameDB.PlaysApart"/>): the newer game's album is safe under its lock, and here the
/// player has one of their own. A touch closes it.
/// </summary>
public sealed class SeparateSaveNotice : Component, IPointerClick
{
    /// <summary>Above scenes and modals, below the scene transition's curtain.</summary>
    private const int Order = 1400;

    [Setting] public SceneObject picture = null!;

    public override void OnFirstFrame() =>
        picture.SetActive(GameApplication.Instance?.ModuleContainer.Get<GameDbInitializer>()?.GameDB.PlaysApart == true);

    public void OnPointerClick(PointerEvent e) => picture.SetActive(false);

    public static SceneObject Make() => Make(null);

    public static SceneObject Make(SceneObject? parent)
    {
        var root = new SceneObject("Separate save notice", parent);
        root.Add<Canvas>(static c => c.Order = Order);
        var picture = Parts.Fill(root, "Picture");
        picture.Add<Image>(static image => image.Color = Parts.Plum.WithAlpha(0.45f));
        Parts.Picture(picture, "Card", "panel-cream", Vector2.Zero, new Vector2(760, 440));
        Parts.Picture(picture, "Newer album", "sticker-album", new Vector2(-210, 40), new Vector2(170)).Color = new Color(1, 1, 1, 0.55f);
        Parts.Picture(picture, "Badge", "round-sky", new Vector2(-150, -36), new Vector2(92));
        Parts.Picture(picture, "Lock", "lock", new Vector2(-150, -34), new Vector2(54));
        Parts.Picture(picture, "Round", "round-mint", new Vector2(-30, 30), new Vector2(84));
        Parts.Picture(picture, "Arrow", "next", new Vector2(-30, 32), new Vector2(50));
        Parts.Picture(picture, "Own album", "sticker-album", new Vector2(150, 40), new Vector2(240));
        Parts.Picture(picture, "Star", "star", new Vector2(236, 130), new Vector2(84));
        Parts.Picture(picture, "Button", "button-yes", new Vector2(0, -150), new Vector2(170, 92));
        Parts.Picture(picture, "Tick", "ok", new Vector2(0, -147), new Vector2(54));
        root.Add<SeparateSaveNotice>(notice => notice.picture = picture);
        return root;
    }
}
