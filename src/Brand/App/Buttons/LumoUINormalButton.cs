using System.Numerics;
using Engine;
using Lumora.Content;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// Base of every button: it grows a little under the finger, sounds at the press, and tells everybody when it is clicked.
/// A button has an id or a key. While the main controller blocks touch it doesn't react.
/// </summary>
public class LumoUINormalButton : GameView, IPointerDown, IPointerUp, IPointerClick
{
    public enum AudioPlayType
    {
        PressDown = 0,
        Click = 1,
    }

    protected const double PressSeconds = 0.15;

    /// <summary>How much of its growth comes with the touch.</summary>
    private const float SeenAtOnce = 0.7f;

    /// <summary>How far the pressed face lies deeper, in layout units; what stands on it follows.</summary>
    private const float Depth = 4;

    private readonly List<SceneObject> _sunken = [];
    private Sprite? m_OriginalSprite;
    private Tween? _press;
    private bool _isPressed;

    [Setting] public LumoUIButtonIDProperty buttonId = new();

    /// <summary>How much larger it is while it is pressed.</summary>
    [Setting] public LumoOptionalFloatProperty pressScale = new(1.1f);

    /// <summary>Shown on the main picture while it is pressed.</summary>
    [Setting] public LumoOptionalSpriteProperty pressSprite = new();

    /// <summary>Changes its sprite under the finger; the first picture of the button when none is given.</summary>
    [Setting] public Image? m_MainImage;

    /// <summary>Off, it gives press feedback but accepts no click.</summary>
    [Setting] public bool handleClick = true;

    [Setting] public LumoUIButtonAudioProperty clickAudio = new();

    /// <summary>When the sound is heard: at every press, or only when a click is accepted.</summary>
    [Setting] public AudioPlayType audioPlayType;

    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;
    [Inject] public LumoUIButtonTriggerClickSignal uiButtonTriggerClickSignal { get; set; } = null!;

    public event Action<LumoUINormalButton>? OnClickEvent;

    /// <summary>From now on the handler hears of this button's clicks, after everybody who listens to all buttons.</summary>
    public void AddOnClickEvent(Action<LumoUINormalButton> handler) => OnClickEvent += handler;

    public void RemoveOnClickEvent(Action<LumoUINormalButton> handler) => OnClickEvent -= handler;

    /// <summary>None for a button with a key. Setting it gives up the key.</summary>
    public LumoUIButtonID ButtonID { get => buttonId.First; set => buttonId = new LumoUIButtonIDProperty(value); }

    /// <summary>None for a button with an id. Setting it gives up the id.</summary>
    public string? ButtonKey { get => buttonId.Second; set => buttonId = new LumoUIButtonIDProperty(value); }

    public bool UseButtonID => buttonId.FirstUsed;

    public Image? MainImage => Living(m_MainImage) ?? (m_MainImage = GetInChildren<Image>(includeInactive: true));

    /// <summary>The camera that draws the button; none for the usual interface, which lies over the finished picture.</summary>
    public Camera? uiCamera => MainImage?.GetInParents<Canvas>()?.Camera as Camera;

    /// <summary>The size that the button has when nobody touches it.</summary>
    protected Vector3 m_OriginalScale { get; set; } = Vector3.One;

    protected virtual bool IsTouchEnabled => LumoMainController.Instance.TouchEnable;

    protected override void OnRegister()
    {
        base.OnRegister();
        m_OriginalScale = Transform.LocalScale;
    }

    protected override void AddListeners() => uiButtonTriggerClickSignal.AddListener(OnTrigger);

    protected override void RemoveListeners() => uiButtonTriggerClickSignal.RemoveListener(OnTrigger);

    private void OnTrigger(LumoUIButtonIDProperty id)
    {
        if (handleClick && buttonId.ValueIsEquals(id)) OnClick();
    }

    public void OnPointerDown(PointerEvent e) => OnButtonPress(true);

    /// <summary>Letting go always restores the button, also when touch was blocked meanwhile.</summary>
    public void OnPointerUp(PointerEvent e) => OnButtonPress(false);

    public void OnPointerClick(PointerEvent e) => OnButtonClick();

    /// <summary>As if a finger had clicked it.</summary>
    public void OnButtonClick()
    {
        if (IsTouchEnabled && handleClick) OnClick();
    }

    /// <summary>As if a finger had touched it shortly: it is also seen and heard. Hidden meanwhile, it isn't clicked.</summary>
    public void Tap()
    {
        if (IsTouchEnabled) ShowPressed(PressSeconds / 2, () =>
        {
            if (IsActiveAndEnabled) OnButtonClick();
        });
    }

    /// <summary>As below a finger, without a click: what happens next comes from this button.</summary>
    public void ShowPressed(double seconds, Action? released = null)
    {
        OnButtonPress(true);
        Tweens.Call(seconds, () =>
        {
            OnButtonPress(false);
            released?.Invoke();
        }, this).IgnoringTimeScale();
    }

    /// <summary>What is felt, seen and heard of a press and of its end.</summary>
    protected virtual void OnButtonPress(bool press)
    {
        if (press && !IsTouchEnabled) return;
        _isPressed = press;
        if (press && audioPlayType == AudioPlayType.PressDown) PlayTapSound();
        if (pressScale.Used) ScaleTo(press ? m_OriginalScale * pressScale.Value : m_OriginalScale);
        SwitchSpriteOnPress(press);
    }

    /// <summary>Hidden under the finger, it never hears that the finger left.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (!_isPressed) return;
        _press?.Cancel();
        _isPressed = false;
        Transform.LocalScale = m_OriginalScale;
        SwitchSpriteOnPress(false);
    }

    /// <summary>Gives the button another size at once, also while it still springs back from a press.</summary>
    protected void Resize(Vector3 size) => StandStill(m_OriginalScale = size);

    /// <summary>Ends its springing back from a press, at a size that it has at once.</summary>
    protected void StandStill(Vector3 size)
    {
        _press?.Cancel();
        Transform.LocalScale = size;
    }

    protected virtual void OnClick() => TellClick();

    /// <summary>The click is heard, and everybody is told.</summary>
    protected void TellClick()
    {
        if (audioPlayType == AudioPlayType.Click) PlayTapSound();
        uiButtonClickSignal.Dispatch(this);
        OnClickEvent?.Invoke(this);
        if (OnClickEvent is null) UnheardClicks.Check(this);
    }

    public void PlayTapSound()
    {
        if (clickAudio.FirstUsed) LumoAudio.PlaySound(clickAudio.First);
        else LumoAudio.PlaySound(clickAudio.Second ?? "");
    }

    private void ScaleTo(Vector3 scale)
    {
        _press?.Cancel();
        // Seen in the very next picture: what a click does may keep the one after it waiting.
        if (_isPressed) Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, scale, SeenAtOnce);
        _press = Tweens.Scale(Object, scale, PressSeconds).IgnoringTimeScale();
    }

    /// <summary>Shows another picture while a finger is on the button, and lets what stands on it sink with it.</summary>
    protected virtual void SwitchSpriteOnPress(bool press)
    {
        if (press) Sink();
        else Rise();
    }

    private void Sink()
    {
        if (pressSprite.Value is not { } pressed || m_OriginalSprite is not null || MainImage is not { Sprite: { } face } image) return;
        (m_OriginalSprite, image.Sprite) = (face, pressed);
        for (var i = 0; i < Object.ChildCount; i++) _sunken.Add(Object.Child(i));
        Shift(-Depth);
    }

    private void Rise()
    {
        if (m_OriginalSprite is null) return;
        // A click may have given the button another face meanwhile.
        if (MainImage is { } image && image.Sprite == pressSprite.Value) image.Sprite = m_OriginalSprite;
        m_OriginalSprite = null;
        Shift(Depth);
        _sunken.Clear();
    }

    private void Shift(float y)
    {
        foreach (var o in _sunken)
            if (Alive(o)) o.Transform.LocalPosition += new Vector3(0, y, 0);
    }
}
