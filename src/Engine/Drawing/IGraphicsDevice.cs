using System.Numerics;

namespace Engine;

/// <summary>The graphics processor behind the engine's drawing. The engine culls, sorts and batches; a device only executes.</summary>
public interface IGraphicsDevice
{
    int CreateTexture(Texture texture);

    void UpdateTexture(Texture texture, int x, int y, int width, int height);

    void FreeTexture(int handle);

    /// <summary>
    /// Draws triangles of the interface, particles or overlays, premultiplied blending, no depth. Corners come in the space
    /// that <paramref name="view"/> turns into the clip space (row vectors).
    /// </summary>
    /// <param name="texture">0 for plain colour.</param>
    /// <param name="clip">Pixels of the target outside of it stay untouched; none for the whole target.</param>
    void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip);
}
