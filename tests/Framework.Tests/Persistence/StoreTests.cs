using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>A player's store in a folder of its own, and disks, steps and other programs that behave again afterwards.</summary>
public abstract class StoreTests : IDisposable
{
    protected HeadlessHost Player { get; } = new();

    private protected StoreFolder Folder { get; } = new();

    public void Dispose()
    {
        StoreFile.Opened = null;
        StoreSteps.Before = null;
        Folder.Dispose();
        Player.Dispose();
    }
}
