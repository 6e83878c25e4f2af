namespace Engine;

/// <summary>Base of what players operate; shows its state by the sprites that it has for it.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp
{
    private bool _interactable = true;

    /// <summary>What the picture shows at rest. A copy has it, too: it may be made of a control that is pressed or switched off.</summary>
    [Setting] private Sprite? _restSprite;

    /// <summary>Off, it catches touches but does nothing.</summary>
    [Setting]
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            ShowState(false);
        }
    }

    /// <summary>The picture that changes its sprite; without one nothing does.</summary>
    [Setting] public Image? Picture { get; set; }

    [Setting] public Sprite? PressedSprite { get; set; }

    [Setting] public Sprite? DisabledSprite { get; set; }

    public bool IsUsable => _interactable && CanvasGroup.Allows(Object);

    public override void OnCreated() => ShowState(false);

    /// <summary>Who is hidden while a finger holds it doesn't hear that it was let go.</summary>
    public override void OnDeactivated() => ShowState(false);

    public virtual void OnPointerDown(PointerEvent e) => ShowState(IsUsable);

    public virtual void OnPointerUp(PointerEvent e) => ShowState(false);

    private void ShowState(bool pressed)
    {
        if (!Alive(Picture) || (State & ComponentState.Created) == 0) return;
        if (Picture.Sprite is null || (Picture.Sprite != PressedSprite && Picture.Sprite != DisabledSprite)) _restSprite = Picture.Sprite;
        Picture.Sprite = (!_interactable ? DisabledSprite : pressed ? PressedSprite : null) ?? _restSprite;
    }
}
