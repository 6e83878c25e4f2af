using System.Numerics;

namespace Engine;

/// <summary>
/// Moves a content that is larger than its window. Other elements may hand drags on to it. Switched off it leaves the content where
/// it is; on again it pulls it back into its bounds.
/// </summary>
public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    private Vector2 _pointerStart, _contentStart, _wheelRest, _lastPosition;
    private bool _isDragged;

    /// <summary>The place of the content as shares, see <see cref="Position"/>.</summary>
    public event Action<Vector2>? Moved;

    [Setting] public SceneObject? Content { get; set; }

    /// <summary>What the content is seen through; its own object when there is none.</summary>
    [Setting] public SceneObject? Window { get; set; }

    [Setting] public bool Horizontal { get; set; }

    [Setting] public bool Vertical { get; set; } = true;

    [Setting] public ScrollMovement Movement { get; set; }

    /// <summary>The content goes on moving after it is let go.</summary>
    [Setting] public bool HasInertia { get; set; } = true;

    /// <summary>The share of the speed that is left after a second.</summary>
    [Setting] public float Slowing { get; set; } = 0.135f;

    /// <summary>Layout units for a step of the mouse wheel.</summary>
    [Setting] public float WheelStep { get; set; } = 90;

    /// <summary>A bar that shows and sets the place: 1 at the top.</summary>
    [Setting] public Slider? VerticalBar { get; set; }

    [Setting] public Slider? HorizontalBar { get; set; }

    /// <summary>Layout units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Which part is seen: X from 0 (left end) to 1, Y from 0 (lower end) to 1 (top).</summary>
    public Vector2 Position
    {
        get
        {
            if (!TryBounds(out var content, out var window)) return Vector2.Zero;
            var hidden = content.Max - content.Min - (window.Max - window.Min);
            return new Vector2(Share(window.Min.X - content.Min.X, hidden.X, 0), Share(window.Min.Y - content.Min.Y, hidden.Y, 1));
        }
        set
        {
            if (!TryBounds(out var content, out var window)) return;
            var hidden = content.Max - content.Min - (window.Max - window.Min);
            var move = window.Min - value * Vector2.Max(hidden, Vector2.Zero) - content.Min;
            // A lower one hangs from the top.
            if (hidden.Y < 0) move.Y = window.Max.Y - content.Max.Y;
            Shift(OnAxes(move));
            Velocity = Vector2.Zero;
        }
    }

    public void StopMovement() => (Velocity, _wheelRest) = (Vector2.Zero, Vector2.Zero);

    public override void OnCreated()
    {
        if (Alive(VerticalBar)) VerticalBar.Changed += y => Position = Position with { Y = y };
        if (Alive(HorizontalBar)) HorizontalBar.Changed += x => Position = Position with { X = x };
    }

    public override void OnDeactivated()
    {
        _isDragged = false;
        StopMovement();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!IsActiveAndEnabled || !Alive(Content)) return;
        StopMovement();
        (_isDragged, _pointerStart, _contentStart) = (true, ToWindow(e.Position), InterfaceRect.For(Content).AnchoredPosition);
        _lastPosition = _contentStart;
    }

    public void OnDrag(PointerEvent e)
    {
        if (!_isDragged || !Alive(Content)) return;
        var rect = InterfaceRect.For(Content);
        var wanted = _contentStart + OnAxes(ToWindow(e.Position) - _pointerStart);
        var over = Overshoot(wanted - rect.AnchoredPosition);
        wanted += over;
        if (Movement == ScrollMovement.Elastic) wanted -= new Vector2(Rubber(over.X, WindowSize.X), Rubber(over.Y, WindowSize.Y));
        Shift(wanted - rect.AnchoredPosition);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_isDragged && Alive(Content) && e.Move != Vector2.Zero && Time.RealDelta > 0) Measure(Time.RealDelta);
        _isDragged = false;
    }

    public void OnWheel(PointerEvent e) =>
        _wheelRest += Vertical ? new Vector2(0, -e.Wheel * WheelStep) : new Vector2(e.Wheel * WheelStep, 0);

    public override void OnAfterFrame()
    {
        var seconds = Time.RealDelta;
        if (!Alive(Content) || seconds <= 0) return;
        if (_isDragged) Measure(seconds);
        else Glide(seconds);
        ShowBars();
    }

    /// <summary>How fast the finger moves the content, smoothed, for the moment it lets go.</summary>
    private void Measure(float seconds)
    {
        var position = InterfaceRect.For(Content!).AnchoredPosition;
        Velocity = HasInertia ? Vector2.Lerp(Velocity, (position - _lastPosition) / seconds, Math.Min(1, seconds * 10)) : Vector2.Zero;
        _lastPosition = position;
    }

    private void Glide(float seconds)
    {
        var wheel = _wheelRest * (1 - MathF.Exp(-15 * seconds));
        _wheelRest = _wheelRest.LengthSquared() < 0.01f ? Vector2.Zero : _wheelRest - wheel;
        var over = Overshoot(Vector2.Zero);
        var velocity = Velocity * MathF.Pow(Slowing, seconds);
        var move = velocity * seconds + wheel;
        if (Movement == ScrollMovement.Clamped || wheel != Vector2.Zero) move += Overshoot(move);
        else if (over != Vector2.Zero)
        {
            // Beyond its end the content loses its speed quickly and swings back.
            var brake = MathF.Exp(-18 * seconds);
            velocity = new Vector2(over.X != 0 ? velocity.X * brake : velocity.X, over.Y != 0 ? velocity.Y * brake : velocity.Y);
            move = velocity * seconds + (over.LengthSquared() < 0.04f ? over : over * (1 - MathF.Exp(-12 * seconds)));
        }
        Velocity = velocity.LengthSquared() < 1 ? Vector2.Zero : velocity;
        Shift(move);
    }

    private void Shift(Vector2 move)
    {
        if (!Alive(Content) || move == Vector2.Zero) return;
        InterfaceRect.For(Content).AnchoredPosition += move;
        Moved?.Invoke(Position);
    }

    private void ShowBars()
    {
        if (Alive(VerticalBar)) VerticalBar.SetSilently(Position.Y);
        if (Alive(HorizontalBar)) HorizontalBar.SetSilently(Position.X);
    }

    /// <summary>How far the content, once moved, must go to fill the window again; a smaller one stays at the upper left.</summary>
    private Vector2 Overshoot(Vector2 move)
    {
        if (!TryBounds(out var content, out var window)) return Vector2.Zero;
        var (min, max) = (content.Min + move, content.Max + move);
        var x = min.X > window.Min.X ? window.Min.X - min.X : max.X < window.Max.X ? Math.Min(window.Max.X - max.X, window.Min.X - min.X) : 0;
        var y = max.Y < window.Max.Y ? window.Max.Y - max.Y : min.Y > window.Min.Y ? Math.Max(window.Min.Y - min.Y, window.Max.Y - max.Y) : 0;
        var over = OnAxes(new Vector2(x, y));
        return new Vector2(MathF.Abs(over.X) < 0.01f ? 0 : over.X, MathF.Abs(over.Y) < 0.01f ? 0 : over.Y);
    }

    private bool TryBounds(out Box content, out Box window)
    {
        (content, window) = (default, default);
        if (!Alive(Content) || Content.Rect is not { } rect || WindowObject.Rect is not { } frame) return false;
        if (!Matrix4x4.Invert(WindowObject.Transform.World, out var toWindow)) return false;
        content = Box.Around(rect.Min, rect.Max, Content.Transform.World * toWindow);
        window = new Box(frame.Min, frame.Max);
        return true;
    }

    private SceneObject WindowObject => Living(Window) ?? Object;

    private Vector2 WindowSize => WindowObject.Rect?.Size ?? Vector2.One;

    private Vector2 ToWindow(Vector2 screen)
    {
        var local = WindowObject.Transform.ToLocal(InterfaceSpace.ToWorld(screen));
        return new Vector2(local.X, local.Y);
    }

    private Vector2 OnAxes(Vector2 move) => new(Horizontal ? move.X : 0, Vertical ? move.Y : 0);

    private static float Share(float before, float hidden, float whenAllSeen) => hidden <= 0.01f ? whenAllSeen : Math.Clamp(before / hidden, 0, 1);

    /// <summary>The farther beyond its end, the less the content follows the finger.</summary>
    private static float Rubber(float over, float size) =>
        (1 - 1 / (MathF.Abs(over) * 0.55f / Math.Max(size, 1) + 1)) * size * MathF.Sign(over);
}
