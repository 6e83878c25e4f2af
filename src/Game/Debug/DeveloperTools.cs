/*
 * Registers the settings, interface parts and scene additions that testers use, and builds those
 * parts in code. Register only hands over functions under names, so an object comes into being
 * when its recipe or scene is asked for. The Make methods share one pattern: they create a canvas
 * or row, fill it with controls, and add the component that drives them last, with references to
 * the finished controls. Launch and the wedding dance scene are made first and get their test
 * objects afterwards.
 */
using System.Numerics;
using Engine;
using Game.Shell;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Debugging;

namespace Game.Debug;

/// <summary>
/// The tools of those who build and test the game. <see cref="Register"/> is called for them only, so in a player's game nothing of this room
/// exists.
/// </summary>
public static class DeveloperTools
{
    /// <summary>Below the framework's panel, whose button opens it, and above pop-ups, like the lines beside the game.</summary>
    internal const int LogOrder = 1990, LinesOrder = 1980;

    /// <summary>Above the scene, below pop-ups.</summary>
    private const int WeddingTestOrder = 80;

    private const float LineWidth = 300, LinesHeight = 400;

    public static void Register()
    {
        Recipes.Register(nameof(LumoDebugSettingsData), static () => new LumoDebugSettingsData
        {
            IsGodModeEnabled = true,
            IsDebugStoreMode = true,
            IsFPSHudEnabled = true,
        });
        Recipes.Register(nameof(GlobalSettingData), static () => new GlobalSettingData { isDebugMode = true });
        Recipes.Register("Debug/GameDebugCanvas", MakeLogView);
        Recipes.Register("GameDebugLayer", MakeLines);
        Recipes.Register("DebugInfoItem", MakeLine);
        Recipes.Register("TaskDebug", TaskDebugTemplate.Make);
        SceneHost.Register("Launch", static () =>
        {
            LaunchScenes.MakeLaunch();
            var tools = new SceneObject("Developers' tools");
            // This object isn't kept across scenes here: DebugHelper does that itself for an
            // object without a parent, and so keeps the capture tool beside it, too. If Launch is
            // made again in the same run, the second DebugHelper destroys its object together with
            // the second capture tool.
            tools.Add<DebugHelper>();
            tools.Add<TransparentCaptureToFile>();
            new SceneObject("Build").KeepAcrossScenes().Add<LumoVCSInfoDisplayer>();
        });
        SceneHost.Register(nameof(LumoSceneID.Vowstep), static () =>
        {
            VowstepScene.Make();
            MakeWeddingTest();
        });
    }

    /// <summary>
    /// Builds the panel that DebugLoadingView drives. The controls have to exist before the view is
    /// added, because its OnCreated calls ResetDebug, which already uses the page keys, the page
    /// text and the scroll view.
    /// </summary>
    private static SceneObject MakeLogView()
    {
        var canvas = new SceneObject("GameDebugCanvas");
        canvas.Add<Canvas>(static c => c.Order = LogOrder);
        // It belongs to the canvas and not to the panel, so it stays when the panel is hidden and
        // can open it again.
        var toggle = DebugParts.AddButton(canvas, "Warnings");
        DebugParts.Place(toggle.Object, new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(50, 0), new Vector2(140, 26));
        var panel = DebugParts.AddBox(canvas, "Panel", DebugParts.Ground);
        InterfaceRect.For(panel).SetOffsets(new Vector2(40, 40), new Vector2(-40, -40));
        // Leaves room above the lines for one row of controls, with a border over and under it.
        var scroll = DebugParts.AddScroll(panel, DebugParts.Border, DebugParts.KeyHeight + 2 * DebugParts.Border);
        var lines = DebugParts.AddText(scroll.Content!, "Lines", 16);
        // Puts a control into the row at the top of the panel, measured from the panel's upper
        // left corner; left and width are all that differs. The page number, for example, goes
        // from 710 to 780 and so fits exactly between the left key, which ends at 660 + 50, and
        // the right key, which starts at 780.
        SceneObject At(SceneObject o, float left, float width)
        {
            var top = -DebugParts.Border;
            DebugParts.Place(o, new Vector2(0, 1), new Vector2(0, 1), new Vector2(left, top - DebugParts.KeyHeight), new Vector2(left + width, top));
            return o;
        }
        var filter = DebugParts.AddInput(panel, "Only lines with ...");
        At(filter.Object, 12, 260);
        var colors = DebugParts.AddToggle(panel, "Mark them");
        At(colors.Object, 290, 150);
        var top = DebugParts.AddToggle(panel, "Stay at the top");
        At(top.Object, 450, 190);
        var (left, right) = (DebugParts.AddButton(panel, "<"), DebugParts.AddButton(panel, ">"));
        At(left.Object, 660, 50);
        At(right.Object, 780, 50);
        Text Fact(string name, float at, float width)
        {
            var fact = DebugParts.AddText(panel, name);
            fact.Align = Align.Middle;
            At(fact.Object, at, width);
            return fact;
        }
        var (page, extra, rate) = (Fact("Page", 710, 70), Fact("Extra", 840, 200), Fact("Rate", 1050, 120));
        // The counter looks for a Text on its own object, so it has to be added to the one that
        // shows the rate.
        rate.Object.Add<FpsCounterTxt>();
        canvas.Add<DebugLoadingView>(v =>
        {
            (v.text, v.currentPageText, v.extraInfoText, v._debugActive) = (lines, page, extra, true);
            (v.debugPanel, v.button, v.scrollRect, v.pageLeft, v.pageRight) = (panel, toggle, scroll, left, right);
            (v.filter, v.colorFilter, v.scrollLock) = (filter, colors, top);
        });
        return canvas;
    }

    private static SceneObject MakeLines()
    {
        var canvas = new SceneObject("GameDebugLayer");
        canvas.Add<Canvas>(static c => c.Order = LinesOrder);
        var panel = Ui.Group(canvas, "Panel");
        // Its place is half its width, 150 of 300, from the left edge of the screen, halfway up.
        var window = Ui.Place(panel, "Window", LineWidth / 2, 60, LineWidth, LinesHeight).Pin(0, 0.5f);
        window.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Ui.Plum.WithAlpha(0.35f), false));
        window.Add<Mask>();
        var lines = Ui.Group(window, "Lines");
        // As wide as the window and hung from its upper edge. With the pivot at the top, added
        // height extends downwards, and the mask hides what goes past the window.
        var rect = InterfaceRect.For(lines);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1), Vector2.Zero);
        var scroll = window.Add<ScrollView>(s => s.Content = lines);
        var close = Key<LumoUINormalButton>(panel, "Hide", 50, -165, 90).Pinned();
        var clear = Key<LumoUINormalButton>(panel, "Clear", 150, -165, 90).Pinned();
        // It shares its place with Hide but is a child of the canvas, so hiding or moving the
        // panel leaves it where it is.
        var show = Key<LumoUINormalButton>(canvas, "Lines", 50, -165, 90).Pinned();
        canvas.Add<QVDebug>(d =>
        {
            (d.m_ItemRoot, d.m_MoveRoot, d.m_ScrollRect) = (lines, panel, scroll);
            (d.m_ButtonClose, d.m_ButtonClear, d.m_ButtonShow) = (close, clear, show);
        });
        return canvas;
    }

    /// <summary>
    /// Fixes a button to the middle of the left edge and returns it with its own type, so that the
    /// call can follow Key directly.
    /// </summary>
    private static T Pinned<T>(this T button) where T : Component
    {
        button.Object.Pin(0, 0.5f);
        return button;
    }

    /// <summary>
    /// Makes one row of the list: as wide as its parent less 10, and 30 high. Its text is 20 high
    /// and starts 5 below the row's top, which leaves 5 under it as well. The size given to the
    /// label at first is replaced by these anchors, so the text follows the width of the row.
    /// </summary>
    private static SceneObject MakeLine()
    {
        var root = new SceneObject("DebugInfoItem");
        var rect = InterfaceRect.For(root);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1), new Vector2(-10, 30));
        var face = root.Add<Image>(static i => i.Color = Color.White.WithAlpha(0.85f));
        var text = Ui.Label(root, "", 0, 0, 0, 20, 16);
        (text.Align, text.HasMarks, text.SmallestSize) = (Align.TopLeft, false, 0);
        var place = InterfaceRect.For(text.Object);
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (place.SizeDelta, place.AnchoredPosition) = (new Vector2(-12, 20), new Vector2(0, -5));
        return root.Add<DebugInfoItem>(i => (i.m_ImageBg, i.m_TextInfo) = (face, text)).Object;
    }

    private static void MakeWeddingTest()
    {
        var canvas = new SceneObject("WeddingTest");
        canvas.Add<Canvas>(static c => c.Order = WeddingTestOrder);
        var panel = Ui.Group(canvas, "Panel");
        // Buttons go down the left side, 50 apart: index 0 at -250, index 4 at -450. As Key makes
        // them 42 high, 8 remain between two of them. The tag carries the index and the key, which
        // for the first three is the name of a wedding scene.
        WeddintTestSceneButton Choice(string caption, string key, int index)
        {
            var button = Key<WeddintTestSceneButton>(panel, caption, 80, -250 - 50 * index, 140);
            button.Object.Pin(0, 1);
            button.tag = new GameItemTag(index, key);
            return button;
        }
        Choice("Photograph", nameof(LumoSceneID.WeddingPhoto), 0);
        Choice("Bouquet", nameof(LumoSceneID.WeddingFlower), 1);
        Choice("Guessing", nameof(LumoSceneID.WeddingGuessing), 2);
        var (result, skip) = (Choice("Result", "", 3), Choice("Skip dance", "", 4));
        // Only these two buttons are handed over by reference; the three for scenes are known by
        // their tags alone.
        var test = canvas.Add<WeddingTest>(t => (t.m_UIRoot, t.m_ResultButton, t.m_SkipDanceButton) = (panel, result, skip));
        // The shortcut refers to the test component, so that one has to be added first.
        canvas.Add<WeddingShortcut>(s => s.choice = test);
    }

    /// <summary>A small button with words.</summary>
    internal static T Key<T>(SceneObject parent, string caption, float x, float y, float width) where T : LumoUINormalButton, new()
    {
        var button = Ui.Button<T>(parent, caption, "card-white", x, y, width, 42);
        // The words get 12 less than the button's width, and SmallestSize gives a long caption in
        // a narrow button room to go down from 18 to 10.
        Ui.Label(button.Object, caption, 0, 2, width - 12, 34, 18).SmallestSize = 10;
        return button;
    }
}
