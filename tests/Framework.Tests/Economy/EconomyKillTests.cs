/*
 * Kills a second process while it buys, collects and plays, then reopens its folder and checks
 * that what was saved fits together. A first game fills the purse and is disposed before any
 * process starts. Each round then continues on the same folder, so the balances and the score grow
 * from kill to kill.
 */
using Zelvora.Economy;

namespace Zelvora.Tests;

public sealed class EconomyKillTests
{
    private const int Purse = 1_000_000_000;

    /// <summary>CONFETTI_KILLS asks for more of them.</summary>
    private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("CONFETTI_KILLS") ?? "8");

    [Fact]
    public void Killed_at_any_moment_price_and_goods_gift_and_history_match_and_results_agree()
    {
        var folder = Directory.CreateTempSubdirectory("economy-kills-");
        using (var game = new EconomyGame(folder.FullName)) game.Earn("soft", Purse);
        var random = new Random(5);
        var rounds = 0;
        for (var i = 0; i < Kills; i++)
        {
            using var player = EconomyProcess.Start(folder.FullName);
            // Lines that are no number are skipped. The first number means that a round was
            // flushed, and a null line ends the wait if the process stops by itself.
            while (player.StandardOutput.ReadLine() is { } line && !int.TryParse(line, out _)) { }
            Thread.Sleep(random.Next(20));
            player.Kill();
            player.WaitForExit();
            using var game = new EconomyGame(folder.FullName);
            var (currencies, inventory, progress) = (game.Get<CurrencyStateModel>(), game.Get<InventoryStateModel>(), game.Get<ProgressStateModel>());
            // Each pack of 35 has a veil, a gift and 50 in hard currency; a veil alone costs 30.
            var packs = inventory.GetQuantity("gift");
            Assert.Equal(packs * 50, currencies.GetCurrencyAmount(CurrenciesType.hard));
            // With 3 packs and 5 veils, 3 * 35 + 2 * 30 = 165 must be missing from the purse.
            Assert.Equal(Purse - packs * 35 - (inventory.GetQuantity("veil") - packs) * 30, currencies.GetCurrencyAmount(CurrenciesType.soft));
            // A series is remembered for one round at most.
            var coins = currencies.GetCurrencyAmount("coin");
            // With 7 gifts in the series, 7 coins leave a history of 7 and the 8th coin starts
            // again at 1.
            Assert.Equal((coins - 1) % GiftTables.Coins + 1, game.Get<RewardStateModel>().GetRewardHistory("coins").Count);
            var score = progress.GetTopScore();
            Assert.Equal((score, score, score), (progress.GetXp(), game.Get<LevelStateModel>().GetLevel("1").score, game.Get<MatchStateModel>().GetScore()));
            // The process goes on from the top score plus one, so each kill must leave a higher
            // score than the last.
            Assert.True(score > rounds, "nothing was kept");
            rounds = score;
        }
        folder.Delete(recursive: true);
    }
}
