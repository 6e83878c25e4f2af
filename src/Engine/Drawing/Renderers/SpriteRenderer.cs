using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite as an upright picture in the scene, facing +Z.</summary>
public sealed class SpriteRenderer : Renderer, IColored
{
    private static readonly ushort[] Indices = [0, 1, 2, 0, 2, 3];

    private readonly FlatVertex[] _corners = new FlatVertex[4];

    [Setting] public Sprite? Sprite { get; set; }

    /// <summary>In the object's own units; none for the sprite's layout size.</summary>
    [Setting] public Vector2? Size { get; set; }

    [Setting] public new Color Color { get; set; } = Color.White;

    private Vector2 HalfSize => (Size ?? Sprite!.NativeSize) / 2;

    internal override Mesh? MeshToDraw => null;

    internal override bool DrawsItself => Sprite is not null;

    internal override (Vector3 Center, float Radius) Extent => (Transform.Position, HalfSize.Length() * Transform.WorldScale.X);

    internal override void DrawFor(in Matrix4x4 view, Vector3 right, Vector3 up)
    {
        var (sprite, half, world, color) = (Sprite!, HalfSize, Transform.World, Color.ToBytes());
        var low = new Vector2(sprite.Part.X, sprite.Part.Y) / sprite.Texture.Size;
        var high = low + new Vector2(sprite.Part.Width, sprite.Part.Height) / sprite.Texture.Size;
        for (var i = 0; i < 4; i++)
        {
            var (isRight, isHigh) = (i is 1 or 2, i > 1);
            var at = new Vector3(isRight ? half.X : -half.X, isHigh ? half.Y : -half.Y, 0);
            _corners[i] = new FlatVertex(Vector3.Transform(at, world), new Vector2(isRight ? high.X : low.X, isHigh ? high.Y : low.Y), color);
        }
        Host.Platform.Graphics.DrawTriangles(_corners, Indices, sprite.Texture.Handle, view, null, behindThings: true);
    }
}
