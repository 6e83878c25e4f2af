using Engine;
using Game.Stage;

namespace Game.Wedding;

/// <summary>
/// Tells whether something to choose is new. Everything is open from the first day on; what carries a later one is presented once as
/// new, see <see cref="LevelReleases"/>.
/// </summary>
public sealed class DancerButtonState : GameButtonStateControl
{
    private const double FadeSeconds = 0.1;

    /// <summary>Behind the day.</summary>
    [Setting] public Image? m_LevelBg;

    /// <summary>What greets the player when it is presented.</summary>
    [Setting] public SceneObject m_EffectTemplates = null!;

    /// <summary>Of what is new, see <see cref="NewsHop"/>.</summary>
    [Setting] public SceneObject? picture;

    protected override LabelState GetLabelState() => LabelState.None;

    public void ShowLevelLabel() => m_LevelLabel?.SetActive(true);

    public void PlayLevelReleaseEffct()
    {
        m_LevelShowObj?.SetActive(false);
        SceneObject.Instantiate(m_EffectTemplates, Object).Transform.Position = Transform.Position;
        if (m_LevelBg is not null) Tweens.Fade(m_LevelBg, 0, FadeSeconds);
    }
}
