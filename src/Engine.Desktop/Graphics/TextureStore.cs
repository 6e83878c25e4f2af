using System.Buffers;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Textures and the frame buffers of those that cameras draw into. Handles are the graphics library's own numbers.</summary>
internal sealed unsafe class TextureStore
{
    private const int StripBytes = 1 << 18, FirstFrames = 45;

    private readonly bool _isSmooth;
    private readonly ProcessorDrawing _processor;
    private readonly Dictionary<int, uint> _frameBuffers = [];

    /// <summary>Uploaded in half their width and height, which saves three quarters of the memory, until the window grows.</summary>
    private readonly Dictionary<int, WeakReference<Texture>> _halved = [];

    /// <summary>Made since the last frame began.</summary>
    private readonly List<WeakReference<Texture>> _new = [];

    /// <summary>
    /// Made in a game's first moments. Making smaller copies takes a main processor long the first time, so these get theirs later, one a frame.
    /// </summary>
    private readonly List<(uint Id, int Width, int Height)> _withoutCopies = [];
    private int _frames = FirstFrames;

    /// <summary>Memory has run out once, so each new texture is asked about at once.</summary>
    private bool _isShort;

    /// <summary>For one that was made since the last frame began.</summary>
    private bool _hasRunOut;

    /// <param name="isSmooth">Surfaces stay sharp where they are seen from the side.</param>
    /// <param name="processor">Where it draws, small screens get atlases in half their size, which is a little softer where pieces are drawn enlarged.</param>
    public TextureStore(bool isSmooth, ProcessorDrawing processor)
    {
        (_isSmooth, _processor) = (isSmooth, processor);
        White = Plain(0xFFFFFFFF);
        Clear = Plain(0);
    }

    public uint White { get; }

    public uint Clear { get; }

    private static uint Plain(uint pixel) => Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);

    public int Create(Texture texture)
    {
        if (texture.IsTarget) return CreateTarget(texture);
        var (width, height) = (texture.Width, texture.Height);
        var isHalved = _processor.IsInUse && texture.IsFine && IsScreenSmall && width % 2 == 0;
        if (isHalved) (width, height) = (width / 2, (height + 1) / 2);
        var id = _isShort ? LoadCarefully(width, height) : Load(width, height);
        _new.Add(new WeakReference<Texture>(texture));
        try
        {
            Fill(id, texture, isHalved);
        }
        catch
        {
            Rlgl.UnloadTexture(id);
            throw;
        }
        SetFilter(id, texture, width, height);
        if (isHalved) _halved[(int)id] = new WeakReference<Texture>(texture);
        return (int)id;
    }

    private static uint Load(int width, int height) => Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);

    /// <exception cref="OutOfMemoryException">The device has none left for it.</exception>
    private uint LoadCarefully(int width, int height)
    {
        // What went wrong before concerns others.
        _hasRunOut |= GraphicsErrors.MemoryRanOut;
        var id = Load(width, height);
        if (id != 0 && !GraphicsErrors.MemoryRanOut) return id;
        Rlgl.UnloadTexture(id);
        throw new OutOfMemoryException($"There is no room for a texture of {width} x {height}");
    }

    /// <summary>
    /// Before each frame. An answer takes until the device has done all its work, so pictures from files, of which a scene opens dozens,
    /// are asked about together. Where there was no room for one, all of them are made anew, each with care.
    /// </summary>
    public void CheckMemory()
    {
        if (_new.Count == 0) return;
        if (!_isShort && (_hasRunOut || GraphicsErrors.MemoryRanOut))
        {
            _isShort = true;
            foreach (var entry in _new)
                if (entry.TryGetTarget(out var texture)) texture.Release();
        }
        _hasRunOut = false;
        _new.Clear();
    }

    /// <summary>Strip by strip: a second copy of a whole atlas would stay in the pool for long.</summary>
    private static void Fill(uint id, Texture texture, bool isHalved)
    {
        var pixels = texture.PixelsToUpload;
        var rowBytes = texture.Width * 4;
        // An even number, for halving.
        var rows = Math.Max(2, StripBytes / rowBytes & ~1);
        var strip = ArrayPool<byte>.Shared.Rent(rows * rowBytes);
        fixed (byte* data = strip)
        {
            for (var y = 0; y < texture.Height; y += rows)
            {
                var count = Math.Min(rows, texture.Height - y);
                TexturePixels.Premultiply(pixels.AsSpan(y * rowBytes, count * rowBytes), strip);
                var (top, width) = (y, texture.Width);
                // The last row of an odd number has no neighbour.
                if (isHalved && count % 2 == 1) strip.AsSpan((count - 1) * rowBytes, rowBytes).CopyTo(strip.AsSpan(count++ * rowBytes));
                if (isHalved) TexturePixels.Halve(strip, width /= 2, count /= 2);
                if (isHalved) top /= 2;
                Rlgl.UpdateTexture(id, 0, top, width, count, PixelFormat.UncompressedR8G8B8A8, data);
            }
        }
        ArrayPool<byte>.Shared.Return(strip);
    }

    /// <summary>No pixel of it shows less than half a unit of the interface's layout.</summary>
    private static bool IsScreenSmall => Raylib.GetRenderHeight() <= InterfaceSpace.Height * 1.05f;

    /// <summary>Before each frame: in a window that has grown, halved textures are made anew at their next use.</summary>
    public void FollowScreen()
    {
        if (_halved.Count == 0 || IsScreenSmall) return;
        var halved = _halved.Values.ToList();
        _halved.Clear();
        foreach (var entry in halved)
            if (entry.TryGetTarget(out var texture)) texture.Release();
    }

    private int CreateTarget(Texture texture)
    {
        // What is fitted gets its memory there: to get it twice takes a main processor longer than to draw.
        var (width, height) = _processor.FitsTargets ? (1, 1) : (texture.Width, texture.Height);
        var id = LoadCarefully(width, height);
        _processor.FitColors(id, texture.Width, texture.Height);
        SetFilter(id, texture, texture.Width, texture.Height);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        var depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        _processor.FitDepth(frame, depth, texture.Width, texture.Height);
        _frameBuffers[(int)id] = frame;
        if (!GraphicsErrors.MemoryRanOut) return (int)id;
        Free((int)id);
        throw new OutOfMemoryException($"There is no room to draw {texture.Width} x {texture.Height}");
    }

    private void SetFilter(uint id, Texture texture, int width, int height)
    {
        var wrap = texture.IsRepeating ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        if (!texture.HasMipmaps || texture.IsTarget) return;
        // Pictures of the interface stay sharp: only from half their size on they are drawn from the smaller copy.
        if (_processor.IsInUse && !texture.IsRepeating) Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, -50);
        if (_frames < FirstFrames) _withoutCopies.Add((id, width, height));
        else MakeSmaller(id, width, height);
    }

    /// <summary>For the first picture of a game that is opening. Whatever is made in the next moments is hurried, too.</summary>
    public int CreateEarly(Texture texture)
    {
        _frames = 0;
        return Create(texture);
    }

    /// <summary>Before each frame.</summary>
    public void MakeCopies()
    {
        if (_frames++ < FirstFrames || _withoutCopies.Count == 0) return;
        var (id, width, height) = _withoutCopies[0];
        _withoutCopies.RemoveAt(0);
        MakeSmaller(id, width, height);
    }

    private void MakeSmaller(uint id, int width, int height)
    {
        int levels;
        Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
        // Between two of the smaller copies a main processor would work twice for a difference that hardly shows.
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, _processor.IsInUse ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        if (_isSmooth) Rlgl.TextureParameters(id, Rlgl.TEXTURE_FILTER_ANISOTROPIC, 4);
    }

    public void Update(Texture texture, int x, int y, int width, int height)
    {
        if (_halved.ContainsKey(texture.Handle))
        {
            texture.IsFine = false;
            texture.Release();
            return;
        }
        var part = ArrayPool<byte>.Shared.Rent(width * height * 4);
        for (var row = 0; row < height; row++)
            TexturePixels.Premultiply(texture.Pixels.AsSpan(((y + row) * texture.Width + x) * 4, width * 4), part.AsSpan(row * width * 4));
        fixed (byte* data = part) Rlgl.UpdateTexture((uint)texture.Handle, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        ArrayPool<byte>.Shared.Return(part);
        if (texture.HasMipmaps) MakeSmaller((uint)texture.Handle, texture.Width, texture.Height);
    }

    public void Free(int handle)
    {
        if (_frameBuffers.Remove(handle, out var frame)) Rlgl.UnloadFramebuffer(frame);
        _halved.Remove(handle);
        _withoutCopies.RemoveAll(t => t.Id == handle);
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

    /// <summary>Colours and depth of a picture that stands upside down, as windows do in memory: so their rows are only copied.</summary>
    public void CopyToWindow(Texture from, PixelRect to)
    {
        const int colours = 0x4000, depth = 0x100, stencil = 0x400;
        CopyToWindow(_frameBuffers[from.Handle], 0, to, colours | depth | stencil);
    }

    /// <summary>Only the colours of such a picture, from its first row on as many as fit.</summary>
    public static void CopyToWindow(uint frame, int first, PixelRect to, int parts = 0x4000)
    {
        const uint readFrom = 0x8CA8, drawTo = 0x8CA9;
        Rlgl.BindFramebuffer(readFrom, frame);
        Rlgl.BindFramebuffer(drawTo, 0);
        CopyFrame(0, first + to.Height, to.Width, first, to.X, to.Y, to.X + to.Width, to.Y + to.Height, parts);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The binding's own function lacks the last parameter.</summary>
    [DllImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static extern void CopyFrame(int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, int parts);

    public static void Read(Texture? source, PixelRect part, Span<byte> pixels)
    {
        var (width, height) = source is null ? (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : (source.Width, source.Height);
        var all = source is null
            ? Rlgl.ReadScreenPixels(width, height)
            : (byte*)Rlgl.ReadTexturePixels((uint)source.Handle, width, height, PixelFormat.UncompressedR8G8B8A8);
        if (all == null) throw new OutOfMemoryException($"There is no room for a picture of {width} x {height}");
        pixels.Clear();
        for (var row = Math.Max(0, -part.Y); row < part.Height && part.Y + row < height; row++)
        {
            // The window's rows come with the upper one first.
            var from = source is null ? height - 1 - part.Y - row : part.Y + row;
            for (var column = Math.Max(0, -part.X); column < part.Width && part.X + column < width; column++)
                TexturePixels.CopyStraight(new(all + (from * width + part.X + column) * 4, 4), pixels[((row * part.Width + column) * 4)..]);
        }
        Raylib.MemFree(all);
    }
}
