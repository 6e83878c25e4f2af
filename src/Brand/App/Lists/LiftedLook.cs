using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// How a thing looks while it hangs on a finger: larger, above everything, its shadow below it, leaning as it is pulled along. Let go
/// it lands softly. It changes size and turn only; whoever drags it says where it is.
/// </summary>
internal sealed class LiftedLook : Component
{
    /// <summary>Degrees of leaning for a layout unit a second, and the most of it.</summary>
    private const float Lean = 0.012f, MostLean = 16;

    /// <summary>Where the shadow of a lifted thing falls, in layout units.</summary>
    private static readonly Vector2 ShadowPlace = new(10, -16);
    private static readonly Color ShadowColor = Color.Hex("#2A1430");

    /// <summary>The thing's outline in several sizes, one over the other, has a soft edge.</summary>
    private static readonly float[] ShadowSizes = [0.94f, 0.96f, 0.98f, 1, 1.02f, 1.04f, 1.06f];

    /// <summary>How dark each of them is.</summary>
    private const float ShadowAlpha = 0.055f;

    private Spring _height = new(26, 0.5f), _squash = new(30, 0.32f), _lean = new(16, 0.5f), _size = new(24, 0.6f);
    private Canvas? _layer;
    private CanvasGroup? _shadow;
    private Vector3 _rest = Vector3.One, _lastPlace;
    private Quaternion _restTurn;
    private float _growth;
    private bool _isLifted, _isGone;

    /// <summary>Begins to show it lifted.</summary>
    /// <param name="thing">What is dragged.</param>
    /// <param name="rest">Its size when nobody touches it.</param>
    /// <param name="size">How large it is in the hand, compared to that.</param>
    public static LiftedLook Lift(SceneObject thing, Vector3 rest, float size)
    {
        var look = thing.GetOrAdd<LiftedLook>();
        Tweens.Cancel(look);
        look._growth = size - 1;
        if (!look.Enabled || look._layer is null) look.Begin(rest);
        (look._isLifted, look._isGone) = (true, false);
        look._squash.Speed -= 4;
        return look;
    }

    private void Begin(Vector3 rest)
    {
        Enabled = true;
        (_rest, _restTurn, _lastPlace) = (rest, Transform.LocalRotation, Transform.Position);
        // It may have grown under the finger already.
        (_height.Value, _squash.Value, _lean.Value, _size.Value) = ((Transform.LocalScale.X / rest.X - 1) / Math.Max(0.1f, _growth), 0, 0, 1);
        var canvas = Object.Parent?.GetInParents<Canvas>();
        _layer = Object.GetOrAdd<Canvas>();
        (_layer.Enabled, _layer.IgnoresMasks, _layer.Order) = (true, true, canvas?.Order ?? 0);
        if (canvas is not null) AddShadow(canvas.Object);
    }

    /// <summary>The first below the canvas, so that it is drawn over the screen but under the thing, whose canvas comes later.</summary>
    private void AddShadow(SceneObject canvas)
    {
        if (Object.GetAllInChildren<Image>().Find(static i => i is { Enabled: true, Sprite: not null, Color.A: > 0 }) is not { } picture) return;
        var shadow = new SceneObject("Shadow", canvas);
        shadow.Transform.SiblingIndex = 0;
        InterfaceRect.For(shadow);
        shadow.Add<LayoutSize>(static l => l.IsIgnored = true);
        shadow.Add<Canvas>(c => (c.IgnoresMasks, c.Order) = (true, _layer!.Order));
        _shadow = shadow.Add<CanvasGroup>();
        foreach (var size in ShadowSizes)
            Parts.Place(shadow, "Outline", Vector2.Zero, picture.Rect.Size * size).Add<Image>(i =>
                (i.Sprite, i.KeepsShape, i.Color, i.CatchesTouches) = (picture.Sprite, picture.KeepsShape, ShadowColor.WithAlpha(ShadowAlpha), false));
    }

    /// <summary>It is where it belongs again.</summary>
    public void Land()
    {
        if (_isLifted) _squash.Speed += 9;
        _isLifted = false;
    }

    /// <summary>It went into what it was dropped on; see <see cref="Return"/>.</summary>
    public void GoIn() => _isGone = true;

    /// <summary>It grows anew in its place.</summary>
    public void Return()
    {
        (_isLifted, _isGone) = (false, false);
        (_height.Value, _height.Speed, _lean.Value, _lean.Speed) = (0, 0, 0, 0);
    }

    /// <summary>Hangs it below something else without changing its look.</summary>
    public void MoveBelow(Transform parent)
    {
        (Transform.LocalScale, Transform.LocalRotation) = (_rest, _restTurn);
        Transform.SetParent(parent);
        (_rest, _restTurn) = (Transform.LocalScale, Transform.LocalRotation);
        Show();
    }

    /// <summary>Gives it another size to come to rest at.</summary>
    public void RestAt(Vector3 size)
    {
        _rest = size;
        Show();
    }

    public override void OnAfterFrame()
    {
        var seconds = Time.RealDelta;
        if (seconds <= 0) return;
        var way = (Transform.Position - _lastPlace).X / InterfaceSpace.Scale;
        _lastPlace = Transform.Position;
        _height.Advance(_isLifted ? 1 : 0, seconds);
        _squash.Advance(0, seconds);
        _lean.Advance(_isLifted ? Math.Clamp(-way / seconds * Lean, -MostLean, MostLean) : 0, seconds);
        _size.Advance(_isGone ? 0 : 1, seconds);
        Show();
        if (!_isLifted && _height.IsAtRest(0) && _squash.IsAtRest(0) && _lean.IsAtRest(0) && _size.IsAtRest(1)) Enabled = false;
    }

    private void Show()
    {
        var size = Math.Max(0, _size.Value) * (1 + _growth * _height.Value);
        Transform.LocalScale = _rest * new Vector3(size * (1 + _squash.Value), size * (1 - _squash.Value), 1);
        Transform.LocalRotation = _restTurn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _lean.Value * MathF.PI / 180);
        if (!Alive(_shadow)) return;
        var (shadow, height) = (_shadow.Transform, Math.Clamp(_height.Value, 0, 1.3f));
        shadow.Position = Transform.Position + new Vector3(ShadowPlace * height * InterfaceSpace.Scale, 0);
        shadow.Rotation = Transform.Rotation;
        shadow.LocalScale = Transform.WorldScale / shadow.Parent!.WorldScale;
        _shadow.Alpha = Math.Min(1, height) * Math.Clamp(_size.Value, 0, 1);
    }

    /// <summary>Also when it is hidden: then it is at rest at once.</summary>
    public override void OnDeactivated()
    {
        (Transform.LocalScale, Transform.LocalRotation) = (_rest, _restTurn);
        if (_layer is not null) _layer.Enabled = false;
        _layer = null;
        if (Alive(_shadow)) SceneObject.Destroy(_shadow.Object);
        _shadow = null;
        (_isLifted, _isGone) = (false, false);
        Enabled = false;
    }
}
