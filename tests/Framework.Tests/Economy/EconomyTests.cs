using Engine;
using Zelvora.Economy;

namespace Zelvora.Tests;

/// <summary>A fixture with a game in a folder of its own.</summary>
public abstract class EconomyTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("economy-");
    private readonly HeadlessHost _host = new();

    private protected EconomyTests() => Game = new EconomyGame(_folder.FullName);

    private protected EconomyGame Game { get; private set; }

    public void Dispose()
    {
        Game.Dispose();
        _host.Dispose();
        _folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <param name="newVersion">Of the shipped content; 0 leaves it.</param>
    private protected void Restart(int newVersion = 0)
    {
        _host.Frames(1);
        Game.Dispose();
        if (newVersion > 0) EconomyGame.Ship(_folder.FullName, newVersion);
        Game = new EconomyGame(_folder.FullName);
    }

    /// <summary>"soft 10, veil 1": balances, then what is owned, without what is 0.</summary>
    private protected string Owned()
    {
        var currencies = Game.Get<CurrencyStateModel>().GetState().currencies.Select(balance => (balance.key, balance.value));
        var items = Game.Get<InventoryStateModel>().GetState().items.Select(item => (item.itemConfigId + (item.inUse ? "*" : ""), item.quantity));
        return string.Join(", ", currencies.Concat(items).Where(entry => entry.Item2 != 0).Select(entry => $"{entry.Item1} {entry.Item2}"));
    }
}
