using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Smooth edges where the main processor draws. There a finished picture lies in plain memory: it is cheap to read, and only blocks
/// with edges are painted once more.
/// </summary>
internal sealed unsafe class SoftEdges(ProcessorDrawing processor)
{
    private readonly StairSmoothing _stairs = new();
    private FlatVertex[] _corners = [];
    private ushort[] _indices = [];
    private uint[] _pixels = [], _still = [];
    private int _width, _height, _count;

    /// <summary>Where to paint <see cref="Texture"/> over the part of the window that was softened, in that part's own clip space.</summary>
    public ReadOnlySpan<FlatVertex> Corners => _corners.AsSpan(0, _count * 4);

    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, _count * 6);

    public uint Texture { get; private set; }

    /// <summary>Keeps what the window shows now: a room that needs no softening wherever it can still be seen later.</summary>
    public void Keep(PixelRect area)
    {
        if (_still.Length != area.Width * area.Height) _still = new uint[area.Width * area.Height];
        fixed (uint* pixels = _still) processor.ReadWindow(area, pixels);
    }

    /// <param name="area">Of the window.</param>
    /// <param name="hasStill">Whether the picture began with what was kept.</param>
    public void Soften(PixelRect area, bool hasStill)
    {
        if ((_width, _height) != (area.Width, area.Height)) Resize(area.Width, area.Height);
        fixed (uint* pixels = _pixels)
        {
            processor.ReadWindow(area, pixels);
            _stairs.Smooth(_pixels, _width, _height, hasStill ? _still : default);
            Rlgl.UpdateTexture(Texture, 0, 0, _width, _height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        _count = Cover();
    }

    private void Resize(int width, int height)
    {
        if (Texture != 0) Rlgl.UnloadTexture(Texture);
        (_width, _height, _pixels) = (width, height, new uint[width * height]);
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_NEAREST);
    }

    /// <summary>Neighbours in a row share one rectangle.</summary>
    private int Cover()
    {
        var (blocks, columns, count) = (_stairs.ChangedBlocks, StairSmoothing.Columns(_width), 0);
        // At most every other block of a row begins a rectangle.
        var most = blocks.Length / columns * ((columns + 1) / 2);
        if (_corners.Length < most * 4) MakeRoom(most);
        for (var i = 0; i < blocks.Length; i++)
        {
            if (!blocks[i]) continue;
            var (row, first) = (i / columns, i % columns);
            while (i + 1 < blocks.Length && (i + 1) / columns == row && blocks[i + 1]) i++;
            var (left, right) = (first * StairSmoothing.BlockWidth, Math.Min(_width, (i % columns + 1) * StairSmoothing.BlockWidth));
            var (low, high) = (row * StairSmoothing.BlockHeight, Math.Min(_height, (row + 1) * StairSmoothing.BlockHeight));
            var at = count++ * 4;
            (_corners[at], _corners[at + 1]) = (Corner(left, low), Corner(right, low));
            (_corners[at + 2], _corners[at + 3]) = (Corner(right, high), Corner(left, high));
        }
        return count;
    }

    private FlatVertex Corner(int x, int y)
    {
        var share = new Vector2((float)x / _width, (float)y / _height);
        return new FlatVertex(new Vector3(share * 2 - Vector2.One, 0), share, uint.MaxValue);
    }

    private void MakeRoom(int count)
    {
        (_corners, _indices) = (new FlatVertex[count * 4], new ushort[count * 6]);
        for (var i = 0; i < count; i++)
            for (var k = 0; k < 6; k++) _indices[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2));
    }
}
