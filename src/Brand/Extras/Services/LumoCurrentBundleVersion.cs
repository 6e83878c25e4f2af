namespace Lumora.App;

public static class LumoCurrentBundleVersion
{
    /// <summary>Of the framework that the game is built on, not of the game.</summary>
    public static string version { get; } = "1.0.2";
}
