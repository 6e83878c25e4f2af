using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>Shows the hand of the bride or the groom beside them.</summary>
public sealed class WGGPlayButton : Component
{
    public const double HideSeconds = 0.2;
    private const double ShowSeconds = 0.3, StepSeconds = 0.1;

    [Setting] public Image m_Icon = null!;

    /// <summary>Where a chosen hand flies to; gone when it is there.</summary>
    [Setting] public SceneObject? m_End;

    /// <summary>By <see cref="WGGuessingTypeExtensions.GetIndex"/>.</summary>
    [Setting] public List<Sprite> m_SpriteArray = [];

    /// <summary>What it shows before it tells.</summary>
    [Setting] public Sprite question = null!;

    /// <summary>With each card of <see cref="PlayRandom"/>: its share of the way to the last one, that of the next one, and the seconds between them.</summary>
    public Action<float, float, double>? OnRoll { get; set; }

    /// <summary>What it shows in the end.</summary>
    public WGGuessingType Hand { get; private set; }

    public void SetSprite(WGGuessingType type) => m_Icon.Sprite = m_SpriteArray[(Hand = type).GetIndex()];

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
        m_Icon.Sprite = question;
        Object.SetActive(true);
        Transform.LocalScale = new Vector3(0.8f);
        Tweens.Scale(Object, Vector3.One, ShowSeconds).With(Ease.InOutBack);
    }

    public void Hide() => Tweens.Scale(Object, new Vector3(0.3f), HideSeconds).With(Ease.InSine).OnComplete(() =>
    {
        Transform.LocalScale = Vector3.One;
        Object.SetActive(false);
    });

    /// <summary>Cut through, both halves sink to their sides.</summary>
    public void FallApart(double seconds)
    {
        var (place, size) = (m_Icon.Rect.AnchoredPosition, m_Icon.Rect.Size);
        var other = Ui.Place(Object, "Other half", place.X, place.Y, size.X, size.Y).Add<Image>(i => i.Sprite = m_Icon.Sprite);
        Drop(m_Icon, Fill.FromLeft, 1);
        Drop(other, Fill.FromRight, -1);

        void Drop(Image half, Fill fill, int side)
        {
            (half.Fill, half.FillAmount) = (fill, 0.5f);
            Tweens.RotateLocal(half.Object, new Vector3(0, 0, 40 * side), seconds).With(Ease.InSine);
            Tweens.MoveLocal(half.Object, half.Transform.LocalPosition + new Vector3(-26 * side, -18, 0), seconds).With(Ease.InSine);
        }
    }

    public void Vanish(double seconds)
    {
        foreach (var part in Object.GetAllInChildren<Image>()) Tweens.Fade(part, 0, seconds);
    }

    /// <summary>A routine: hand after hand, four or five rounds, and the last one counts.</summary>
    public IEnumerator PlayRandom(WGGuessingType type)
    {
        Hand = type;
        Log.Debug($"The groom's hand: {type}");
        LumoAudio.PlayOnTarget(Object, GameAudioId.rock_paper_sccisors_random_07, loop: true);
        var steps = type.GetIndex() + 3 * Chance.Next(4, 6) + 1;
        for (var i = 0; i < steps; i++)
        {
            m_Icon.Sprite = m_SpriteArray[i % 3];
            OnRoll?.Invoke(i / (steps - 1f), (i + 1) / (steps - 1f), StepSeconds);
            yield return new WaitSeconds(StepSeconds);
        }
        LumoAudio.StopOnTarget(Object);
    }
}
