namespace Zelvora.Platform;

/// <summary>Which rows of the tables of achievements and leaderboards hold on this device.</summary>
internal static class GameStore
{
    public static string GetStoreType() => OperatingSystem.IsAndroid() ? "google" : "ios";

    public static bool IsHere(string store) => store == "all" || store == GetStoreType();
}
