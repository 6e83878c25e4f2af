using Engine;

namespace Game.Wedding;

/// <summary>An effect whose particles begin a little after it.</summary>
public sealed class LaterParticles : Component
{
    [Setting] public ParticleSystem particles = null!;

    /// <summary>In seconds.</summary>
    [Setting] public double delay;

    public override void OnFirstFrame() => Tweens.Call(delay, particles.Play, this);
}
