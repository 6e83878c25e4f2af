using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The soft spot under the studio's lamp, its parent. It stays flat on the floor and grows long below a lamp that falls.</summary>
public sealed class LampShadow : Component
{
    internal const float AboveFloor = 0.02f;

    /// <summary>Warm, as the paper on the floor is: a violet shadow would be a stain there.</summary>
    internal static readonly Color Shade = Color.Hex("#7D4638");
    private const float Size = 0.75f;

    /// <summary>Drawn after them.</summary>
    private const int AboveFloors = 3001;

    /// <summary>The middle of its face of light.</summary>
    private static readonly Vector3 Head = new(0, 1, 0);

    public static void AddTo(SceneObject lamp) => AddSpot(lamp, 0.4f).Add<LampShadow>();

    /// <summary>A soft one that stays where it is put.</summary>
    internal static SceneObject AddSpot(SceneObject thing, float strength)
    {
        var shadow = new SceneObject("Shadow", thing);
        shadow.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterial) = (Shapes.Ground, new Material("Shadow") { Color = Shade.WithAlpha(strength), Queue = AboveFloors }));
        return shadow;
    }

    public override void OnAfterFrame()
    {
        var lamp = Transform.Parent!;
        var (foot, head) = (lamp.Position, lamp.ToWorld(Head));
        Transform.Position = ((foot + head) / 2) with { Y = AboveFloor };
        var (x, z) = (head.X - foot.X, head.Z - foot.Z);
        Transform.Euler = new Vector3(0, MathF.Atan2(x, z) * Angles.ToDegrees, 0);
        Transform.LocalScale = new Vector3(Size, 1, MathF.Sqrt(x * x + z * z) + Size);
    }
}
