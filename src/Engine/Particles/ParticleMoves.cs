using System.Runtime.InteropServices;

namespace Engine;

internal static class ParticleMoves
{
    /// <summary>Moves everything on and removes what is over; order doesn't matter, so the last one fills the gap.</summary>
    public static void Advance(List<Particle> particles, EmitterSettings emitter, float delta)
    {
        var slower = MathF.Max(0, 1 - emitter.Drag * delta);
        for (var i = particles.Count - 1; i >= 0; i--)
        {
            ref var p = ref CollectionsMarshal.AsSpan(particles)[i];
            p.Life -= delta;
            if (p.Life <= 0)
            {
                p = particles[^1];
                particles.RemoveAt(particles.Count - 1);
                continue;
            }
            p.Speed = (p.Speed + emitter.Gravity * delta) * slower;
            p.Position += p.Speed * delta;
            p.Turn += p.Spin * delta;
        }
    }
}
