using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Flies out of the thing that opened it, and back into it. Touch is blocked from the start until the pop-up allows it, after it
/// has shown its news, and again on the way back.
/// </summary>
public abstract class FlyingPopup : LumoGenericPopupBase
{
    [Setting] public SceneObject startPos = null!;

    protected override void ShowPopup()
    {
        LumoMainController.Instance.TouchEnable = false;
        base.ShowPopup();
        m_ScaleParent.Transform.LocalPosition = startPos.Transform.LocalPosition;
        Fly(Vector3.Zero);
    }

    public override void CloseBtnClick()
    {
        LumoMainController.Instance.TouchEnable = false;
        base.CloseBtnClick();
        Fly(startPos.Transform.LocalPosition);
    }

    private void Fly(Vector3 to) => Tweens.MoveLocal(m_ScaleParent, to, mNormalAniTime).With(Ease.InOutSine).IgnoringTimeScale();

    public override void ClosePopup()
    {
        base.ClosePopup();
        LumoMainController.Instance.TouchEnable = true;
    }
}
