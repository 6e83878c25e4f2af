namespace Zelvora.Platform;

/// <summary>For packed files; nothing is packed yet, so nothing is done.</summary>
public static class ZipUtil
{
    public static void Unzip(string zipFilePath, string location) { }

    public static void Zip(string zipFileName, params string[] files) { }

    public static string[]? ZipDirectoryContents(string zipFileName, string directoryPath) => null;
}
