using Engine;

namespace Zelvora.Persistence;

/// <summary>Files that ship with the game and are opened as files.</summary>
public static class AssetUtils
{
    /// <summary>Copies a shipped file; the destination is replaced only when the whole copy succeeded.</summary>
    public static bool CopyPackagedFile(string relativePath, string destinationPath)
    {
        var source = Path.Combine(Host.Settings.PackagedFolder, relativePath);
        try
        {
            if (!File.Exists(source)) return false;
            SafeFile.Write(destinationPath, File.ReadAllBytes(source));
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    /// <summary>Nothing is packed on a computer.</summary>
    public static void UnpackPackagedFile() { }
}
