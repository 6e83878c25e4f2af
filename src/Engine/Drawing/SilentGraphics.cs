using System.Numerics;

namespace Engine;

/// <summary>Draws nothing, but counts what would be drawn.</summary>
public sealed class SilentGraphics : IGraphicsDevice
{
    private int _handles;

    public bool ShowsPixels => Wanted is not null;

    /// <summary>Hears of each texture that would be drawn. None where nobody looks at pixels.</summary>
    public Action<Texture>? Wanted { get; init; }

    public int DrawCalls { get; private set; }

    /// <summary>Of textures that changed after they were made.</summary>
    public int UpdatedPixels { get; private set; }

    public int CreateTexture(Texture texture)
    {
        Wanted?.Invoke(texture);
        return ++_handles;
    }

    public void UpdateTexture(Texture texture, int x, int y, int width, int height) => UpdatedPixels += width * height;

    public void FreeTexture(int handle) { }

    public int CreateMesh(Mesh mesh) => ++_handles;

    public void UpdatePoints(int handle, Mesh mesh) { }

    public void FreeMesh(int handle) { }

    public void BeginPass(in DrawPass pass) { }

    public void DrawMesh(int mesh, MeshPart part, Material material, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones) => DrawCalls++;

    public void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip, bool behindThings = false, Material? look = null) => DrawCalls++;

    public void DrawPicture(Material material) => DrawCalls++;

    public void ReadPixels(Texture? source, PixelRect part, Span<byte> pixels) => pixels.Clear();
}
