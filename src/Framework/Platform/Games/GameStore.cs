namespace Zelvora.Platform;

/// <summary>Which rows of the tables of achievements and leaderboards hold on this device.</summary>
internal static class GameStore
{
    private static readonly string Type = OperatingSystem.IsAndroid() ? "google" : "ios";

    public static bool IsHere(string store) => store == Type || store == "all";
}
