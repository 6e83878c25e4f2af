using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>
/// Steam, scent and puffs before the face. It sits on a camera that draws only these, over the picture, so that no face cuts through them.
/// </summary>
public sealed class SpaParticleControl : Component
{
    private const float PimpleDepth = 3.2f, Depth = 1;

    [Setting] public ParticleSystem m_pimple = null!;
    [Setting] public ParticleSystem m_Steam = null!;
    [Setting] public ParticleSystem m_Perfume = null!;

    private Camera m_Camera = null!;

    private bool InShowSteam;

    public override void OnFirstFrame()
    {
        m_Camera = Get<Camera>()!;
        if (Camera.Main is { } main) main.Layers &= ~m_Camera.Layers;
        SpaData.Instance.m_Particle = this;
    }

    /// <summary>All places are points of the screen.</summary>
    public void ShowPimple(Vector2 screenPos)
    {
        Place(m_pimple, screenPos, PimpleDepth);
        m_pimple.Play();
    }

    public void ShowSteam(Vector2 screenPos)
    {
        Place(m_Steam, screenPos, Depth);
        if (!InShowSteam) m_Steam.Play();
        InShowSteam = true;
    }

    public void HideSteam()
    {
        m_Steam.Stop();
        InShowSteam = false;
    }

    public void ShowPerfume(Vector2 screenPos)
    {
        Place(m_Perfume, screenPos, Depth);
        if (!m_Perfume.IsEmitting) m_Perfume.Play();
    }

    public void HidePerfume() => m_Perfume.Stop();

    private void Place(ParticleSystem effect, Vector2 screen, float depth) =>
        effect.Transform.Position = m_Camera.ScreenToWorld(new Vector3(screen, depth));
}
