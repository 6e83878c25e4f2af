using System.Diagnostics;
using Engine;
using Zelvora.Economy;

namespace Zelvora.Tests;

/// <summary>This test program started once more, as a game that buys and plays until it gets killed.</summary>
internal static class EconomyProcess
{
    private const string Order = "ECONOMY_TEST_FOLDER";

    /// <summary>It writes a line for each round that has surely reached the disk.</summary>
    public static Process Start(string folder) =>
        Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [typeof(EconomyProcess).Assembly.Location])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { [Order] = folder, ["DOTNET_TieredPGO"] = "0" },
        })!;

    /// <returns>False in the process that runs the tests.</returns>
    public static bool Run()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } folder) return false;
        using var host = new HeadlessHost();
        Log.Least = LogLevel.Error;
        using var game = new EconomyGame(folder);
        var (store, match) = (game.Get<IStoreManager>(), game.Get<MatchStateModel>());
        match.SyncDataOnMatchEnd = false;
        for (var round = game.Get<ProgressStateModel>().GetTopScore() + 1; ; round++)
        {
            store.BuyItem("veil", CurrencyType.AutoDetect);
            store.BuyItemGroup("party");
            game.Get<RewardService>().CollectReward("coins");
            host.Frames(1);
            match.StartMatchInLevel("1");
            match.SetScore(round);
            match.IncreaseXp(1);
            match.EndMatch(MatchStatus.Won);
            if (round % 3 != 0) continue;
            host.Frames(1);
            game.Flush();
            Console.WriteLine(round);
        }
    }
}
