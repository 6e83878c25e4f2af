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
    protected const double PressSeconds = 0.15;

    /// <summary>How far the pressed face lies deeper, in layout units; what stands on it follows.</summary>
    private const float Depth = 4;

    private readonly List<SceneObject> _sunken = [];
    private Sprite? _restSprite;
    private Tween? _press;
    private bool _isPressed;

    [Setting] public LumoUIButtonID ButtonID { get; set; }

    [Setting] public string ButtonKey { get; set; } = "";

    /// <summary>1 for a button that keeps its size.</summary>
    [Setting] public float pressScale = 1.1f;

    /// <summary>Shown on the button's own picture while it is pressed.</summary>
    [Setting] public Sprite? pressSprite;

    /// <summary>Off, it gives press feedback but accepts no click.</summary>
    [Setting] public bool handleClick = true;

    [Setting] public LumoAudioID clickAudio = LumoAudioID.Button_Click_01;

    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;
    [Inject] public LumoUIButtonTriggerClickSignal uiButtonTriggerClickSignal { get; set; } = null!;

    public event Action<LumoUINormalButton>? OnClickEvent;

    public bool UseButtonID => ButtonKey.Length == 0;

    public Image? MainImage => Object.Get<Image>();

    /// <summary>The size that the button has when nobody touches it.</summary>
    protected Vector3 RestScale { get; private set; } = Vector3.One;

    protected virtual bool IsTouchEnabled => LumoMainController.Instance.TouchEnable;

    protected override void OnRegister()
    {
        base.OnRegister();
        RestScale = Transform.LocalScale;
    }

    protected override void AddListeners() => uiButtonTriggerClickSignal.AddListener(OnTrigger);

    protected override void RemoveListeners() => uiButtonTriggerClickSignal.RemoveListener(OnTrigger);

    private void OnTrigger(LumoUIButtonID id, string key)
    {
        if (handleClick && id == ButtonID && key == ButtonKey) OnClick();
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (IsTouchEnabled) OnButtonPress(true);
    }

    /// <summary>Letting go always restores the button, also when touch was blocked meanwhile.</summary>
    public void OnPointerUp(PointerEvent e) => OnButtonPress(false);

    public void OnPointerClick(PointerEvent e) => OnButtonClick();

    /// <summary>As if a finger had clicked it.</summary>
    public void OnButtonClick()
    {
        if (IsTouchEnabled && handleClick) OnClick();
    }

    /// <summary>What is felt, seen and heard of a press and of its end.</summary>
    protected virtual void OnButtonPress(bool press)
    {
        _isPressed = press;
        if (press) PlayTapSound();
        ScaleTo(press ? RestScale * pressScale : RestScale);
        if (press) Sink();
        else Rise();
    }

    /// <summary>Hidden under the finger, it never hears that the finger left.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (!_isPressed) return;
        _press?.Cancel();
        _isPressed = false;
        Transform.LocalScale = RestScale;
        Rise();
    }

    protected virtual void OnClick()
    {
        uiButtonClickSignal.Dispatch(this);
        OnClickEvent?.Invoke(this);
        if (OnClickEvent is null) UnheardClicks.Check(this);
    }

    public void PlayTapSound() => LumoAudio.PlaySound(clickAudio);

    private void ScaleTo(Vector3 scale)
    {
        if (pressScale == 1) return;
        _press?.Cancel();
        _press = Tweens.Scale(Object, scale, PressSeconds).IgnoringTimeScale();
    }

    private void Sink()
    {
        if (pressSprite is null || _restSprite is not null || MainImage is not { Sprite: { } face } image) return;
        (_restSprite, image.Sprite) = (face, pressSprite);
        for (var i = 0; i < Object.ChildCount; i++) _sunken.Add(Object.Child(i));
        Shift(-Depth);
    }

    private void Rise()
    {
        if (_restSprite is null) return;
        // A click may have given the button another face meanwhile.
        if (MainImage is { } image && image.Sprite == pressSprite) image.Sprite = _restSprite;
        _restSprite = null;
        Shift(Depth);
        _sunken.Clear();
    }

    private void Shift(float y)
    {
        foreach (var o in _sunken)
            if (Alive(o)) o.Transform.LocalPosition += new Vector3(0, y, 0);
    }
}
