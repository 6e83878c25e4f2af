using System.Numerics;

namespace Engine;

/// <summary>
/// The graphics processor behind the engine's drawing. The engine culls, sorts and batches; a device only executes.
/// All matrices are for row vectors, depth in the clip space runs from -1 to 1, rows of pixels start at the bottom.
/// </summary>
public interface IGraphicsDevice
{
    /// <summary>Whether anybody looks at the pixels of textures. Where nobody does, no picture is decoded ahead.</summary>
    bool ShowsPixels => true;

    int CreateTexture(Texture texture);

    void UpdateTexture(Texture texture, int x, int y, int width, int height);

    void FreeTexture(int handle);

    int CreateMesh(Mesh mesh);

    /// <summary>Takes over changed points of a mesh; everything else stays.</summary>
    void UpdatePoints(int handle, Mesh mesh);

    void FreeMesh(int handle);

    /// <summary>Everything drawn from now on goes into a part of a texture, or of the window when there is none.</summary>
    void BeginPass(in DrawPass pass);

    /// <summary>Draws one part of a mesh.</summary>
    /// <param name="mesh">The device's number of the mesh.</param>
    /// <param name="part">Which triangles.</param>
    /// <param name="material">The look.</param>
    /// <param name="world">From the mesh to the world; unused when there are bones.</param>
    /// <param name="bones">From the mesh at rest to the world, one for each bone.</param>
    void DrawMesh(int mesh, MeshPart part, Material material, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones);

    /// <summary>
    /// Draws triangles of the interface, particles or overlays, premultiplied blending, into the whole target. Corners come in the
    /// space that <paramref name="view"/> turns into the clip space (row vectors).
    /// </summary>
    /// <param name="vertices">At most 65,535.</param>
    /// <param name="indices">Three a triangle.</param>
    /// <param name="texture">0 for plain colour.</param>
    /// <param name="view">To the clip space.</param>
    /// <param name="clip">Pixels of the target outside of it stay untouched; none for the whole target.</param>
    /// <param name="behindThings">Whether solid things drawn before hide the triangles.</param>
    /// <param name="look">Its "_Grey" takes colour away, 0 to 1; its "_Veil" is a colour mixed in, as much as it is opaque.</param>
    void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip, bool behindThings = false, Material? look = null);

    /// <summary>Covers the pass's viewport with a picture that a material makes.</summary>
    void DrawPicture(Material material);

    /// <summary>Reads pixels of a texture that was drawn into, or of the window when there is none: 32-bit straight alpha.</summary>
    void ReadPixels(Texture? source, PixelRect part, Span<byte> pixels);

    /// <summary>The main processor draws: copying a finished picture takes much less time than drawing it, and every triangle counts.</summary>
    bool IsMainProcessor => false;

    /// <summary>
    /// Takes the stairs from the edges of what was drawn into the window since the pass began, where the device hasn't done so while drawing.
    /// </summary>
    void SoftenEdges() { }

    /// <summary>Copies colours and depth of a whole texture that a camera has drawn into, upside down, to a part of the window, as large.</summary>
    void CopyPicture(Texture from, PixelRect to) { }
}
