using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;
using static Game.Debug.DeveloperTools;

namespace Game.Debug;

/// <summary>The console of tasks: its log at the left, what it can do at the right.</summary>
internal static class TaskDebugTemplate
{
    private const float Right = 330, KeyWidth = 240;

    public static SceneObject Make()
    {
        var root = new SceneObject("TaskDebug");
        InterfaceRect.For(root).Fill();
        root.Add<Canvas>(static c => c.Order = LinesOrder);
        var open = Key<LumoUINormalButton>(root, "Tasks", -95, 16, 100);
        open.Object.Pin(0.5f, 0);
        var panel = Ui.Card(root, "panel-cream", 0, 10, 960, 640).Object;
        var (log, bar) = MakeLog(panel);
        LumoUINormalButton Do(string caption, int row) => Key<LumoUINormalButton>(panel, caption, Right, 210 - 50 * row, KeyWidth);
        var (task, job, show, clear) = (Do("Finish the started task", 0), Do("Finish the job", 1), Do("Show the job", 2), Do("Clear the log", 3));
        var create = MakeTypes(panel);
        var level = Ui.Label(panel, "", Right, -45, KeyWidth, 30, 22);
        var slider = MakeSlider(panel, Right, -75, new Vector2(KeyWidth, 22), isVertical: false);
        MakeTesterButtons(panel);
        return root.Add<TaskDebugConsole>(c =>
        {
            (c.panelButton, c.completetaskButton, c.deletedTaskButton, c.CurTask, c.clearLog) = (open, task, job, show, clear);
            (c.mainPanel, c.contentText, c.scrollbar) = (panel, log, bar);
            (c.m_TaskCrateButton, c.slider, c.lvInfo) = (create, slider, level);
        }).Object;
    }

    private static (Text, Slider) MakeLog(SceneObject panel)
    {
        var window = Ui.Place(panel, "Log", -140, 0, 620, 580);
        window.Add<Image>(static i => i.Color = Color.White);
        window.Add<Mask>();
        var text = Ui.Label(window, "", 0, 0, 0, 30, 16);
        (text.Align, text.HasMarks, text.SmallestSize) = (Align.TopLeft, false, 0);
        var rect = InterfaceRect.For(text.Object);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(-20, 30), Vector2.Zero);
        var bar = MakeSlider(panel, 185, 0, new Vector2(16, 580), isVertical: true);
        window.Add<ScrollView>(s => (s.Content, s.VerticalBar) = (text.Object, bar));
        return (text, bar);
    }

    private static Slider MakeSlider(SceneObject parent, float x, float y, Vector2 size, bool isVertical)
    {
        var way = Ui.Place(parent, "Slider", x, y, size.X, size.Y);
        way.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.3f));
        var knob = Ui.Place(way, "Knob", 0, 0, 22, 22);
        knob.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Ui.Plum, false));
        return way.Add<Slider>(s => (s.Knob, s.IsVertical) = (knob, isVertical));
    }

    private static TestTaskCreateButton MakeTypes(SceneObject panel)
    {
        var create = Key<TestTaskCreateButton>(panel, "Select Task", Right, 10, KeyWidth);
        var types = Ui.Place(panel, "Types", -140, 0, 620, 580);
        types.Add<Image>(static i => i.Color = Ui.Plum);
        var all = Enum.GetValues<TaskType>().Where(static t => t != TaskType.None).ToList();
        for (var i = 0; i < all.Count; i++) Key<TestTeskTypeButton>(types, all[i].ToString(), i % 2 * 300 - 150, 240 - i / 2 * 60, 280).type = all[i];
        types.SetActive(false);
        (create.m_Root, create.m_Info) = (types, create.GetInChildren<Text>(includeInactive: true)!);
        return create;
    }

    /// <summary>Only testers' games show them.</summary>
    private static void MakeTesterButtons(SceneObject panel)
    {
        var tutorial = Key<GameSkipFirstFlowButton>(panel, "Tutorial is over:", Right, -130, KeyWidth);
        InterfaceRect.For(tutorial.GetInChildren<Text>(includeInactive: true)!.Object).AnchoredPosition = new Vector2(-30, 2);
        tutorial.m_ftueStatus = Ui.Label(tutorial.Object, "", 75, 2, 60, 30, 18);
        Key<GameShowInterstitialButton>(panel, "Show Interstitial", Right, -180, KeyWidth);
        Key<LumoResetButton>(panel, "Forget everything", Right, -230, KeyWidth);
        var scenes = Ui.Place(panel, "Scenes", Right, 270, KeyWidth, 42);
        scenes.Add<Image>(static i => i.Color = Color.White);
        var chosen = Ui.Label(scenes, "", 0, 0, KeyWidth - 20, 34, 18);
        scenes.Add<DropDown>(d => d.Label = chosen);
        scenes.Add<SimpleSceneSwitcher>();
    }
}
