/*
 * Walks the running game along one fixed path, from the cover page over the office, the rooms, the
 * wedding and its dance to the spa, and reports each measurement by name through the given
 * callback. One Visitor drives the frames and collects their times and bytes; where its lists are
 * cleared decides what a number covers. The steps depend on each other, since each begins on the
 * screen where the one before it ended. A screen or button that doesn't come within 3600 frames
 * ends the walk with a TimeoutException.
 */
using System.Diagnostics;
using ConfettiDays;
using Engine;
using Engine.Desktop;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Zelvora.Persistence;

namespace Bench;

/// <summary>Starts the game as a player does, walks from screen to screen and tells what each costs.</summary>
internal static class GameWalk
{
    public static void Run(DesktopPlatform platform, Action<string, double> tell)
    {
        // A new, empty folder for each run, so nothing saved by an earlier run changes the
        // numbers.
        var data = Directory.CreateTempSubdirectory("confetti-bench-").FullName;
        Host.Start(platform, GameFolders.Settings with { DataFolder = data });
        Registrations.Run();
        Time.TargetFrameRate = 0;
        SceneHost.Load(0);
        var visitor = new Visitor(platform);
        visitor.RunUntil("the cover page", static () => SceneHost.Active?.Name == "CoverPage" && Alive(LumoMainController.Instance));
        // Nothing has cleared the list yet, so this sums all frames since the scene was loaded.
        tell("start_work_ms", visitor.Frames.Sum());
        var player = LumoRoot.GetInstance<GameRoleStateModel>();
        // Set before StartGame is pressed, because the walk then waits for the Map scene.
        player.IsIntroFinished = player.IsFtueFinished = true;
        LookAt("cover");

        visitor.Press("StartGame");
        visitor.RunUntil("the office", static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable);
        // Press cleared the list just before its touch, so this covers the touch and the wait. A
        // frame of 20 ms adds 3.3, one of 10 ms adds nothing.
        tell("office_enter_ms", Late(visitor.Frames));
        LookAt("desk");
        foreach (var button in (string[])["schedule", "Rank", "Settings"])
        {
            Open(button);
            visitor.GoBack();
        }
        // Unlike the three above, this and MeetCouple aren't closed again: the walk goes on from
        // what they open.
        Open("TaskTip");
        LookAt("jobs");
        Open("MeetCouple");
        LookAt("meeting");
        // Reads CurSelectTask without a check, as the toss does later, so a job must be selected
        // by now.
        TellSaving(tell);
        EnterRoom(LumoSceneID.DressUp, "dressing");
        EnterRoom(LumoSceneID.DressUpSecondary, "dressing_friends");
        EnterRoom(LumoSceneID.MakeUp, "makeup");
        foreach (var pick in (string[])["Lipstick", "Lipstick_4", "Lipstick_7"]) Pick(pick);
        PlayWedding();
        EnterRoom(LumoSceneID.Spa, "spa");
        visitor.Press("leftside");
        LookAt("spa_close");
        // Clears the list once the tool is taken, so the two numbers below cover the 240 frames of
        // circling and the one that lets go.
        visitor.Paint("Cleanser");
        tell("spa_stroke_ms", Middle(visitor.Frames));
        tell("spa_stroke_longest_ms", visitor.Frames.Max());
        tell("game_memory_mb", Environment.WorkingSet / 1e6);
        // The game stops before its data folder is deleted.
        Host.Quit();
        Directory.Delete(data, recursive: true);

        // What the longest frame works beyond the usual ones.
        void Open(string button)
        {
            visitor.Press(button);
            visitor.Run(120);
            // The list holds the 3 frames of the touch and the 120 after it. If the middle one
            // takes 4 ms and the longest 30, this tells 26.
            tell($"open_{button}_longest_ms", visitor.Frames.Max() - Middle(visitor.Frames));
        }

        void PlayWedding()
        {
            visitor.Frames.Clear();
            LumoMainController.EnterScene(LumoSceneID.Vowstep);
            visitor.RunUntil("the wedding", static () => SceneHost.Active?.Name == "Vowstep" && LumoMainController.Instance.TouchEnable);
            tell("wedding_enter_ms", Late(visitor.Frames));
            // Cleared again, so that the work of entering doesn't count for the wedding itself.
            visitor.Frames.Clear();
            tell("wedding_work_ms", visitor.RunAndWeigh(660));
            tell("wedding_longest_ms", visitor.Frames.Max());
            tell("wedding_frame_ms", Middle(visitor.Frames));
            tell("wedding_draw_calls", platform.DrawCalls);
            PlayDance();
        }

        // Three pairs. What is new has led the list to its last moves.
        void PlayDance()
        {
            foreach (var button in (string[])["Classical", "classical_dancer_003", "classical_001", "classical_002", "classical_003", "classical_004"]) visitor.Press(button);
            visitor.Press("Go");
            visitor.RunUntil("the dance", static () => SceneObject.FindAll<LumoUINormalButton>().Exists(static b => b is { handleClick: true, ButtonKey: "TakeShoot" }));
            // Clears the list and leaves its own 240 frames in it, so the longest frame told below
            // is that of 840.
            LookAt("dance");
            visitor.Run(600);
            tell("dance_longest_ms", visitor.Frames.Max());
            PlayToss();
        }

        // Straight there, and up to the wreath that waits to be touched.
        void PlayToss()
        {
            // The mini game is chosen first; then the signal reports the dance's photo step as
            // complete, and the walk waits for the flower button.
            LumoRoot.GetInstance<TaskRecordModel>().CurSelectTask!.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
            visitor.Frames.Clear();
            WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
            visitor.RunUntil("the toss", static () => SceneObject.FindFirst<WGFlowerPlayButton>() is not null);
            tell("toss_longest_ms", visitor.Frames.Max());
            visitor.Frames.Clear();
            tell("toss_work_ms", visitor.RunAndWeigh(70));
            tell("toss_draw_calls", platform.DrawCalls);
            tell("toss_frame_ms", Middle(visitor.Frames));
        }

        void EnterRoom(LumoSceneID scene, string name)
        {
            visitor.Frames.Clear();
            LumoMainController.EnterScene(scene);
            // Compares by text, so the enum member must be spelled exactly like the scene. The
            // touch must also be enabled, so the wait outlasts the mere change of scene.
            visitor.RunUntil(name, () => SceneHost.Active?.Name == scene.ToString() && LumoMainController.Instance.TouchEnable);
            tell($"{name}_enter_ms", Late(visitor.Frames));
            LookAt(name);
        }

        void Pick(string thing)
        {
            // Goes by the object's name, not by the ButtonKey that Press uses, and a missing
            // object ends the walk with an exception.
            var button = SceneObject.FindAll<LumoUINormalButton>().Find(b => b.Object.Name == thing)!;
            visitor.Frames.Clear();
            var start = WorkClock.Now;
            button.OnButtonClick();
            var click = WorkClock.Now - start;
            visitor.Run(120);
            // The click is called directly, outside any frame, so its time is added to the first
            // frame after it. A click of 8 ms before a frame of 5 counts as 13, even if no single
            // frame took over 11.
            tell($"pick_{thing}_longest_ms", Math.Max(visitor.Frames[0] + click, visitor.Frames.Max()));
        }

        void LookAt(string screen)
        {
            // Four seconds for the screen to settle, thrown away before the measuring starts.
            visitor.Run(240);
            visitor.Frames.Clear();
            visitor.Bytes.Clear();
            var work = visitor.RunAndWeigh(240);
            // A still frame allocates nothing; now and then somebody begins another clip, or the guide's hand comes.
            tell($"{screen}_bytes_per_frame", Middle(visitor.Bytes));
            // All bytes beyond the usual frame's: with a middle of 100 and a sum of 30000, 6000
            // remain.
            tell($"{screen}_bytes_now_and_then", visitor.Bytes.Sum() - Middle(visitor.Bytes) * 240);
            tell($"{screen}_draw_calls", platform.DrawCalls);
            tell($"{screen}_frame_ms", Middle(visitor.Frames));
            tell($"{screen}_work_ms", work);
            tell($"{screen}_memory_mb", Environment.WorkingSet / 1e6);
        }
    }

    /// <summary>What a tap that changes the couple at the desk costs the game's thread, storing included.</summary>
    private static void TellSaving(Action<string, double> tell)
    {
        var (jobs, changes) = (LumoRoot.GetInstance<TaskRecordModel>(), LumoRoot.GetInstance<RecordChanges>());
        var choices = jobs.CurSelectTask!.WeddingData;
        var times = new List<double>();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 200; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // Goes round 1, 2, 3, so each tap after the first sets another value than the one
            // before.
            jobs.Change(() => choices.index_DJ = i % 3 + 1);
            changes.Store();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        tell("saving_tap_bytes", (GC.GetAllocatedBytesForCurrentThread() - bytes) / 200d);
        // Told apart, because the middle of 200 times would hide a slow first one.
        tell("saving_tap_first_ms", times[0]);
        tell("saving_tap_ms", Middle(times));
    }

    /// <summary>By how much frames came too late; the curtain's own time doesn't count.</summary>
    private static double Late(List<double> frames) => frames.Sum(static f => Math.Max(0, f - 1000 / 60d));

    /// <summary>
    /// Sorts a copy and leaves the list in its order. With an even count it takes the upper of the
    /// two in the middle, the third of four; an empty list throws.
    /// </summary>
    public static double Middle(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
