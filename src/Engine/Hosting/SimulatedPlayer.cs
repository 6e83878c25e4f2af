using System.Numerics;

namespace Engine;

/// <summary>Somebody who plays by waiting and touching, whether there is a window or not. Frames are of one length, so a run can be repeated.</summary>
public abstract class SimulatedPlayer
{
    public const double FrameTime = 1 / 60d;

    /// <summary>What it does with pointer and keys; the next frame reads it.</summary>
    protected abstract InputFrame Hand { get; }

    /// <summary>Lets the game run.</summary>
    public abstract void Frames(int count);

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / FrameTime));

    /// <summary>Runs until the test holds; false when it doesn't within the given game time.</summary>
    public bool Until(Func<bool> test, double seconds = 30)
    {
        for (var left = seconds; left > 0; left -= FrameTime)
        {
            if (test()) return true;
            Frames(1);
        }
        return test();
    }

    /// <summary>Presses at a point of the screen (pixels, origin bottom left), and releases two frames later.</summary>
    public void Tap(Vector2 at) => Drag(at, at, 2);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Hand.Pointer = from;
        Frames(1);
        Hand.PointerDown = true;
        for (var i = 1; i <= frames; i++)
        {
            Frames(1);
            Hand.Pointer = Vector2.Lerp(from, to, (float)i / frames);
        }
        Frames(1);
        Hand.PointerDown = false;
        Frames(1);
    }

    /// <summary>Drags on from point to point until there is no next one, for as many of them as allowed.</summary>
    /// <param name="from">Where to press.</param>
    /// <param name="next">Asked anew whenever the last point is reached; it may be the same.</param>
    /// <param name="frames">From each point to the next.</param>
    /// <param name="most">Points at most.</param>
    public void Drag(Vector2 from, Func<Vector2?> next, int frames, int most)
    {
        Hand.Pointer = from;
        Frames(1);
        Hand.PointerDown = true;
        Frames(1);
        for (; most > 0 && next() is { } to; most--)
        {
            for (var i = 1; i <= frames; i++)
            {
                Hand.Pointer = Vector2.Lerp(from, to, (float)i / frames);
                Frames(1);
            }
            from = to;
        }
        Hand.PointerDown = false;
        Frames(1);
    }

    /// <summary>Presses and releases Escape.</summary>
    public void Back()
    {
        Hand.BackDown = true;
        Frames(1);
        Hand.BackDown = false;
        Frames(1);
    }
}
