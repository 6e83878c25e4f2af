/*
 * Turns planned presses into pointer input, frame by frame. Apply is called once a frame with all
 * gestures; it finds the points of a gesture when that begins, moves the pointer along them and
 * lifts it at the end. MiddleOf gives points by the name of an object.
 */
using System.Numerics;
using Engine;

namespace Viewer;

/// <summary>A simulated press that moves from point to point of the screen within some frames.</summary>
internal sealed record Gesture(Func<Vector2>[] Way, int Start, int Length)
{
    private Vector2[] _points = [];

    public static void Apply(IEnumerable<Gesture> gestures, int frame, InputFrame input)
    {
        input.PointerDown = false;
        foreach (var gesture in gestures)
        {
            // Both ends count. With Start 10 and Length 5 the pointer is down in frames 10 to 14
            // and lifted in frame 15, at the last point.
            if (frame < gesture.Start || frame > gesture.Start + gesture.Length) continue;
            // The points are asked for only now, since objects may appear or move before the
            // gesture begins; afterwards they stay fixed.
            if (frame == gesture.Start) gesture._points = Array.ConvertAll(gesture.Way, static p => p());
            input.Pointer = gesture.At((float)(frame - gesture.Start) / gesture.Length);
            input.PointerDown = frame < gesture.Start + gesture.Length;
        }
    }

    private Vector2 At(float share)
    {
        // With three points and a share of 0.75, along is 1.5: the way leads from the second point
        // to the third and is half done. The limit on last keeps a share of 1 on the final
        // stretch, and a single point is blended with itself.
        var along = share * (_points.Length - 1);
        var last = Math.Min((int)along, Math.Max(0, _points.Length - 2));
        return Vector2.Lerp(_points[last], _points[Math.Min(last + 1, _points.Length - 1)], along - last);
    }

    public static Vector2 MiddleOf(string name)
    {
        if (SceneObject.Find(name) is not { } found)
        {
            Console.Error.WriteLine($"There is no {name} to touch");
            // A point outside the screen, so that a missing object doesn't stop the run.
            return -Vector2.One;
        }
        // Objects of the interface have a rectangle, whose middle is taken; others are found
        // through the main camera by their position.
        if (found.Rect is { } rect) return InterfaceSpace.ToScreen(found.Transform.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0)));
        var place = Camera.Main?.WorldToScreen(found.Transform.Position) ?? -Vector3.One;
        return new Vector2(place.X, place.Y);
    }
}
