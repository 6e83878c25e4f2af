using System.Numerics;
using Engine;

namespace Lumora.Kit;

/// <summary>A handful of coloured paper thrown up from its place; gone after some seconds.</summary>
public sealed class ConfettiBurst : Component
{
    private const float Gravity = 720;
    private const float GrowSeconds = 0.2f;

    private static readonly string[] Sprites = ["fly-paper", "fly-star", "fly-heart", "fly-petal", "fly-dot"];
    private static readonly Color[] Colors =
        [Color.Hex("#F0789F"), Color.Hex("#FFCB5C"), Color.Hex("#8FD8C1"), Color.Hex("#8CC4F0"), Color.Hex("#BFA2E8")];

    private readonly List<(InterfaceRect Rect, float From, Vector2 Speed, float Spin)> _pieces = [];
    private CanvasGroup _look = null!;
    private float _age;

    [Setting] public int count = 40;

    /// <summary>Until the last piece is gone.</summary>
    [Setting] public float seconds = 1.9f;

    /// <summary>Layout units a second, for the fastest pieces.</summary>
    [Setting] public float speed = 620;

    /// <summary>Of the line that it rises from.</summary>
    [Setting] public float width;

    /// <summary>Directions in which pieces fly: 0 is straight up, 1 also to both sides.</summary>
    [Setting] public float spread = 0.8f;

    [Setting] public bool fliesInPause;

    public override void OnCreated()
    {
        _look = Object.GetOrAdd<CanvasGroup>();
        _look.BlocksTouches = false;
        for (var i = 0; i < count; i++)
        {
            var size = 18 + Chance.Share() * 18;
            var piece = Ui.Picture(Object, Sprites[i % Sprites.Length], 0, 0, size, size);
            piece.Color = Chance.One(Colors);
            var (sin, cos) = MathF.SinCos((0.5f + spread * (Chance.Share() - 0.5f)) * MathF.PI);
            piece.Object.Transform.LocalScale = Vector3.Zero;
            _pieces.Add((piece.Rect, (Chance.Share() - 0.5f) * width, new Vector2(cos, sin) * speed * (0.35f + 0.65f * Chance.Share()), Chance.Share() * 12 - 6));
        }
    }

    public override void OnFrame()
    {
        _age += fliesInPause ? Time.RealDelta : Time.Delta;
        if (_age >= seconds)
        {
            SceneObject.Destroy(Object);
            return;
        }
        // Pieces grow as they part, or all of them would begin as a clump.
        var size = new Vector3(Math.Min(1, _age / GrowSeconds));
        foreach (var (rect, from, speed, spin) in _pieces)
        {
            // Paper soon falls evenly.
            var flown = (1 - MathF.Exp(-1.6f * _age)) / 1.6f;
            rect.AnchoredPosition = speed * flown + new Vector2(from + MathF.Sin(_age * spin) * 12, -Gravity * (_age - flown) / 1.6f);
            rect.Object.Transform.LocalScale = size;
            rect.Object.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _age * spin);
        }
        _look.Alpha = Math.Min(1, (seconds - _age) * 2);
    }
}
