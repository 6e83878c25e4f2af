using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>Counts a wedding's hearts together and then shows how it was.</summary>
public sealed class WeddingResultScoreControl : Component
{
    [Setting] public Text m_TextScore = null!;

    /// <summary>Where the hearts fly to.</summary>
    [Setting] public SceneObject m_Heart = null!;
    [Setting] public SceneObject m_Tittle = null!;
    [Setting] public Image m_ResultImage = null!;
    [Setting] public Text m_ResultText = null!;

    /// <summary>A flying heart, copied for each.</summary>
    [Setting] public SceneObject m_HeartTemplates = null!;

    /// <summary>World units in a second.</summary>
    [Setting] public float FlySpeed = 4;

    private int _score;
    private WeddingResultType _rating;

    /// <summary>The rating is about to appear and needs its place.</summary>
    public event Action? OnRating;

    /// <summary>The rating stands.</summary>
    public event Action? OnFinish;

    public void SetResult(int score, WeddingResultType rating) => (_score, _rating) = (score, rating);

    /// <param name="playScoreResut">The first heart starts the count.</param>
    public IEnumerator PlayHeart(WeddingResultItem item, bool playScoreResut)
    {
        var heart = SceneObject.Instantiate(m_HeartTemplates, m_HeartTemplates.Transform.Parent!.Object);
        heart.Transform.Position = item.Heart.Transform.Position;
        heart.Transform.LocalScale = new Vector3(0.5f);
        heart.SetActive(true);
        var seconds = Vector3.Distance(heart.Transform.Position, m_Heart.Transform.Position) / FlySpeed;
        Log.Debug($"PlayHeart tiem = {seconds}");
        var (start, end) = (heart.Transform.Position, m_Heart.Transform.Position);
        // Down first, then below the groom's portrait: nothing flies over his face.
        var corner = new Vector3(start.X, end.Y - 0.12f * Math.Abs(start.X - end.X), end.Z);
        Tweens.MoveCurved(heart, Vector3.Lerp(start, corner, 0.8f), corner, end, seconds).With(Ease.InOutSine);
        Tweens.Scale(heart, Vector3.One, 0.15);
        yield return new WaitSeconds(seconds);
        LumoAudio.PlaySound(GameAudioId.hearts_add_to_bar);
        Tweens.Cancel(m_Heart);
        m_Heart.Transform.LocalScale = Vector3.One;
        Tweens.Scale(m_Heart, new Vector3(1.25f), 0.12).With(Ease.OutQuad).PingPong(2);
        if (playScoreResut) StartRoutine(PlayScoreResult());
        Tweens.Scale(heart, new Vector3(1.1f), 0.1).PingPong(2).OnComplete(() => SceneObject.Destroy(heart));
    }

    private IEnumerator PlayScoreResult()
    {
        LumoAudio.PlayOnTarget(m_TextScore.Object, GameAudioId.score_counter_loop_116, loop: true);
        Tweens.Value(0, 1, _score / 30.0, share => Show((int)(_score * share)), this).OnComplete(() =>
        {
            Show(_score);
            LumoAudio.StopOnTarget(m_TextScore.Object);
        });
        yield return new WaitSeconds(_score / 30.0 + 0.2);
        yield return PlayResultImage();
    }

    private void Show(int score) => m_TextScore.Content = score.ToString(CultureInfo.InvariantCulture);

    public IEnumerator PlayResultImage()
    {
        OnRating?.Invoke();
        yield return new WaitSeconds(0.3);
        UpdateResultTittle();
        m_Tittle.SetActive(true);
        m_Tittle.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(m_Tittle, Vector3.One, 0.5).With(Ease.OutElastic);
        var confetti = new SceneObject("Confetti", m_Tittle.Parent);
        InterfaceRect.For(confetti).AnchoredPosition = m_Tittle.Rect!.AnchoredPosition;
        confetti.Add<ConfettiBurst>();
        LumoAudio.PlaySound(GameAudioId.excellent);
        yield return new WaitSeconds(0.5);
        OnFinish?.Invoke();
    }

    private void UpdateResultTittle()
    {
        m_ResultText.Content = LumoLocalization.Get(_rating.TextKey());
        m_ResultImage.Sprite = Resources.Load<Sprite>(_rating.IconPath());
    }
}
