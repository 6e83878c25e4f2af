using System.Numerics;
using Engine;

namespace Viewer;

/// <summary>A simulated press that moves from one point to another within some frames.</summary>
internal sealed record Gesture(Vector2 From, Vector2 To, int Start, int Length)
{
    public static void Apply(IEnumerable<Gesture> gestures, int frame, int height, InputFrame input)
    {
        input.PointerDown = false;
        foreach (var gesture in gestures)
        {
            if (frame < gesture.Start || frame > gesture.Start + gesture.Length) continue;
            var at = Vector2.Lerp(gesture.From, gesture.To, (float)(frame - gesture.Start) / gesture.Length);
            input.Pointer = at with { Y = height - 1 - at.Y };
            input.PointerDown = frame < gesture.Start + gesture.Length;
        }
    }
}
