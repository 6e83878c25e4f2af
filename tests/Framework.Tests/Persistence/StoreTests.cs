using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>A player's store in a folder of its own, and disks, steps and other programs that behave again afterwards.</summary>
public abstract class StoreTests : IDisposable
{
    protected HeadlessHost Player { get; } = new();

    private protected StoreFolder Folder { get; } = new();

    /// <summary>Of the shipped content that the game has.</summary>
    protected static int Version(GameDB store) => int.Parse(store.LoadConfig<GeneralParameterConfigData>()[0].value);

    public void Dispose()
    {
        StoreFile.Opened = null;
        StoreSteps.Before = null;
        Folder.Dispose();
        Player.Dispose();
    }
}
