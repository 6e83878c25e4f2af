using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Water drops from the particle system on the same object, and where they hit.</summary>
public sealed class LumoMakeupShowerhead : Component
{
    private ParticleSystem? m_WaterParticle;

    /// <summary>Gets the box around all drops that have met one thing in this frame.</summary>
    public Action<Bounds>? OnShowerCollision { get; set; }

    public ParticleSystem WaterParticle => m_WaterParticle ??= Get<ParticleSystem>()!;

    /// <summary>Also while the last drops fly.</summary>
    public bool ShowerIsRunning => WaterParticle.IsAlive;

    public override void OnFirstFrame()
    {
        WaterParticle.Hit += OnHit;
        AtEnd(() => WaterParticle.Hit -= OnHit);
    }

    public void ShowerStart() => WaterParticle.Play();

    public void ShowerEnd() => WaterParticle.Stop();

    private void OnHit(Collider collider, IReadOnlyList<Vector3> points)
    {
        var (min, max) = (points[0], points[0]);
        for (var i = 1; i < points.Count; i++) (min, max) = (Vector3.Min(min, points[i]), Vector3.Max(max, points[i]));
        OnShowerCollision?.Invoke(new Bounds(min, max));
    }
}
