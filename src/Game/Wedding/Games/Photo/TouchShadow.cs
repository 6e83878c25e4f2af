using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The small dark spot where something touches the floor. It is gone as soon as that is lifted.</summary>
public sealed class TouchShadow : Component
{
    private const float Strength = 0.7f;

    /// <summary>Also to be seen on the floor beside the paper.</summary>
    private static readonly Color Shade = Color.Hex("#42202C");

    /// <summary>From here on nothing of it is left.</summary>
    private const float Lifted = 0.3f;

    private Vector3 _point;
    private Material _spot = null!;

    /// <param name="thing">It may move and fall.</param>
    /// <param name="point">Of the thing, in its own space.</param>
    /// <param name="size">Of the spot, across and along.</param>
    public static void AddTo(SceneObject thing, Vector3 point, Vector2 size)
    {
        var spot = LampShadow.AddSpot(thing, Strength);
        spot.Transform.LocalScale = new Vector3(size.X, 1, size.Y);
        spot.Add<TouchShadow>(s => (s._point, s._spot) = (point, spot.Get<MeshRenderer>()!.SharedMaterial!));
    }

    public override void OnAfterFrame()
    {
        var place = Transform.Parent!.ToWorld(_point);
        Transform.Position = place with { Y = LampShadow.AboveFloor };
        Transform.Euler = Vector3.Zero;
        _spot.Color = Shade.WithAlpha(Strength * Math.Clamp(1 - place.Y / Lifted, 0, 1));
    }
}
