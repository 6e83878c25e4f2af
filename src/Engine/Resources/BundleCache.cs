using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// Bundles that came from elsewhere, each in a file of the cache with a name of ours, whatever its address says. To be called where a disk
/// may be waited for, as in <see cref="FileWork"/>.
/// </summary>
public static class BundleCache
{
    private static string Folder => Path.Combine(Host.Settings.CacheFolder, "downloads");

    /// <summary>None when it isn't there, or is damaged and so must be fetched anew.</summary>
    public static ResourceBundle? Open(string address)
    {
        var file = FileOf(address);
        if (!File.Exists(file)) return null;
        try
        {
            return ResourceBundle.Open(file);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Stores what was fetched, and opens it.</summary>
    /// <exception cref="InvalidDataException">It is no bundle, and isn't kept.</exception>
    public static ResourceBundle Keep(string address, byte[] package)
    {
        var file = FileOf(address);
        // The same content keeps its file, which needn't be unpacked again.
        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(package)) SafeFile.Write(file, package);
        try
        {
            return ResourceBundle.Open(file);
        }
        catch (InvalidDataException)
        {
            File.Delete(file);
            throw;
        }
    }

    /// <summary>What was unpacked stays: open bundles still read from it.</summary>
    public static void Clear()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    private static string FileOf(string address) => Path.Combine(Folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address))));
}
