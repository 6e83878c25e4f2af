/*
 * Passes each call on to the method of the same name in QVTransformExtensions and holds no state
 * or arithmetic itself. It is a class to inherit from, not a static one, so that
 * LumoTransformExtensions can offer the same static methods under its own name. A change in
 * behaviour therefore belongs in QVTransformExtensions and shows under both names.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The operations of <see cref="QVTransformExtensions"/> with the transform as their first argument.</summary>
public class QVPosition
{
    /// <summary>
    /// Only classes derived within this assembly can call it; a static class could not serve as
    /// their base.
    /// </summary>
    private protected QVPosition() { }

    public static void Set_X(Transform t, float x) => QVTransformExtensions.Set_X(t, x);

    public static void Set_Y(Transform t, float y) => QVTransformExtensions.Set_Y(t, y);

    public static void Set_Z(Transform t, float z) => QVTransformExtensions.Set_Z(t, z);

    public static void SetLocal_X(Transform t, float x) => QVTransformExtensions.SetLocal_X(t, x);

    public static void SetLocal_Y(Transform t, float y) => QVTransformExtensions.SetLocal_Y(t, y);

    public static void SetLocal_Z(Transform t, float z) => QVTransformExtensions.SetLocal_Z(t, z);

    /// <summary>
    /// The vector forms move along all axes in one call, where the forms below take one axis each.
    /// </summary>
    public static void Add(Transform t, Vector3 way) => QVTransformExtensions.Add(t, way);

    public static void Add_X(Transform t, float x) => QVTransformExtensions.Add_X(t, x);

    public static void Add_Y(Transform t, float y) => QVTransformExtensions.Add_Y(t, y);

    public static void Add_Z(Transform t, float z) => QVTransformExtensions.Add_Z(t, z);

    public static void AddLocal(Transform t, Vector3 way) => QVTransformExtensions.AddLocal(t, way);

    public static void AddLocal_X(Transform t, float x) => QVTransformExtensions.AddLocal_X(t, x);

    public static void AddLocal_Y(Transform t, float y) => QVTransformExtensions.AddLocal_Y(t, y);

    public static void AddLocal_Z(Transform t, float z) => QVTransformExtensions.AddLocal_Z(t, z);
}
