using System.Numerics;
using Engine;
using Engine.Desktop;
using Lumora.App;

namespace Bench;

/// <summary>Plays the real game by its buttons and notes how long each frame works.</summary>
internal sealed class Visitor
{
    private const double Step = 1 / 60d;

    private readonly DesktopPlatform _platform;
    private Vector2 _pointer;
    private bool _isDown, _isBackDown;

    public Visitor(DesktopPlatform platform)
    {
        _platform = platform;
        platform.InputFrom = input => (input.Pointer, input.PointerDown, input.BackDown) = (_pointer, _isDown, _isBackDown);
    }

    /// <summary>Work of the frames since the last <see cref="Press"/>, in milliseconds.</summary>
    public List<double> Frames { get; } = new(10_000);

    /// <summary>What each of these frames allocated.</summary>
    public List<double> Bytes { get; } = new(10_000);

    public void Run(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (start, bytes) = (WorkClock.Now, GC.GetAllocatedBytesForCurrentThread());
            _platform.Frame(Step);
            Frames.Add(WorkClock.Now - start);
            Bytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
        }
    }

    /// <summary>Tells what a frame costs all threads together, on average.</summary>
    public double RunAndWeigh(int count)
    {
        var start = WorkClock.OfAll;
        Run(count);
        return (WorkClock.OfAll - start) / count;
    }

    public void RunUntil(string what, Func<bool> test)
    {
        for (var i = 0; i < 3600; i++)
        {
            if (test()) return;
            Run(1);
        }
        throw new TimeoutException($"The game doesn't come to {what}");
    }

    /// <summary>Touches the button with this key.</summary>
    public void Press(string key)
    {
        RunUntil($"the button {key}", () => LumoMainController.Instance.TouchEnable && Find(key) is not null);
        // Buttons that slide in come to rest.
        Run(60);
        Frames.Clear();
        var o = Find(key)!.Object;
        _pointer = InterfaceSpace.ToScreen(o.Transform.ToWorld(new Vector3((o.Rect!.Min + o.Rect.Max) / 2, 0)));
        _isDown = true;
        Run(2);
        _isDown = false;
        Run(1);
    }

    /// <summary>Takes a tool and draws circles with it in the middle of the screen.</summary>
    public void Paint(string key)
    {
        Press(key);
        _isDown = true;
        Run(2);
        Frames.Clear();
        for (var i = 0; i < 240; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.05f);
            _pointer = Host.Platform.ScreenSize * (new Vector2(0.5f, 0.52f) + new Vector2(cos * 0.08f, sin * 0.15f));
            Run(1);
        }
        _isDown = false;
        Run(1);
    }

    /// <summary>Closes what is open, with the back key.</summary>
    public void GoBack()
    {
        _isBackDown = true;
        Run(2);
        _isBackDown = false;
        Run(90);
    }

    private static LumoUINormalButton? Find(string key) =>
        SceneObject.FindAll<LumoUINormalButton>().Find(b => b.handleClick && b.ButtonKey == key);
}
