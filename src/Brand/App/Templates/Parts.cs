/*
 * Creates the pieces that templates are built of: each helper makes a child object under the given
 * parent, sets its rectangle and returns the object or the component for further wiring. Picture
 * and Text go through Place, which takes a position and a size, while Fill stretches over the
 * parent.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The smallest pieces of templates; <see cref="Lumora.Kit.Ui"/> composes them to buttons and cards.</summary>
public static class Parts
{
    public static readonly Color Plum = Color.Hex("#5A3556");

    public static SceneObject Fill(SceneObject parent, string name)
    {
        var o = new SceneObject(name, parent);
        InterfaceRect.For(o).Fill();
        return o;
    }

    public static SceneObject Place(SceneObject parent, string name, Vector2 at, Vector2 size)
    {
        var o = new SceneObject(name, parent);
        var rect = InterfaceRect.For(o);
        (rect.AnchoredPosition, rect.Size) = (at, size);
        return o;
    }

    /// <summary>
    /// Pictures let touches through, so a caller that wants a button or a blocking panel turns
    /// CatchesTouches on again.
    /// </summary>
    public static Image Picture(SceneObject parent, string name, string sprite, Vector2 at, Vector2 size) =>
        Place(parent, name, at, size).Add<Image>(image =>
        {
            image.Sprite = Resources.Load<Sprite>(sprite);
            image.CatchesTouches = false;
        });

    public static Text Text(SceneObject parent, string name, Vector2 at, Vector2 size, float letters) =>
        Place(parent, name, at, size).Add<Text>(text =>
        {
            (text.Size, text.SmallestSize, text.Color, text.CatchesTouches) = (letters, 18, Plum, false);
        });
}
