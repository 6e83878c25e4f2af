using System.Numerics;

namespace Engine;

/// <summary>
/// A picture on the graphics processor with its pixels kept readable: 32-bit straight alpha, row 0 at the bottom. Change
/// <see cref="Pixels"/> and call <see cref="Upload()"/>; the device premultiplies alpha on the way.
/// </summary>
public sealed class Texture(int width, int height, byte[]? pixels = null) : Resource
{
    private int _handle;

    public int Width => width;

    public int Height => height;

    public byte[] Pixels { get; private set; } = pixels ?? new byte[width * height * 4];

    public bool IsRepeating { get; init; }

    /// <summary>The device's number of this texture; made at first use, on the main thread.</summary>
    public int Handle => _handle != 0 ? _handle : _handle = Host.Platform.Graphics.CreateTexture(this);

    public void Upload() => Upload(0, 0, width, height);

    /// <summary>Hands over a part only, after a few pixels changed.</summary>
    public void Upload(int x, int y, int partWidth, int partHeight)
    {
        if (_handle != 0) Host.Platform.Graphics.UpdateTexture(this, x, y, partWidth, partHeight);
    }

    /// <summary>Frees the memory on the graphics processor; a later use makes it anew.</summary>
    public void Release()
    {
        if (_handle == 0) return;
        Host.Platform.Graphics.FreeTexture(_handle);
        _handle = 0;
    }

    public Vector2 Size => new(width, height);
}
