using System.Numerics;

namespace Engine;

/// <summary>Draws nothing, but counts what would be drawn.</summary>
public sealed class SilentGraphics : IGraphicsDevice
{
    private int _textures;

    public int DrawCalls { get; private set; }

    public int CreateTexture(Texture texture) => ++_textures;

    public void UpdateTexture(Texture texture, int x, int y, int width, int height) { }

    public void FreeTexture(int handle) { }

    public void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip) => DrawCalls++;
}
