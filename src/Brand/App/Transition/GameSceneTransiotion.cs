using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>The game's picture between two scenes: it closes, a bar fills while the logo sinks, and it opens again.</summary>
public sealed class GameSceneTransiotion : LumoSceneTransitionBase
{
    /// <summary>How much of the bar is full when the old scene is covered.</summary>
    private const float LoadingFontValue = 0.3f;

    /// <summary>Up to here it creeps on while the new scene is prepared, so that nobody thinks the game stands still.</summary>
    private const float Patience = 0.85f;

    private const double PatienceSeconds = 12;

    private const float DotSeconds = 0.2f;
    private const double StickerAfter = 0.75;

    /// <summary>The new scene is drawn a little before it shows: the first pictures take longest.</summary>
    private const double Rehearsal = 0.2;

    private static readonly string[] Dots = ["", " .", " . .", " . . ."];

    /// <summary>Closes the picture in its state "loding" and opens it in "back".</summary>
    [Setting] public Animator loadingAni = null!;

    [Setting] public Image m_FillImage = null!;
    [Setting] public Text loadingSpot = null!;
    [Setting] public SceneObject _logoImage = null!;
    [Setting] public CurtainPlay play = null!;

    private float _dotTime;
    private Tween? _creep;

    public override IEnumerator TransitionInAsync()
    {
        play.Fill(CurtainFilling.Of?.Invoke(Get<LumoSceneSwitchControl>()!.Target));
        loadingAni.Play("loding");
        ShowProgress(0);
        Tweens.Call(StickerAfter, play.HopIn, this);
        Tweens.Value(0, LoadingFontValue, 0.5, ShowProgress, this).After(1);
        yield return new WaitSeconds(1.5);
        Camera.WindowIsHidden = true;
        _creep = Tweens.Value(LoadingFontValue, Patience, PatienceSeconds, ShowProgress, this).With(Ease.OutQuad);
    }

    public override IEnumerator TransitionOutAsync()
    {
        _creep?.Cancel();
        Tweens.Value(m_FillImage.FillAmount, 1, 1, ShowProgress, this);
        yield return new WaitSeconds(1 - Rehearsal);
        Camera.WindowIsHidden = false;
        yield return new WaitSeconds(Rehearsal);
        loadingAni.Play("back");
        yield return new WaitSeconds(1);
    }

    private void ShowProgress(float share)
    {
        m_FillImage.FillAmount = share;
        play.Ride(share);
        _logoImage.Transform.LocalPosition = _logoImage.Transform.LocalPosition with { Y = 30 - 205 * share };
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Camera.WindowIsHidden = false;
    }

    public override void OnFrame()
    {
        _dotTime = (_dotTime + Time.Delta) % (Dots.Length * DotSeconds);
        loadingSpot.Content = Dots[(int)(_dotTime / DotSeconds)];
    }
}
