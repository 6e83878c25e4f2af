/*
 * Moves a transform along one axis, either in the world through Position or relative to its parent
 * through LocalPosition. The setters read the whole position, replace one coordinate and write it
 * all back; the adders for one axis build a vector that is zero elsewhere and pass it to Add or
 * AddLocal. Clearing children and resetting are handed on to other helpers.
 */
using System.Numerics;
using Engine;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>One coordinate at a time.</summary>
public static class QVTransformExtensions
{
    /// <summary>
    /// With x = 5, a position of (1, 2, 3) becomes (5, 2, 3).
    /// </summary>
    public static void Set_X(this Transform t, float x) => t.Position = t.Position with { X = x };

    public static void Set_Y(this Transform t, float y) => t.Position = t.Position with { Y = y };

    public static void Set_Z(this Transform t, float z) => t.Position = t.Position with { Z = z };

    /// <summary>
    /// Measured from the parent along its axes, so under a turned or moved parent this isn't the
    /// world's X.
    /// </summary>
    public static void SetLocal_X(this Transform t, float x) => t.LocalPosition = t.LocalPosition with { X = x };

    public static void SetLocal_Y(this Transform t, float y) => t.LocalPosition = t.LocalPosition with { Y = y };

    public static void SetLocal_Z(this Transform t, float z) => t.LocalPosition = t.LocalPosition with { Z = z };

    public static void Add(this Transform t, Vector3 way) => t.Position += way;

    public static void Add_X(this Transform t, float x) => t.Add(new Vector3(x, 0, 0));

    public static void Add_Y(this Transform t, float y) => t.Add(new Vector3(0, y, 0));

    public static void Add_Z(this Transform t, float z) => t.Add(new Vector3(0, 0, z));

    /// <summary>
    /// In the parent's axes, unlike Add, so a turned parent turns the way too.
    /// </summary>
    public static void AddLocal(this Transform t, Vector3 way) => t.LocalPosition += way;

    public static void AddLocal_X(this Transform t, float x) => t.AddLocal(new Vector3(x, 0, 0));

    public static void AddLocal_Y(this Transform t, float y) => t.AddLocal(new Vector3(0, y, 0));

    public static void AddLocal_Z(this Transform t, float z) => t.AddLocal(new Vector3(0, 0, z));

    /// <summary>Destroys all of them at the end of the frame, active or not. <see cref="QVTool.RemoveAllChildren"/> spares the inactive ones.</summary>
    public static void RemoveAllChildren(this Transform t) => TransformExtensions.RemoveAllChildren(t);

    /// <summary>As the parent, without a turn and in its own size.</summary>
    public static void SetZero(this Transform t) => CommonTransform.SetTransformZero(t);
}
