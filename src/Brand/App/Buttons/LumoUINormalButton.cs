using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Base of every button: it grows a little under the finger, sounds at the press, and tells everybody when it is clicked.
/// A button has an id or a key. While the main controller blocks touch it doesn't react.
/// </summary>
public class LumoUINormalButton : GameView, IPointerDown, IPointerUp, IPointerClick
{
    private const double PressSeconds = 0.15;

    private Vector3 _restScale;
    private Tween? _press;

    [Setting] public LumoUIButtonID ButtonID { get; set; }

    [Setting] public string ButtonKey { get; set; } = "";

    [Setting] public float pressScale = 1.1f;

    /// <summary>Off, it gives press feedback but accepts no click.</summary>
    [Setting] public bool handleClick = true;

    [Setting] public LumoAudioID clickAudio = LumoAudioID.Button_Click_01;

    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;
    [Inject] public LumoUIButtonTriggerClickSignal uiButtonTriggerClickSignal { get; set; } = null!;

    public event Action<LumoUINormalButton>? OnClickEvent;

    public bool UseButtonID => ButtonKey.Length == 0;

    protected virtual bool IsTouchEnabled => LumoMainController.Instance.TouchEnable;

    protected override void OnRegister()
    {
        base.OnRegister();
        _restScale = Transform.LocalScale;
    }

    protected override void AddListeners() => uiButtonTriggerClickSignal.AddListener(OnTrigger);

    protected override void RemoveListeners() => uiButtonTriggerClickSignal.RemoveListener(OnTrigger);

    private void OnTrigger(LumoUIButtonID id, string key)
    {
        if (handleClick && id == ButtonID && key == ButtonKey) OnClick();
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!IsTouchEnabled) return;
        PlayTapSound();
        ScaleTo(_restScale * pressScale);
    }

    /// <summary>Letting go always restores the button, also when touch was blocked meanwhile.</summary>
    public void OnPointerUp(PointerEvent e) => ScaleTo(_restScale);

    public void OnPointerClick(PointerEvent e) => OnButtonClick();

    /// <summary>As if a finger had clicked it.</summary>
    public void OnButtonClick()
    {
        if (IsTouchEnabled && handleClick) OnClick();
    }

    protected virtual void OnClick()
    {
        uiButtonClickSignal.Dispatch(this);
        OnClickEvent?.Invoke(this);
    }

    public void PlayTapSound() => LumoAudio.PlaySound(clickAudio);

    private void ScaleTo(Vector3 scale)
    {
        _press?.Cancel();
        _press = Tweens.Scale(Object, scale, PressSeconds).IgnoringTimeScale();
    }
}
