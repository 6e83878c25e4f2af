using Engine;

namespace Lumora.App;

public static class QVEulerAngles
{
    /// <summary>The turn in the parent's plane, in degrees.</summary>
    public static void Set_Z(Transform t, float angle) => t.LocalEuler = t.LocalEuler with { Z = angle };
}
