using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Measures brushes by the finger that holds them.</summary>
public static class PaintTip
{
    /// <summary>The size of a brush that looks so wide where it meets a surface, near or far, in pixels of the surface's texture.</summary>
    /// <param name="hit">On a mesh.</param>
    /// <param name="camera">Whoever looks.</param>
    /// <param name="width">In units of the interface.</param>
    /// <param name="texture">Size of the texture that is painted on.</param>
    public static Vector2 SizeAt(in RayHit hit, Camera camera, float width, Vector2 texture)
    {
        var place = camera.WorldToScreen(hit.Point);
        var aside = camera.ScreenToWorld(place with { X = place.X + width * InterfaceSpace.PixelsPerUnit });
        return hit.TextureSpread * texture * Vector3.Distance(hit.Point, aside);
    }
}
