using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Flies out of the thing that opened it, and back into it. Touch is blocked from the start until it has shown its news, and again on
/// the way back.
/// </summary>
public abstract class FlyingPopup : LumoGenericPopupBase
{
    private bool _hasNews;

    [Setting] public SceneObject startPos = null!;

    /// <summary>The way out. Whoever touches it while the news still shows leaves right after them.</summary>
    [Setting] public SceneObject? closeButton;

    protected override void ShowPopup()
    {
        _hasNews = false;
        base.ShowPopup();
        m_ScaleParent.Transform.LocalPosition = startPos.Transform.LocalPosition;
        Fly(Vector3.Zero);
    }

    protected override void OnShowFinished()
    {
        _hasNews = true;
        ShowNewsIfSeen();
    }

    /// <summary>Another pop-up may have covered this one while it flew, or broken off its news: those begin anew.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        ShowNewsIfSeen();
    }

    private void ShowNewsIfSeen()
    {
        if (!_hasNews || !IsOpen || !IsActiveAndEnabled) return;
        StartRoutine(ShowNewsUntouched());
    }

    private IEnumerator ShowNewsUntouched()
    {
        var touch = new EarlyTouch(this);
        using (BlockTouch())
        {
            for (var news = StartRoutine(ShowNews()); !news.IsEnded; touch.Look()) yield return null;
            _hasNews = false;
            // Everything else may have moved away below the finger.
            if (closeButton?.Get<LumoUINormalButton>() is { } wayOut) touch.ForgetUnlessOn(wayOut);
            else touch.Forget();
            touch.Answer();
        }
    }

    /// <summary>Runs when the pop-up has its full size, and once more when it was broken off; then it can be touched.</summary>
    protected abstract IEnumerator ShowNews();

    public override void CloseBtnClick()
    {
        base.CloseBtnClick();
        Fly(startPos.Transform.LocalPosition);
    }

    /// <summary>The block ends with the flight, whatever ends that.</summary>
    private void Fly(Vector3 to) =>
        LumoMainController.BlockTouch(Tweens.MoveLocal(m_ScaleParent, to, mNormalAniTime).With(Ease.InOutSine).IgnoringTimeScale());
}
