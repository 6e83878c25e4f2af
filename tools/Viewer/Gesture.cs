using System.Numerics;
using Engine;

namespace Viewer;

/// <summary>A simulated press that moves from one point of the screen to another within some frames.</summary>
internal sealed record Gesture(Func<Vector2> From, Func<Vector2> To, int Start, int Length)
{
    private Vector2 _from, _to;

    public static void Apply(IEnumerable<Gesture> gestures, int frame, InputFrame input)
    {
        input.PointerDown = false;
        foreach (var gesture in gestures)
        {
            if (frame < gesture.Start || frame > gesture.Start + gesture.Length) continue;
            if (frame == gesture.Start) (gesture._from, gesture._to) = (gesture.From(), gesture.To());
            input.Pointer = Vector2.Lerp(gesture._from, gesture._to, (float)(frame - gesture.Start) / gesture.Length);
            input.PointerDown = frame < gesture.Start + gesture.Length;
        }
    }

    public static Vector2 MiddleOf(string name)
    {
        if (SceneObject.Find(name) is not { } found)
        {
            Console.Error.WriteLine($"There is no {name} to touch");
            return -Vector2.One;
        }
        if (found.Rect is { } rect) return InterfaceSpace.ToScreen(found.Transform.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0)));
        var place = Camera.Main?.WorldToScreen(found.Transform.Position) ?? -Vector3.One;
        return new Vector2(place.X, place.Y);
    }
}
