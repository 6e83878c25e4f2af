using System.Numerics;

namespace Engine;

/// <summary>A value chosen by pressing or dragging along its rectangle. Also serves as a scroll bar.</summary>
public sealed class Slider : Control, IDrag
{
    private float _value;

    public event Action<float>? Changed;

    [Setting] public float Least { get; set; }

    [Setting] public float Most { get; set; } = 1;

    [Setting] public bool IsWhole { get; set; }

    [Setting] public bool IsVertical { get; set; }

    /// <summary>Filled up to the value; give it a straight <see cref="Fill"/>.</summary>
    [Setting] public Image? Bar { get; set; }

    /// <summary>Moved to the value; a child of the slider's object.</summary>
    [Setting] public SceneObject? Knob { get; set; }

    [Setting]
    public float Value
    {
        get => _value;
        set
        {
            if (SetSilently(value)) Changed?.Invoke(_value);
        }
    }

    /// <summary>True when the value changed.</summary>
    public bool SetSilently(float value)
    {
        value = Math.Clamp(IsWhole ? MathF.Round(value) : value, Math.Min(Least, Most), Math.Max(Least, Most));
        var changed = value != _value;
        _value = value;
        Show();
        return changed;
    }

    public override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        if (!IsUsable || Object.Rect is not { } rect) return;
        var local = Transform.ToLocal(InterfaceSpace.ToWorld(e.Position));
        var share = (new Vector2(local.X, local.Y) - rect.Min) / Vector2.Max(rect.Size, Vector2.One);
        Value = Least + (Most - Least) * Math.Clamp(IsVertical ? share.Y : share.X, 0, 1);
    }

    private void Show()
    {
        var share = Most == Least ? 0 : (_value - Least) / (Most - Least);
        if (Alive(Bar)) Bar.FillAmount = share;
        if (!Alive(Knob)) return;
        var knob = InterfaceRect.For(Knob);
        knob.AnchorMin = knob.AnchorMax = IsVertical ? new Vector2(0.5f, share) : new Vector2(share, 0.5f);
        knob.AnchoredPosition = Vector2.Zero;
    }
}
