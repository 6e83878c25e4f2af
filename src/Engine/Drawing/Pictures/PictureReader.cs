using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Decodes the pixels of a picture when they are asked for; large ones begin at once on another thread, so that a screen full of them is ready together.</summary>
internal sealed class PictureReader
{
    private const int LargePixels = 1 << 17;

    private static readonly ConcurrentQueue<(WeakReference<Texture> Texture, PictureReader Reader)> DecodedAhead = new();

    private readonly Func<byte[]> _file;
    private Task<byte[]>? _ahead;

    private PictureReader(Func<byte[]> file) => _file = file;

    public static Texture Open(int width, int height, Func<byte[]> file, bool isRepeating)
    {
        var reader = new PictureReader(file);
        var texture = new Texture(width, height, reader.Read) { HasMipmaps = true, IsRepeating = isRepeating };
        if (width * height < LargePixels || Host.Platform is { Graphics.ShowsPixels: false }) return texture;
        reader._ahead = Task.Run(reader.Decode);
        DecodedAhead.Enqueue((new WeakReference<Texture>(texture), reader));
        return texture;
    }

    /// <summary>
    /// A scene also opens pictures that it shows later or never, and they would hold their pixels until then. Atlases go to the device
    /// now, where small screens keep a quarter of most; of others the pixels are let go. False when none is left.
    /// </summary>
    public static bool SettleNext()
    {
        while (DecodedAhead.TryDequeue(out var next))
        {
            if (next.Reader._ahead is null) continue;
            if (next.Texture.TryGetTarget(out var texture) && texture.IsAtlas) _ = texture.Handle;
            next.Reader._ahead = null;
            return true;
        }
        return false;
    }

    private byte[] Read() => Interlocked.Exchange(ref _ahead, null)?.GetAwaiter().GetResult() ?? Decode();

    private byte[] Decode() => PictureFile.Decode(_file()).Pixels;
}
