using System.Collections;
using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>Saves and loads pictures while the game goes on.</summary>
internal static class PhotographFile
{
    /// <summary>Large pictures are decoded on another thread, which needs no longer than this.</summary>
    private const int DecodingFrames = 3;

    /// <summary>Among those of weddings; another thread writes it.</summary>
    /// <returns>The file's name.</returns>
    public static string Save(Texture photograph)
    {
        if (photograph.IsTarget) photograph.ReadBack();
        var (width, height, pixels) = (photograph.Width, photograph.Height, photograph.Pixels);
        var name = WeddingFiles.NewName(WeddingFiles.Photographs, ".jpg");
        var path = WeddingFiles.PathOf(WeddingFiles.Photographs, name);
        FileWork.DoUnwatched("A photograph can't be stored", () => SafeFile.Write(path, JpegWriter.Encode(width, height, pixels)));
        return name;
    }

    /// <summary>Ends without a call when there is no picture; the log tells why.</summary>
    /// <param name="address">Of a PNG or JPEG file.</param>
    /// <param name="done">Gets a texture of its own.</param>
    public static IEnumerator Load(string address, Action<Texture> done)
    {
        if (address.Length == 0) yield break;
        var request = new WebRequest(address);
        yield return request;
        if (request.Error is { } error)
        {
            Log.Warning($"The picture {address} is missing: {error}");
            yield break;
        }
        if (Open(request.Bytes, address) is not { } picture) yield break;
        for (var i = 0; i < DecodingFrames; i++) yield return null;
        done(picture);
    }

    /// <summary>Half a photograph is none: a JPEG and a PNG picture each have their own last bytes.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> file) => file.EndsWith<byte>([0xFF, 0xD9]) || file.EndsWith<byte>([0xAE, 0x42, 0x60, 0x82]);

    private static Texture? Open(byte[] bytes, string address)
    {
        try
        {
            if (!IsWhole(bytes)) throw new InvalidDataException("Its end is missing");
            return PictureFile.Open(bytes);
        }
        catch (InvalidDataException e)
        {
            Log.Warning($"The picture {address} can't be shown: {e.Message}");
            return null;
        }
    }
}
