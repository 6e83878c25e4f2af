using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Kit;

/// <summary>
/// Shared pieces of every screen, so that all are of one hand. Places are layout units from the parent's middle (the screen is
/// 768 high); <see cref="Pin"/> ties a piece to a side or corner. Sprites are names of the kit.
/// </summary>
public static class Ui
{
    public static readonly Color Plum = Parts.Plum;

    /// <summary>The scene's interface, tagged so that code finds it.</summary>
    public static SceneObject Canvas(SceneObject parent, int order = 0)
    {
        var canvas = new SceneObject("Canvas_UI", parent) { Tag = "Canvas_UI" };
        canvas.Add<Canvas>(c => c.Order = order);
        return canvas;
    }

    public static SceneObject Group(SceneObject parent, string name) => Parts.Fill(parent, name);

    public static SceneObject Place(SceneObject parent, string name, float x, float y, float width, float height) =>
        Parts.Place(parent, name, new Vector2(x, y), new Vector2(width, height));

    public static Image Picture(SceneObject parent, string sprite, float x, float y, float width, float height) =>
        Parts.Picture(parent, sprite, sprite, new Vector2(x, y), new Vector2(width, height));

    /// <summary>A piece of paper; it catches touches, so that nothing below it is pressed by accident.</summary>
    public static Image Card(SceneObject parent, string sprite, float x, float y, float width, float height)
    {
        var card = Picture(parent, sprite, x, y, width, height);
        card.CatchesTouches = true;
        return card;
    }

    public static Text Label(SceneObject parent, string content, float x, float y, float width, float height, float letters)
    {
        var text = Parts.Text(parent, "Text", new Vector2(x, y), new Vector2(width, height), letters);
        text.Content = content;
        return text;
    }

    /// <summary>A round button with a sign.</summary>
    public static T Round<T>(SceneObject parent, string key, string face, string sign, float x, float y, float size = 112)
        where T : LumoUINormalButton, new()
    {
        var button = Button<T>(parent, key, face, x, y, size, size);
        Picture(button.Object, sign, 0, 3, size * 0.58f, size * 0.58f);
        return button;
    }

    public static LumoUINormalButton Round(SceneObject parent, string key, string face, string sign, float x, float y, float size = 112) =>
        Round<LumoUINormalButton>(parent, key, face, sign, x, y, size);

    /// <summary>A button of any form; its content hangs below its object.</summary>
    public static T Button<T>(SceneObject parent, string key, string face, float x, float y, float width, float height)
        where T : LumoUINormalButton, new()
    {
        var image = Card(parent, face, x, y, width, height);
        image.Object.Name = key;
        return image.Object.Add<T>(b => b.ButtonKey = key);
    }

    /// <summary>Gives a button one of the ids that the framework knows.</summary>
    public static T WithId<T>(this T button, LumoUIButtonID id) where T : LumoUINormalButton
    {
        (button.ButtonKey, button.ButtonID) = ("", id);
        return button;
    }

    /// <summary>Ties an object to a point of its parent, 0 to 1 from the lower left; its place then counts from there.</summary>
    public static SceneObject Pin(this SceneObject o, float x, float y)
    {
        var rect = InterfaceRect.For(o);
        var place = rect.AnchoredPosition;
        rect.AnchorMin = rect.AnchorMax = new Vector2(x, y);
        rect.AnchoredPosition = place;
        return o;
    }
}
