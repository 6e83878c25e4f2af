/*
 * Shows steam at the outlet whenever Work runs, but fills the bar only while the outlet is on the
 * face. A drop dispatches the category only if the bar is full.
 */
using System.Numerics;
using Game.Stage;

namespace Game.Beauty;

/// <summary>The steamer works while its steam is before the face.</summary>
public sealed class SpaSteamButton : SpaTimedButton
{
    protected override string Sound => GameAudioId.hospital_05_spray;

    public override Vector2? Goal => IsFull ? null : OnScreen(new Vector2(0.46f, 0.5f));

    protected override void Work()
    {
        UpdateParticle();
        if (!Character.IsTouchFace(Outlet)) return;
        Touch();
        Advance();
    }

    private void UpdateParticle() => SpaData.Particle?.ShowSteam(Outlet);

    protected override void OnFull()
    {
        // Comes before the base method, because that one calls Keep for the same category.
        Character.EraseTextures(m_category);
        base.OnFull();
    }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        SpaData.Particle?.HideSteam();
    }

    protected override void OnDropped()
    {
        if (IsFull) m_NextSingal.Dispatch(m_category);
    }
}
