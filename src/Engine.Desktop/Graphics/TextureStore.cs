using System.Buffers;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Textures and the frame buffers of those that cameras draw into. Handles are the graphics library's own numbers.</summary>
internal sealed unsafe class TextureStore
{
    private readonly bool _isSmooth;
    private readonly Dictionary<int, uint> _frameBuffers = [];

    /// <param name="isSmooth">Surfaces stay sharp where they are seen from the side.</param>
    public TextureStore(bool isSmooth)
    {
        _isSmooth = isSmooth;
        White = Plain(0xFFFFFFFF);
        Clear = Plain(0);
    }

    public uint White { get; }

    public uint Clear { get; }

    private static uint Plain(uint pixel) => Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);

    public int Create(Texture texture)
    {
        if (texture.IsTarget) return CreateTarget(texture);
        var pixels = texture.PixelsToUpload;
        var ready = ArrayPool<byte>.Shared.Rent(pixels.Length);
        Premultiply(pixels, ready);
        uint id;
        fixed (byte* data = ready) id = Rlgl.LoadTexture(data, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        ArrayPool<byte>.Shared.Return(ready);
        SetFilter(id, texture);
        return (int)id;
    }

    private int CreateTarget(Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        SetFilter(id, texture);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        var depth = Rlgl.LoadTextureDepth(texture.Width, texture.Height, true);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        _frameBuffers[(int)id] = frame;
        return (int)id;
    }

    private void SetFilter(uint id, Texture texture)
    {
        var wrap = texture.IsRepeating ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        if (texture.HasMipmaps && !texture.IsTarget) MakeSmaller(id, texture);
    }

    private void MakeSmaller(uint id, Texture texture)
    {
        int levels;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        if (_isSmooth) Rlgl.TextureParameters(id, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 4);
    }

    public void Update(Texture texture, int x, int y, int width, int height)
    {
        var part = ArrayPool<byte>.Shared.Rent(width * height * 4);
        for (var row = 0; row < height; row++)
            Premultiply(texture.Pixels.AsSpan(((y + row) * texture.Width + x) * 4, width * 4), part.AsSpan(row * width * 4));
        fixed (byte* data = part) Rlgl.UpdateTexture((uint)texture.Handle, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        ArrayPool<byte>.Shared.Return(part);
        if (texture.HasMipmaps) MakeSmaller((uint)texture.Handle, texture);
    }

    public void Free(int handle)
    {
        if (_frameBuffers.Remove(handle, out var frame)) Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture((uint)handle);
    }

    public void Bind(Texture? target)
    {
        if (target is null) Rlgl.DisableFramebuffer();
        else
        {
            var handle = target.Handle;
            Rlgl.EnableFramebuffer(_frameBuffers[handle]);
        }
    }

    /// <summary>Soft edges only blend well when colours carry their share of alpha.</summary>
    private static void Premultiply(ReadOnlySpan<byte> from, Span<byte> to)
    {
        var straight = MemoryMarshal.Cast<byte, uint>(from);
        var ready = MemoryMarshal.Cast<byte, uint>(to);
        for (var i = 0; i < straight.Length; i++)
        {
            var color = straight[i];
            var alpha = color >> 24;
            ready[i] = alpha switch { 255 => color, 0 => 0, _ => alpha << 24 | Share(color >> 16, alpha) << 16 | Share(color >> 8, alpha) << 8 | Share(color, alpha) };
        }
    }

    private static uint Share(uint color, uint alpha) => ((color & 255) * alpha + 127) / 255;

    public static void Read(Texture? source, PixelRect part, Span<byte> pixels)
    {
        var (width, height) = source is null ? (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : (source.Width, source.Height);
        var all = source is null
            ? Rlgl.ReadScreenPixels(width, height)
            : (byte*)Rlgl.ReadTexturePixels((uint)source.Handle, width, height, PixelFormat.UncompressedR8G8B8A8);
        pixels.Clear();
        for (var row = Math.Max(0, -part.Y); row < part.Height && part.Y + row < height; row++)
        {
            // The window's rows come with the upper one first.
            var from = source is null ? height - 1 - part.Y - row : part.Y + row;
            for (var column = Math.Max(0, -part.X); column < part.Width && part.X + column < width; column++)
                CopyStraight(all + (from * width + part.X + column) * 4, pixels[((row * part.Width + column) * 4)..]);
        }
        Raylib.MemFree(all);
    }

    private static void CopyStraight(byte* from, Span<byte> to)
    {
        var alpha = from[3];
        to[3] = alpha;
        if (alpha == 0) return;
        for (var i = 0; i < 3; i++) to[i] = alpha == 255 ? from[i] : (byte)Math.Min(255, from[i] * 255 / alpha);
    }
}
