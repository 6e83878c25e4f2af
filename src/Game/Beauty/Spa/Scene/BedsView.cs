using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Comes as near to both beds as the window's width allows. Their buttons and the portraits above them go along.</summary>
public sealed class BedsView : Component
{
    /// <summary>Half the height of what is seen one metre away in a wide window, and that window's shape. Narrower ones show more above and below.</summary>
    private const float High = 0.214f, Wide = 16f / 9;

    /// <summary>
    /// Degrees by which it looks up from the room's own view: faces matter, not blankets. In a window of 4 : 3 so much more, because there the portraits
    /// come close to the button above them.
    /// </summary>
    private const float Up = 1.2f, UpInNarrow = 1.7f;

    /// <summary>One metre away, in metres: from the middle to each head, and up to the highest hair.</summary>
    private const float Aside = 0.227f, Hair = 0.118f;

    /// <summary>From the hair to a portrait's middle, the middle of a bed, and half the picture's height, in layout units.</summary>
    private const float Above = 68, Bed = -100, HalfHeight = 384;

    [Setting] public VirtualCamera view = null!;

    /// <summary>Left, then right.</summary>
    [Setting] public List<SceneObject> beds = [], portraits = [];

    private float _shape;
    private Quaternion _straight;

    public override void OnFirstFrame() => _straight = view.Transform.Rotation;

    public override void OnFrame()
    {
        var shape = Math.Min(Camera.Main!.Aspect, Wide);
        if (shape == _shape) return;
        _shape = shape;
        var high = High * MathF.Pow(Wide / shape, 0.6f);
        view.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(high));
        var near = HalfHeight / high;
        var up = UpInNarrow * 3 * (Wide / shape - 1);
        view.Transform.Rotation = _straight * Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Up + up));
        var lower = MathF.Tan(float.DegreesToRadians(up)) * near;
        for (var i = 0; i < beds.Count; i++)
        {
            var x = (2 * i - 1) * Aside * near;
            beds[i].Rect!.AnchoredPosition = new Vector2(x, Bed - lower);
            portraits[i].Rect!.AnchoredPosition = new Vector2(x, Hair * near + Above - lower);
        }
    }
}
