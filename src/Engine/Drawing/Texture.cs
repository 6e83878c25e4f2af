using System.Numerics;

namespace Engine;

/// <summary>
/// A picture on the graphics processor with its pixels kept readable: 32-bit straight alpha, row 0 at the bottom. Change
/// <see cref="Pixels"/> and call <see cref="Upload()"/>; the device premultiplies alpha on the way.
/// </summary>
public sealed class Texture : Resource
{
    private readonly Func<byte[]>? _read;
    private byte[]? _pixels;
    private int _handle;
    private IGraphicsDevice? _device;

    public Texture(int width, int height, byte[]? pixels = null) => (Width, Height, _pixels) = (width, height, pixels);

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="read">Decodes the pixels when they are needed, so that a picture that is only shown isn't kept twice.</param>
    public Texture(int width, int height, Func<byte[]> read) => (Width, Height, _read) = (width, height, read);

    ~Texture()
    {
        if (_handle == 0) return;
        var (device, handle) = (_device!, _handle);
        GC.RemoveMemoryPressure(Width * Height * 4L);
        MainThread.Post(() => Free(device, handle));
    }

    public int Width { get; }

    public int Height { get; }

    public Vector2 Size => new(Width, Height);

    public byte[] Pixels => _pixels ??= _read?.Invoke() ?? new byte[Width * Height * 4];

    public bool IsRepeating { get; init; }

    /// <summary>Smaller copies for what is drawn smaller than it is; for pictures that rarely change.</summary>
    public bool HasMipmaps { get; init; }

    /// <summary>Holds pictures of the interface.</summary>
    public bool IsAtlas { get; set; }

    /// <summary>An atlas with two pixels for each unit of the layout: small screens need only half its width and height.</summary>
    public bool IsFine { get; set; }

    /// <summary>Cameras can draw into it; it then has depth, too. Call <see cref="ReadBack"/> before looking at its pixels.</summary>
    public bool IsTarget { get; init; }

    /// <summary>Of textures that cameras draw into: with soft edges, at four times the work. For pictures that stay.</summary>
    public bool IsSmooth { get; init; }

    /// <summary>Grows whenever the picture changes.</summary>
    public int Version { get; private set; }

    /// <summary>After a camera has drawn into it.</summary>
    internal void MarkChanged() => Version++;

    /// <summary>The device's number of this texture; made at first use, on the main thread.</summary>
    public int Handle
    {
        get
        {
            var device = Host.Platform.Graphics;
            ShownIn = Time.FrameCount;
            if (_handle != 0 && _device == device) return _handle;
            var handle = TextureMemory.Create(this, device);
            // Only now: there may have been no room.
            if (_handle == 0) GC.AddMemoryPressure(Width * Height * 4L);
            (_device, _handle) = (device, handle);
            return handle;
        }
    }

    /// <summary>The last frame in which it was drawn.</summary>
    internal long ShownIn { get; private set; }

    internal bool IsFromFile => _read is not null && _pixels is null;

    internal bool IsOnDevice => _handle != 0;

    /// <summary>The pixels for the way to the device; those of a file are let go afterwards.</summary>
    public byte[] PixelsToUpload
    {
        get
        {
            try
            {
                return _pixels ?? _read?.Invoke() ?? Pixels;
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                Log.Error($"The picture {Name} can't be read: {e.Message}");
                return new byte[Width * Height * 4];
            }
        }
    }

    /// <summary>With pixels of its own, for changes.</summary>
    public Texture Copy() => new(Width, Height, [.. PixelsToUpload]) { IsRepeating = IsRepeating };

    public void Upload() => Upload(0, 0, Width, Height);

    /// <summary>Hands over a part only, after a few pixels changed.</summary>
    public void Upload(int x, int y, int partWidth, int partHeight)
    {
        MarkChanged();
        if (_handle != 0 && _device == Host.Platform.Graphics) _device.UpdateTexture(this, x, y, partWidth, partHeight);
    }

    /// <summary>Fills <see cref="Pixels"/> with what cameras have drawn into this texture.</summary>
    public void ReadBack() => Host.Platform.Graphics.ReadPixels(this, new PixelRect(0, 0, Width, Height), Pixels);

    /// <summary>A part of the finished picture in the window. Wait for the end of the frame first.</summary>
    public static Texture OfScreen(PixelRect part)
    {
        var picture = new Texture(part.Width, part.Height);
        Host.Platform.Graphics.ReadPixels(null, part, picture.Pixels);
        return picture;
    }

    /// <summary>Frees the memory on the graphics processor; a later use makes it anew.</summary>
    public void Release()
    {
        if (_handle == 0) return;
        Free(_device!, _handle);
        GC.RemoveMemoryPressure(Width * Height * 4L);
        _handle = 0;
    }

    /// <summary>Frees the memory of all pictures from files that haven't been shown for long, for moments in which nobody waits for one.</summary>
    public static void ReleaseHidden()
    {
        // It comes again when the camera rests.
        StillPicture.Reset();
        TextureMemory.ReleaseHidden();
    }

    private static void Free(IGraphicsDevice device, int handle)
    {
        if (device == Host.Platform.Graphics) device.FreeTexture(handle);
    }
}
