using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class StoreStartTests : IDisposable
{
    private readonly StoreFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_start_waits_for_a_locked_save_with_a_picture_and_goes_on_with_it(bool beginsEarly)
    {
        _folder.Look(store => store.UpdateState("first", """{"value": 7}"""));
        using var host = new HeadlessHost(new HostSettings { DataFolder = _folder.Data, PackagedFolder = _folder.Packaged });
        Recipes.Register("Framework/SaveOutOfReach", static () => new SceneObject("Picture"));
        var application = new SceneObject("Application").Add<GameApplication>();
        var store = application.Object.Add<GameDbInitializer>();
        var initializer = store.GetInitializer(application.ModuleContainer);
        using (var other = new StoreFile(_folder.Live).ConnectDB())
        {
            other.Execute("BEGIN EXCLUSIVE");
            if (beginsEarly) GameDB.InitEarly(_folder.Data, _folder.Packaged);
            initializer.Start();
            host.Seconds(1);
            Assert.Null(SceneObject.Find("Picture"));
            Assert.True(SpinWait.SpinUntil(() => Frame(host) && SceneObject.Find("Picture") is not null, 10_000));
            Assert.Equal(TaskState.Started, initializer.State);
        }
        Assert.True(SpinWait.SpinUntil(() => Frame(host) && initializer.State == TaskState.Done, 10_000));
        host.Frames(2);
        Assert.Null(SceneObject.Find("Picture"));
        Assert.Equal(7, store.GameDB.LoadState<First>()!.value);
    }

    /// <summary>The tries to open take real time.</summary>
    private static bool Frame(HeadlessHost host)
    {
        host.Frames(1);
        Thread.Sleep(1);
        return true;
    }
}
