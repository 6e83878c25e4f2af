using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Shows the hand of the bride or the groom beside them.</summary>
public sealed class WGGPlayButton : Component
{
    private const double ShowSeconds = 0.3, HideSeconds = 0.2, StepSeconds = 0.1;

    [Setting] public Image m_Icon = null!;

    /// <summary>Where a chosen hand flies to; gone when it is there.</summary>
    [Setting] public SceneObject? m_End;

    /// <summary>By <see cref="WGGuessingTypeExtensions.GetIndex"/>.</summary>
    [Setting] public List<Sprite> m_SpriteArray = [];

    public void SetSprite(WGGuessingType type) => m_Icon.Sprite = m_SpriteArray[type.GetIndex()];

    public void SetIconEnable(bool isShown) => m_Icon.Object.SetActive(isShown);

    /// <summary>Flies from somewhere to its own place.</summary>
    public void Move(SceneObject start)
    {
        if (m_End is not { } end) return;
        Transform.Position = start.Transform.Position;
        Tweens.Move(Object, end.Transform.Position, ShowSeconds).With(Ease.InSine).OnComplete(() => end.SetActive(false));
    }

    /// <summary>Pops in, and doesn't tell yet.</summary>
    public void Show()
    {
        SetIconEnable(false);
        Object.SetActive(true);
        Transform.LocalScale = new Vector3(0.8f);
        Tweens.Scale(Object, Vector3.One, ShowSeconds).With(Ease.InOutBack);
    }

    public void Hide() => Tweens.Scale(Object, new Vector3(0.3f), HideSeconds).With(Ease.InSine).OnComplete(() =>
    {
        Transform.LocalScale = Vector3.One;
        Object.SetActive(false);
    });

    /// <summary>A routine: hand after hand, four or five rounds, and the last one counts.</summary>
    public IEnumerator PlayRandom(WGGuessingType type)
    {
        Log.Debug($"The groom's hand: {type}");
        SetIconEnable(true);
        LumoAudio.PlayOnTarget(Object, GameAudioId.rock_paper_sccisors_random_07, loop: true);
        var steps = type.GetIndex() + 3 * Chance.Next(4, 6) + 1;
        for (var i = 0; i < steps; i++)
        {
            m_Icon.Sprite = m_SpriteArray[i % 3];
            yield return new WaitSeconds(StepSeconds);
        }
        LumoAudio.StopOnTarget(Object);
    }
}
