using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The soft shadow of a hand on the counter: without it even a palm that lies there would float.</summary>
public sealed class PalmShadow : Component
{
    /// <summary>Metres above the counter at which a hand is too high for any shadow, and at which one lies on it.</summary>
    private const float High = 0.06f, Low = 0.03f;

    [Setting] public Renderer shadow = null!;

    /// <summary>Its wrist and its fingers.</summary>
    public Transform? Hand { get; set; }
    public Transform? Fingers { get; set; }

    public override void OnAfterFrame()
    {
        if (Hand is null or { Object.IsDestroyed: true } || Fingers is null or { Object.IsDestroyed: true }) return;
        var (wrist, fingers) = (Hand.Position, Fingers.Position);
        var way = fingers - wrist;
        Transform.Position = new Vector3(fingers.X, Transform.Position.Y, fingers.Z);
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
        shadow.Color = Color.White.WithAlpha(Math.Clamp((High + Transform.Position.Y - wrist.Y) / (High - Low), 0, 1));
    }
}
