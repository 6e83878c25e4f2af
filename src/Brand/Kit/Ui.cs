using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Kit;

/// <summary>
/// Shared pieces of every screen, so that all are of one hand. Places are layout units from the parent's middle (the screen is
/// 768 high); <see cref="Pin"/> ties a piece to a side or corner. Sprites are names of the kit.
/// </summary>
public static partial class Ui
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

    /// <summary>A text of the string table that follows the player's language; for those that code doesn't change.</summary>
    public static Text Caption(SceneObject parent, string key, float x, float y, float width, float height, float letters)
    {
        var text = Label(parent, key, x, y, width, height, letters);
        text.Object.Add<LumoLocalizeView>(v => v.key = key);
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
        return image.Object.Add<T>(b =>
        {
            (b.ButtonKey, b.pressSprite, b.clickAudio) = (key, Resources.TryLoad<Sprite>($"{face}-pressed"), ButtonSounds.Of(face));
            // A child sees where a thing went.
            if (b is LumoUIDragButton thing) thing.m_EnableBackAnimation = true;
        });
    }

    /// <summary>
    /// A list that scrolls sideways in one row, or downwards in columns. Items, hung below its <see cref="LumoScrollControl.Content"/>,
    /// take the size of a cell.
    /// </summary>
    public static LumoScrollControl Shelf(SceneObject parent, float x, float y, float width, float height, Vector2 cell, int columns = 0)
    {
        var isRow = columns == 0;
        var shelf = Place(parent, "Shelf", x, y, width, height);
        var window = Group(shelf, "Window");
        window.Add<Mask>();
        // Gaps between the items scroll, too.
        window.Add<Image>(static i => i.Color = Color.Clear);
        var content = Group(window, "Content");
        var rect = InterfaceRect.For(content);
        (rect.AnchorMin, rect.AnchorMax) = isRow ? (Vector2.Zero, new Vector2(0, 1)) : (new Vector2(0, 1), Vector2.One);
        (rect.Pivot, rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(0, 1), Vector2.Zero, Vector2.Zero);
        var grid = content.Add<GridLayout>(g =>
        {
            (g.CellSize, g.Spacing) = (cell, new Vector2(16));
            (g.Constraint, g.ConstraintCount) = isRow ? (GridConstraint.FixedRows, 1) : (GridConstraint.FixedColumns, columns);
            (g.ChildAlign, g.Padding) = isRow ? (Align.Left, new Padding(16, 16, 0, 0)) : (Align.Top, new Padding(0, 0, 16, 16));
        });
        content.Add<ContentFitter>(f => (f.FitsWidth, f.FitsHeight) = (isRow, !isRow));
        var scroll = shelf.Add<ScrollView>(s => (s.Content, s.Window, s.Horizontal, s.Vertical) = (content, window, isRow, !isRow));
        var above = Group(shelf, "Dragroot");
        return shelf.Add<LumoScrollControl>(c =>
        {
            (c.m_ScrollRect, c.m_GridGroup, c.m_DragRootObj) = (scroll, grid, above);
            c.Enable_Stay_Outside = false;
        });
    }

    /// <summary>Gives a button one of the ids that the framework knows.</summary>
    public static T WithId<T>(this T button, LumoUIButtonID id) where T : LumoUINormalButton
    {
        button.ButtonID = id;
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
