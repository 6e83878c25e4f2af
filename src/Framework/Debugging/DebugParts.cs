/*
 * Builds interface objects in code, without templates. New makes an object whose rectangle fills
 * its parent; AddBox and AddText build on it, and button, input, toggle and scroll view are
 * composed of those. Place then moves an object from full size to its own anchors and offsets.
 * Most methods return the component, whose Object leads back to the scene object.
 */
using System.Numerics;
using Engine;

namespace Zelvora.Debugging;

/// <summary>The pieces that the developers' tools are made of: plain, and nothing that a game would have to bring.</summary>
public static class DebugParts
{
    public const float Border = 12, KeyHeight = 44;

    public static readonly Color Ground = Color.Hex("#241C2E"), Raised = Color.Hex("#4A3D5E"), Sunken = Color.Hex("#15101C");

    /// <summary>
    /// Anchors are fractions of the parent, offsets are distances from those anchors. Equal anchors
    /// on an axis give a fixed size there, different ones stretch with the parent.
    /// </summary>
    public static void Place(SceneObject o, Vector2 anchorMin, Vector2 anchorMax, Vector2 min, Vector2 max)
    {
        var rect = InterfaceRect.For(o);
        (rect.AnchorMin, rect.AnchorMax) = (anchorMin, anchorMax);
        rect.SetOffsets(min, max);
    }

    /// <summary>Layouts see only what has a rectangle.</summary>
    public static SceneObject New(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent);
        InterfaceRect.For(made).Fill();
        return made;
    }

    public static SceneObject AddBox(SceneObject parent, string name, Color color)
    {
        var box = New(name, parent);
        box.Add<Image>(i => i.Color = color);
        return box;
    }

    /// <summary>
    /// Texts don't catch touches, so a press on a caption reaches the button or input beneath it.
    /// </summary>
    public static Text AddText(SceneObject parent, string name, float size = 20) =>
        New(name, parent).Add<Text>(t => (t.Size, t.Align, t.CatchesTouches) = (size, Align.TopLeft, false));

    /// <summary>A text with its name before it.</summary>
    public static Text AddFact(SceneObject parent, string name)
    {
        var caption = AddText(parent, name);
        (caption.Content, caption.Color) = (name, Color.White.WithAlpha(0.6f));
        var fact = AddText(caption.Object, "Value");
        // The value is a child of its caption and fills it, so it is moved 80 to the right to
        // leave the name readable.
        InterfaceRect.For(fact.Object).SetOffsets(new Vector2(80, 0), Vector2.Zero);
        return fact;
    }

    /// <summary>
    /// The name is both the caption and the object's name, and DebugPanel finds its buttons by the
    /// latter.
    /// </summary>
    public static Button AddButton(SceneObject parent, string name)
    {
        var button = AddBox(parent, name, Raised).Add<Button>();
        var text = AddText(button.Object, "Caption");
        (text.Content, text.Align, text.SmallestSize) = (name, Align.Middle, 12);
        InterfaceRect.For(text.Object).Fill(4);
        return button;
    }

    public static TextInput AddInput(SceneObject parent, string hint)
    {
        var box = AddBox(parent, "Input", Sunken);
        // Only the height is asked for; the width of 0 leaves it to a layout that stretches its
        // children.
        box.Add<LayoutSize>(static s => s.PreferredSize = new Vector2(0, KeyHeight));
        var (typed, empty) = (AddText(box, "Typed"), AddText(box, "Hint"));
        (empty.Content, empty.Color) = (hint, Color.White.WithAlpha(0.5f));
        typed.Align = empty.Align = Align.Left;
        foreach (var text in new[] { typed, empty }) InterfaceRect.For(text.Object).SetOffsets(new Vector2(10, 0), new Vector2(-10, 0));
        return box.Add<TextInput>(i => (i.Label, i.Placeholder) = (typed, empty.Object));
    }

    public static Toggle AddToggle(SceneObject parent, string caption)
    {
        var box = AddBox(parent, "Toggle", Color.Clear);
        box.Add<LayoutSize>(static s => s.PreferredSize = new Vector2(0, KeyHeight));
        var frame = AddBox(box, "Frame", Sunken);
        // Both anchors lie in the middle of the left edge, so the offsets make a square of 28,
        // from 14 below the middle to 14 above.
        Place(frame, new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(0, -14), new Vector2(28, 14));
        var mark = AddBox(frame, "Mark", Color.White);
        // An inset of 6 on each side leaves a mark of 16 within the 28.
        InterfaceRect.For(mark).Fill(6);
        var text = AddText(box, "Caption");
        (text.Content, text.Align) = (caption, Align.Left);
        InterfaceRect.For(text.Object).SetOffsets(new Vector2(40, 0), Vector2.Zero);
        return box.Add<Toggle>(t => t.Mark = mark);
    }

    /// <summary>Its content is a column that grows with what is in it.</summary>
    public static ScrollView AddScroll(SceneObject parent, float border, float top = Border)
    {
        // Invisible, but DebugPanel switches this box's image between catching touches and letting
        // them through.
        var window = AddBox(parent, "Scroll", Color.Clear);
        Place(window, Vector2.Zero, Vector2.One, new Vector2(border), new Vector2(-border, -top));
        window.Add<Mask>();
        var content = New("Content", window);
        // With the pivot at the top edge the content grows downwards as lines or rows are added.
        InterfaceRect.For(content).Pivot = new Vector2(0.5f, 1);
        // Spans the width at the window's top with no height of its own; the fitter below supplies
        // that.
        Place(content, new Vector2(0, 1), Vector2.One, Vector2.Zero, Vector2.Zero);
        content.Add<VerticalLayout>(static l => (l.Spacing, l.SizesChildren, l.Stretches) = (6, true, true));
        content.Add<ContentFitter>();
        return window.Add<ScrollView>(s => s.Content = content);
    }
}
