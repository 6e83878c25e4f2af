using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Beauty;

/// <summary>A sponge that wipes blemishes away.</summary>
public sealed class SpaConcealerButton : SpaWipeButton
{
    /// <summary>So near, squared, a blemish counts as reached.</summary>
    private const float Reach = 0.004f;

    /// <summary>Powder around the tip.</summary>
    [Setting] public ParticleSystem m_Particle = null!;

    protected override SpaItemData Points => SpaData.Face.Blemishes;

    protected override string Sound => GameAudioId.spa_09_concealer;

    protected override void Prepare() => Character.InitConcealer();

    /// <summary>Of two in reach only the first counts, done or not.</summary>
    protected override int FindReached(Vector2 place) => SpaFacePoints.FindNear(Points.m_PosData, place, Reach);

    protected override void OnWorking(bool touches)
    {
        if (touches == m_Particle.IsEmitting) return;
        if (touches) m_Particle.Play();
        else m_Particle.Stop();
    }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        m_Particle.Stop();
    }
}
