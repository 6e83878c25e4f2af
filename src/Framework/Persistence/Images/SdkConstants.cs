namespace Zelvora.Persistence;

public static class SdkConstants
{
    /// <summary>Where the game's pictures lie outside of it, without a slash at the end; a deployment fills it in.</summary>
    public static string StorageServer { get; set; } = "";
}
