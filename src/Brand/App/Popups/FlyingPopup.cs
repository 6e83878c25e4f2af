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
    private TouchBlock _flight;

    [Setting] public SceneObject startPos = null!;

    protected override void ShowPopup()
    {
        _flight = BlockTouch();
        base.ShowPopup();
        m_ScaleParent.Transform.LocalPosition = startPos.Transform.LocalPosition;
        Fly(Vector3.Zero);
    }

    protected override void OnShowFinished() => StartRoutine(ShowNewsUntouched());

    private IEnumerator ShowNewsUntouched()
    {
        using (_flight) yield return ShowNews();
    }

    /// <summary>Runs when the pop-up has its full size; then it can be touched.</summary>
    protected abstract IEnumerator ShowNews();

    public override void CloseBtnClick()
    {
        _flight.Dispose();
        _flight = BlockTouch();
        base.CloseBtnClick();
        Fly(startPos.Transform.LocalPosition);
    }

    private void Fly(Vector3 to) => Tweens.MoveLocal(m_ScaleParent, to, mNormalAniTime).With(Ease.InOutSine).IgnoringTimeScale();

    public override void ClosePopup()
    {
        base.ClosePopup();
        _flight.Dispose();
    }
}
