using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Smooth edges where the main processor draws. There a finished picture lies in plain memory: it is cheap to read, and to copy back.
/// </summary>
internal sealed unsafe class SoftEdges(ProcessorDrawing processor)
{
    private readonly StairSmoothing _stairs = new();
    private uint[] _pixels = [], _still = [];
    private int _width, _height;
    private uint _texture, _frame;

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
            var (first, end) = _stairs.Smooth(_pixels, _width, _height, hasStill ? _still : default);
            if (first == end) return;
            processor.WriteRows(_texture, first, _width, end - first, pixels + first * _width);
            TextureStore.CopyToWindow(_frame, first, new PixelRect(area.X, area.Y + _height - end, _width, end - first));
        }
    }

    private void Resize(int width, int height)
    {
        if (_texture != 0)
        {
            Rlgl.UnloadFramebuffer(_frame);
            Rlgl.UnloadTexture(_texture);
        }
        (_width, _height, _pixels) = (width, height, new uint[width * height]);
        _texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        processor.FitColors(_texture, width, height);
        _frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_frame, _texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }
}
