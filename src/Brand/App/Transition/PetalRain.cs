using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Lets its children sail down again and again, each at its own pace, across the whole width.</summary>
public sealed class PetalRain : Component
{
    private const float Room = 40;

    public override void OnFrame()
    {
        var size = InterfaceRect.For(Object).Size + new Vector2(Room * 2);
        for (var i = 0; i < Object.ChildCount; i++)
        {
            // These two steps spread any number of them evenly over width and height.
            var share = i * 0.7549f % 1;
            var time = (float)Time.Now * (0.08f + 0.06f * share) + i * 0.5698f;
            var petal = Object.Child(i);
            petal.Rect!.AnchoredPosition = new Vector2(
                (share - 0.5f) * size.X + MathF.Sin(time * 9 + i) * 30,
                (0.5f - time % 1) * size.Y);
            petal.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(time * 11 + i) * 1.2f + i);
        }
    }
}
