using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Wedding;

/// <summary>
/// The badge on something to choose for a dance. Everything is open from the first day on; what carries a later one is presented once as
/// new, see <see cref="LevelReleases"/>.
/// </summary>
public sealed class DancerButtonState : GameButtonStateControl
{
    private const double FadeSeconds = 0.1, FallSeconds = 0.9;

    /// <summary>Behind the day.</summary>
    [Setting] public Image? m_LevelBg;

    /// <summary>What bursts when it is presented.</summary>
    [Setting] public SceneObject m_EffectTemplates = null!;

    /// <summary>Tells without words that this was for later, and is open now.</summary>
    [Setting] public SceneObject? padlock;

    protected override LabelState GetLabelState() => LabelState.None;

    public void ShowLevelLabel() => m_LevelLabel?.SetActive(true);

    public void PlayLevelReleaseEffct()
    {
        if (padlock is { ActiveInHierarchy: true }) SpringOff(padlock);
        m_LevelShowObj?.SetActive(false);
        SceneObject.Instantiate(m_EffectTemplates, Object).Transform.Position = Transform.Position;
        if (m_LevelBg is not null) Tweens.Fade(m_LevelBg, 0, FadeSeconds);
    }

    private void SpringOff(SceneObject thing)
    {
        thing.Transform.SetParent(Transform, ReparentMode.KeepWorldPose);
        Tweens.MoveLocalY(thing, thing.Transform.LocalPosition.Y - 190, FallSeconds).With(Ease.InQuad);
        Tweens.RotateLocal(thing, new Vector3(0, 0, -110), FallSeconds).With(Ease.InQuad);
        Tweens.Scale(thing, Vector3.Zero, FallSeconds / 3).After(FallSeconds * 2 / 3).OnComplete(() => SceneObject.Destroy(thing));
    }
}
