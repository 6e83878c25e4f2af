using System.Diagnostics;
using System.Globalization;
using Bench;
using ConfettiDays;
using Engine;
using Engine.Desktop;
using Raylib_cs;

if (args.Length == 1 && args[0] is StartTime.Empty or StartTime.Game)
{
    StartTime.Run(args[0]);
    return;
}

if (args is ["game"])
{
    // As large as a player's, since without a graphics processor pixels are most of the work.
    using var window = new DesktopPlatform(new DesktopSettings { Title = "Bench" });
    GameWalk.Run(window, Tell);
    return;
}

var logic = MeasureLogic();
using var platform = new DesktopPlatform(new DesktopSettings { Title = "Bench" });
Host.Start(platform, GameFolders.Settings);
Time.TargetFrameRate = 0;
ReferenceScene.Build();
// Later a resting camera's room is one picture.
Frames(3);
var calls = platform.DrawCalls;
Frames(7);
var memory = Environment.WorkingSet / 1e6;
var bare = new BareLoop();

// Turn and turn about, so that whatever else the machine does hits both.
var (ours, theirs) = (new List<double>(), new List<double>());
for (var round = 0; round < 8; round++)
{
    ours.Add(MillisecondsOf(() => Frames(3)));
    theirs.Add(MillisecondsOf(() =>
    {
        for (var i = 0; i < 3; i++) bare.Frame();
    }));
}
// Pixels don't matter for what is allocated, and a small window is quick on machines without a graphics processor.
Raylib.SetWindowSize(320, 240);
Frames(60);
var before = GC.GetAllocatedBytesForCurrentThread();
Frames(600);
var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 600d;

Tell("frame_ratio", GameWalk.Middle(ours) / GameWalk.Middle(theirs));
Tell("bytes_per_frame", bytes);
Tell("draw_calls", calls);
Tell("logic_ms", logic);
Tell("start_extra_ms", StartTime.Extra());
Tell("memory_mb", memory);

void Frames(int count)
{
    for (var i = 0; i < count; i++) platform.Frame(1 / 60d);
}

static double MeasureLogic()
{
    using var host = new HeadlessHost(GameFolders.Settings with { DataFolder = "" });
    ReferenceScene.Build();
    host.Frames(200);
    return MillisecondsOf(() => host.Frames(300)) / 300;
}

static double MillisecondsOf(Action work)
{
    var watch = Stopwatch.StartNew();
    work();
    return watch.Elapsed.TotalMilliseconds;
}

static void Tell(string name, double value) => Console.WriteLine($"{name}: {value.ToString("0.##", CultureInfo.InvariantCulture)}");
