using System.Numerics;
using Engine;

namespace Zelvora.Kernel;

public static class TouchUtils
{
    /// <summary>Whether the pointer or any further finger is over an element of the interface.</summary>
    public static bool IsTouchingInterface()
    {
        try
        {
            if (EventSystem.UnderPointer is not null) return true;
            foreach (var touch in Input.Touches)
                if (EventSystem.ElementAt(touch.Position) is not null) return true;
        }
        catch (Exception e)
        {
            CoreLogger.LogError(e.Message);
        }
        return false;
    }

    /// <summary>What the pointer is on in the plane z = 0, for a camera that looks straight at it.</summary>
    public static Vector3 TouchPointToWorldPoint(Camera contentCamera) =>
        contentCamera.ScreenToWorld(new Vector3(Input.Pointer, MathF.Abs(contentCamera.Transform.Position.Z)));
}
