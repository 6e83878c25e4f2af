/*
 * Grows a panel from nothing, marks the button that is tapped, then shrinks, destroys itself and
 * hands that button's PhotoType to OnCloseAction. OnFirstFrame ties the buttons to OnButtonClick,
 * which schedules Hide; Show and Hide both change the size through ScaleTo. The choice waits in
 * m_SelectButton until the shrinking ends, so a Hide without a choice reports nothing.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Asks whose photograph it is to be. It grows in, and is gone with the answer.</summary>
public sealed class PhotoSelectTypeView : GameView
{
    private const double ScaleSeconds = 0.5, HideDelay = 0.2;

    /// <summary>It is gone before it is a speck.</summary>
    private const double FadeSeconds = 0.27;

    /// <summary>Grows and shrinks.</summary>
    [Setting] public SceneObject m_ShowRoot = null!;
    [Setting] public SceneObject m_ButtonRoot = null!;

    /// <summary>Marks the choice.</summary>
    [Setting] public SceneObject m_SelectObj = null!;

    private PhotoSelectTypeItem? m_SelectButton;
    private bool m_InHide;

    /// <summary>Gets the answer, after everything of this view is gone.</summary>
    public Action<PhotoType>? OnCloseAction { get; set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        foreach (var item in m_ButtonRoot.GetAllInChildren<PhotoSelectTypeItem>(includeInactive: true)) item.OnClickAction = OnButtonClick;
    }

    public void Show()
    {
        Object.SetActive(true);
        m_ShowRoot.Transform.LocalScale = Vector3.Zero;
        ScaleTo(Vector3.One);
        LumoAudio.PlaySound(GameAudioId.dance_popup_129);
    }

    public void OnButtonClick(PhotoSelectTypeItem? item)
    {
        // Until hiding starts, 0.2 seconds after the first tap, another button can still replace
        // the answer; the second Hide this schedules stops at m_InHide.
        if (m_InHide || item is null || item == m_SelectButton) return;
        m_SelectButton = item;
        m_SelectObj.Transform.Position = item.Transform.Position;
        m_SelectObj.SetActive(true);
        Tweens.Call(HideDelay, Hide, this);
    }

    public void Hide()
    {
        if (m_InHide) return;
        m_InHide = true;
        LumoMainController.BlockTouch(this);
        Tweens.Fade(m_ShowRoot.GetOrAdd<CanvasGroup>(), 0, FadeSeconds).With(Ease.InSine).IgnoringTimeScale();
        ScaleTo(Vector3.Zero).OnComplete(() =>
        {
            SceneObject.Destroy(Object);
            if (m_SelectButton is not null) OnCloseAction?.Invoke(m_SelectButton.ButtonData);
        });
    }

    private Tween ScaleTo(Vector3 scale)
    {
        // A quick tap starts the shrinking while the 0.5 seconds of growing still run; without
        // this, both would drive the same scale.
        Tweens.Cancel(m_ShowRoot);
        return Tweens.Scale(m_ShowRoot, scale, ScaleSeconds).With(Ease.InOutSine).IgnoringTimeScale();
    }
}
