using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Debugging;

/// <summary>The look of the developers' tools: plain, and nothing that a game would have to bring.</summary>
public static class DebugTemplates
{
    /// <summary>Above all that the game has, also what keeps a player's touches away.</summary>
    private const int CanvasOrder = 8000;

    private const float ColumnWidth = 400, Border = 12, KeyHeight = 44;

    private static readonly Color Ground = Color.Hex("#241C2E"), Raised = Color.Hex("#4A3D5E"), Sunken = Color.Hex("#15101C");

    public static void Register()
    {
        Recipes.Register("Debug/DebugCanvas", MakeCanvas);
        Recipes.Register("Debug/TestSuites/DebugTestSuite", MakeTestSuite);
        Recipes.Register("Debug/TestSuites/DebugTest", MakeTest);
    }

    private static SceneObject MakeCanvas()
    {
        var canvas = new SceneObject("DebugCanvas");
        canvas.Add<Canvas>(static c => c.Order = CanvasOrder);
        var panel = MakePanel(canvas);
        canvas.Add<DebugCanvas>(c => (c.debugPanel, c.playerIdInput) = (panel.Object, panel.playerIdToSwitch));
        var opener = AddButton(canvas, "Debug").Object;
        Place(opener, new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(-40, 0), new Vector2(40, 26));
        opener.Get<Image>()!.Color = Raised.WithAlpha(0.7f);
        opener.Add<DebugButton>(b => b.debugPanel = panel.Object);
        return canvas;
    }

    private static DebugPanel MakePanel(SceneObject canvas)
    {
        var root = New("DebugPanel", canvas);
        var column = AddBox(root, "Column", Ground);
        Place(column, Vector2.Zero, new Vector2(0, 1), Vector2.Zero, new Vector2(ColumnWidth, 0));
        column.Add<VerticalLayout>(static l => (l.Padding, l.Spacing, l.SizesChildren, l.Stretches) = (new Padding(Border), 8, true, true));
        var (server, time, player) = (AddText(column, "Server"), AddFact(column, "Clock"), AddFact(column, "Player"));
        var input = AddInput(column, "Play as the server's player ...");
        var toggle = AddToggle(column, "Pretend to have no network");
        var keys = New("Keys", column);
        keys.Add<GridLayout>(static g =>
        {
            (g.CellSize, g.Spacing) = (new Vector2((ColumnWidth - 2 * Border - 8) / 2, KeyHeight), new Vector2(8));
            g.Constraint = GridConstraint.FixedColumns;
        });
        var buttons = DebugPanel.Commands.ToDictionary(static c => c.Name, c => AddButton(keys, c.Name));
        var details = AddBox(root, "LogView", Ground);
        BesideColumn(details);
        // The list on it does, until the panel is made transparent.
        details.Get<Image>()!.CatchesTouches = false;
        var scroll = AddScroll(details, Border);
        var log = AddText(scroll.Content!, "Lines", 16);
        // The edge keeps it readable over the game.
        (log.HasMarks, log.Outline) = (false, new TextEdge(Sunken, 2));
        details.SetActive(false);
        return root.Add<DebugPanel>(p =>
        {
            (p.serverAddress, p.localTime, p.playerId) = (server, time, player);
            (p.playerIdToSwitch, p.fakeNoNetworkToggle) = (input, toggle);
            (p.ClearLogBttn, p.SendEmailBttn) = (buttons[DebugPanel.ClearLogName], buttons[DebugPanel.MailLogName]);
            (p.detailsView, p.scrollRect, p.debugViewBackground) = (details, scroll, details.Get<Image>()!);
        });
    }

    private static SceneObject MakeTestSuite()
    {
        var root = New("DebugTestSuite");
        root.Add<Image>(static i => i.Color = Ground);
        BesideColumn(root);
        root.Add<AppModalView>();
        var scroll = AddScroll(root, Border, KeyHeight + 2 * Border);
        var close = AddButton(root, "Close");
        Place(close.Object, Vector2.One, Vector2.One, new Vector2(-140 - Border, -KeyHeight - Border), new Vector2(-Border));
        root.Add<TestSuiteView>(v => (v.layout, v.closeButton) = (scroll.Content!, close));
        return root;
    }

    private static SceneObject MakeTest()
    {
        var row = New("DebugTest");
        row.Add<LayoutSize>(static s => s.PreferredSize = new Vector2(560, 64));
        row.Add<Image>(static i => i.Color = Sunken);
        var result = AddBox(row, "Result", Raised);
        Place(result, Vector2.Zero, new Vector2(0, 1), Vector2.Zero, new Vector2(16, 0));
        var button = AddButton(row, "Run");
        Place(button.Object, Vector2.Zero, new Vector2(0.5f, 1), new Vector2(24, 8), new Vector2(0, -8));
        var details = AddText(row, "Details", 18);
        details.Align = Align.Left;
        Place(details.Object, new Vector2(0.5f, 0), Vector2.One, new Vector2(12, 4), new Vector2(-12, -4));
        row.Add<TestCaseView>(v => (v.ActButton, v.resultImage, v.details) = (button, result.Get<Image>()!, details));
        return row;
    }

    private static void BesideColumn(SceneObject o) => Place(o, Vector2.Zero, Vector2.One, new Vector2(ColumnWidth, 0), Vector2.Zero);

    private static void Place(SceneObject o, Vector2 anchorMin, Vector2 anchorMax, Vector2 min, Vector2 max)
    {
        var rect = InterfaceRect.For(o);
        (rect.AnchorMin, rect.AnchorMax) = (anchorMin, anchorMax);
        rect.SetOffsets(min, max);
    }

    /// <summary>Layouts see only what has a rectangle.</summary>
    private static SceneObject New(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent);
        InterfaceRect.For(made).Fill();
        return made;
    }

    private static SceneObject AddBox(SceneObject parent, string name, Color color)
    {
        var box = New(name, parent);
        box.Add<Image>(i => i.Color = color);
        return box;
    }

    private static Text AddText(SceneObject parent, string name, float size = 20) =>
        New(name, parent).Add<Text>(t => (t.Size, t.Align, t.CatchesTouches) = (size, Align.TopLeft, false));

    /// <summary>A text with its name before it.</summary>
    private static Text AddFact(SceneObject parent, string name)
    {
        var caption = AddText(parent, name);
        (caption.Content, caption.Color) = (name, Color.White.WithAlpha(0.6f));
        var fact = AddText(caption.Object, "Value");
        InterfaceRect.For(fact.Object).SetOffsets(new Vector2(80, 0), Vector2.Zero);
        return fact;
    }

    private static Button AddButton(SceneObject parent, string name)
    {
        var button = AddBox(parent, name, Raised).Add<Button>();
        var text = AddText(button.Object, "Caption");
        (text.Content, text.Align, text.SmallestSize) = (name, Align.Middle, 12);
        InterfaceRect.For(text.Object).Fill(4);
        return button;
    }

    private static TextInput AddInput(SceneObject parent, string hint)
    {
        var box = AddBox(parent, "Input", Sunken);
        box.Add<LayoutSize>(static s => s.PreferredSize = new Vector2(0, KeyHeight));
        var (typed, empty) = (AddText(box, "Typed"), AddText(box, "Hint"));
        (empty.Content, empty.Color) = (hint, Color.White.WithAlpha(0.5f));
        typed.Align = empty.Align = Align.Left;
        foreach (var text in new[] { typed, empty }) InterfaceRect.For(text.Object).SetOffsets(new Vector2(10, 0), new Vector2(-10, 0));
        return box.Add<TextInput>(i => (i.Label, i.Placeholder) = (typed, empty.Object));
    }

    private static Toggle AddToggle(SceneObject parent, string caption)
    {
        var box = AddBox(parent, "Toggle", Color.Clear);
        box.Add<LayoutSize>(static s => s.PreferredSize = new Vector2(0, KeyHeight));
        var frame = AddBox(box, "Frame", Sunken);
        Place(frame, new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(0, -14), new Vector2(28, 14));
        var mark = AddBox(frame, "Mark", Color.White);
        InterfaceRect.For(mark).Fill(6);
        var text = AddText(box, "Caption");
        (text.Content, text.Align) = (caption, Align.Left);
        InterfaceRect.For(text.Object).SetOffsets(new Vector2(40, 0), Vector2.Zero);
        return box.Add<Toggle>(t => t.Mark = mark);
    }

    /// <summary>Its content is a column that grows with what is in it.</summary>
    private static ScrollView AddScroll(SceneObject parent, float border, float top = Border)
    {
        var window = AddBox(parent, "Scroll", Color.Clear);
        Place(window, Vector2.Zero, Vector2.One, new Vector2(border), new Vector2(-border, -top));
        window.Add<Mask>();
        var content = New("Content", window);
        InterfaceRect.For(content).Pivot = new Vector2(0.5f, 1);
        Place(content, new Vector2(0, 1), Vector2.One, Vector2.Zero, Vector2.Zero);
        content.Add<VerticalLayout>(static l => (l.Spacing, l.SizesChildren, l.Stretches) = (6, true, true));
        content.Add<ContentFitter>();
        return window.Add<ScrollView>(s => s.Content = content);
    }
}
