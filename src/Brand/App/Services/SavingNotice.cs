using System.Numerics;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>A small picture in the corner for as long as nothing can be saved, as on a full disk. It is in nobody's way.</summary>
public sealed class SavingNotice : Component
{
    /// <summary>Above scenes and modals, below the scene transition's curtain.</summary>
    private const int Order = 1500;

    [Setting] public SceneObject picture = null!;

    private GameDB? _store;

    public override void OnFirstFrame()
    {
        _store = GameApplication.Instance?.ModuleContainer.Get<GameDbInitializer>()?.GameDB;
        // Without a store nothing is saved either.
        if (_store is null) return;
        _store.CanSaveChanged += Show;
        Show(_store.CanSave);
    }

    public override void OnDestroyed()
    {
        if (_store is not null) _store.CanSaveChanged -= Show;
    }

    private void Show(bool canSave) => picture.SetActive(!canSave);

    public static SceneObject Make() => Make(null);

    public static SceneObject Make(SceneObject? parent)
    {
        var root = new SceneObject("Saving notice", parent);
        root.Add<Canvas>(static c => c.Order = Order);
        var picture = Parts.Place(root, "Picture", new Vector2(-70, 70), new Vector2(88));
        var rect = InterfaceRect.For(picture);
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.UnitX, Vector2.UnitX);
        Parts.Picture(picture, "Card", "round-cream", Vector2.Zero, new Vector2(88));
        Parts.Picture(picture, "Album", "album", Vector2.Zero, new Vector2(58));
        Parts.Picture(picture, "Badge", "badge-pink", new Vector2(30, 28), new Vector2(40));
        Parts.Picture(picture, "Cross", "close", new Vector2(30, 28), new Vector2(22));
        root.Add<SavingNotice>(notice => notice.picture = picture);
        return root;
    }
}
