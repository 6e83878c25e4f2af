/*
 * Puffs scent at the outlet whenever Work runs and fills the bar of SpaTimedButton even while the
 * outlet is off the face; touching the face only adds the call to Touch.
 */
using System.Numerics;
using Game.Stage;

namespace Game.Beauty;

/// <summary>Puffs scent as long as it is held.</summary>
public sealed class SpaPerfumeButton : SpaTimedButton
{
    protected override string Sound => GameAudioId.spa_10_perfume;

    public override Vector2? Goal => IsFull ? null : OnScreen(new Vector2(0.46f, 0.3f));

    protected override void Work()
    {
        UpdateParticle();
        if (Character.IsTouchFace(Outlet)) Touch();
        Advance();
    }

    private void UpdateParticle() => SpaData.Particle?.ShowPerfume(Outlet);

    protected override void OnPutAway()
    {
        base.OnPutAway();
        SpaData.Particle?.HidePerfume();
    }

    protected override void OnDropped()
    {
        // A drop before the bar is full dispatches nothing, and the next drag starts again from 0.
        if (!IsFull) return;
        Character.Play(SpaData.Face.Perfume);
        m_NextSingal.Dispatch(m_category);
    }
}
