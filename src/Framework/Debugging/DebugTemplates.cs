/*
 * Builds the developers' tools in code and registers a recipe for each under a resource path.
 * MakeCanvas puts the panel and its opening button on one canvas; MakeTestSuite and MakeTest make
 * the suite's window and one row of it. Each method makes the pieces first and then adds the view
 * component, whose fields receive them. The panel's column has a fixed width, and log and suites
 * take the space beside it.
 */
using System.Numerics;
using Engine;
using Zelvora.Contexts;
using static Zelvora.Debugging.DebugParts;

namespace Zelvora.Debugging;

/// <summary>The developers' tools over every scene.</summary>
public static class DebugTemplates
{
    /// <summary>Above all that the game has, also what keeps a player's touches away.</summary>
    private const int CanvasOrder = 8000;

    private const float ColumnWidth = 400;

    public static void Register()
    {
        Recipes.Register("Debug/DebugCanvas", MakeCanvas);
        // DebugPanel loads its suites by this same path, so change both together.
        Recipes.Register("Debug/TestSuites/DebugTestSuite", MakeTestSuite);
        Recipes.Register("Debug/TestSuites/DebugTest", MakeTest);
    }

    private static SceneObject MakeCanvas()
    {
        var canvas = new SceneObject("DebugCanvas");
        canvas.Add<Canvas>(static c => c.Order = CanvasOrder);
        // Made before the components below, because both DebugCanvas and DebugButton are given
        // this one panel.
        var panel = MakePanel(canvas);
        canvas.Add<DebugCanvas>(c => (c.debugPanel, c.playerIdInput) = (panel.Object, panel.playerIdToSwitch));
        var opener = AddButton(canvas, "Debug").Object;
        // A tab 80 wide and 26 high in the middle of the bottom edge.
        Place(opener, new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(-40, 0), new Vector2(40, 26));
        opener.Get<Image>()!.Color = Raised.WithAlpha(0.7f);
        opener.Add<DebugButton>(b => b.debugPanel = panel.Object);
        return canvas;
    }

    private static DebugPanel MakePanel(SceneObject canvas)
    {
        var root = New("DebugPanel", canvas);
        var column = AddBox(root, "Column", Ground);
        // Full height at the left edge, with a fixed width of 400.
        Place(column, Vector2.Zero, new Vector2(0, 1), Vector2.Zero, new Vector2(ColumnWidth, 0));
        column.Add<VerticalLayout>(static l => (l.Padding, l.Spacing, l.SizesChildren, l.Stretches) = (new Padding(Border), 8, true, true));
        var (server, time, player) = (AddText(column, "Server"), AddFact(column, "Clock"), AddFact(column, "Player"));
        var input = AddInput(column, "Play as the server's player ...");
        var toggle = AddToggle(column, "Pretend to have no network");
        var keys = New("Keys", column);
        // Each cell is (400 - 2 * 12 - 8) / 2 = 184 wide, so two cells and the gap of 8 fill the
        // 376 between the borders.
        keys.Add<GridLayout>(static g =>
        {
            (g.CellSize, g.Spacing) = (new Vector2((ColumnWidth - 2 * Border - 8) / 2, KeyHeight), new Vector2(8));
            g.Constraint = GridConstraint.FixedColumns;
        });
        // Kept by name, because the panel needs two of them as fields. A duplicate name in
        // Commands would throw here.
        var buttons = DebugPanel.Commands.ToDictionary(static c => c.Name, c => AddButton(keys, c.Name));
        var details = AddBox(root, "LogView", Ground);
        BesideColumn(details);
        // The list on it does, until the panel is made transparent.
        details.Get<Image>()!.CatchesTouches = false;
        var scroll = AddScroll(details, Border);
        var log = AddText(scroll.Content!, "Lines", 16);
        // The edge keeps it readable over the game.
        (log.HasMarks, log.Outline) = (false, new TextEdge(Sunken, 2));
        // Must start hidden: DebugPanel.OnTestLogging takes a visible view to mean that it is
        // already collecting lines.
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
        // The top margin of 44 + 2 * 12 = 68 holds the Close button with a border above and below
        // it.
        var scroll = AddScroll(root, Border, KeyHeight + 2 * Border);
        var close = AddButton(root, "Close");
        // Measured from the top right corner: 140 wide and 44 high, 12 away from both edges.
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
        // A strip 16 wide along the row's left edge, which the view gets as its result image.
        Place(result, Vector2.Zero, new Vector2(0, 1), Vector2.Zero, new Vector2(16, 0));
        var button = AddButton(row, "Run");
        // From 24, which leaves a gap of 8 after the strip, to the row's middle. At the preferred
        // height of 64 the button is 48 high.
        Place(button.Object, Vector2.Zero, new Vector2(0.5f, 1), new Vector2(24, 8), new Vector2(0, -8));
        var details = AddText(row, "Details", 18);
        details.Align = Align.Left;
        Place(details.Object, new Vector2(0.5f, 0), Vector2.One, new Vector2(12, 4), new Vector2(-12, -4));
        row.Add<TestCaseView>(v => (v.ActButton, v.resultImage, v.details) = (button, result.Get<Image>()!, details));
        return row;
    }

    /// <summary>
    /// Leaves the column's 400 free at the left and fills the rest of the parent, so the panel's
    /// keys stay in reach while a log or suite is open.
    /// </summary>
    private static void BesideColumn(SceneObject o) => Place(o, Vector2.Zero, Vector2.One, new Vector2(ColumnWidth, 0), Vector2.Zero);
}
