/*
 * Gives derived tests a running application that talks to a loopback server and keeps its data in
 * a temporary store folder. A test calls Start first, which writes the connection settings,
 * creates the host and loads the start scene. After that the helpers advance frames until a
 * condition holds or a promise has been answered. Folder and server exist from construction on,
 * but the host only from Start.
 */
using System.Collections.Immutable;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>A fixture with the whole application, its store and a game server.</summary>
public abstract class ServedTests : IDisposable
{
    private protected readonly StoreFolder _folder = new();
    private protected readonly LoopbackServer _server = new();
    /// <summary>
    /// Null until Start has run, which is why Dispose allows for its absence and why the waiting
    /// helpers need Start first.
    /// </summary>
    private protected HeadlessHost _host = null!;

    /// <summary>
    /// The host goes first because it works with the server and with the files in the folder.
    /// </summary>
    public void Dispose()
    {
        _host?.Dispose();
        _server.Dispose();
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// False, not an exception, as long as no application exists.
    /// </summary>
    private protected static bool Started => GameApplication.Instance?.ContextServicesInitDone == true;

    /// <summary>Without the token of the sample server.</summary>
    private protected ImmutableList<string> Asked => _server.Asked.ConvertAll(static asked => asked.Replace(" sample", "", StringComparison.Ordinal));

    private protected static T Get<T>() where T : class => ContextRoot.Current!.MainContext.InjectionBinder.GetInstance<T>();

    /// <summary>Game time runs ahead of the answers, which take their time on the wire.</summary>
    private protected bool UntilServed(Func<bool> test)
    {
        for (var i = 0; i < 3000 && !test(); i++)
        {
            _host.Frames(1);
            Thread.Sleep(1);
        }
        return test();
    }

    /// <summary>
    /// Returns the answer of a promise that must succeed. The message of a rejection is compared
    /// with the empty string, so a failing test shows the reason. An answer of null is passed on as
    /// null.
    /// </summary>
    private protected T Settles<T>(Promise<T> promise)
    {
        var error = "";
        T? answer = default;
        promise.Then(value => answer = value).Catch(message => error = message);
        Assert.True(UntilServed(() => promise.IsDone));
        Assert.Equal("", error);
        return answer!;
    }

    /// <summary>The reason.</summary>
    private protected string Fails<T>(Promise<T> promise)
    {
        var error = "";
        promise.Catch(message => error = message);
        Assert.True(UntilServed(() => promise.IsDone));
        // A promise is done when it is rejected as well, so only this tells failure from success.
        Assert.False(promise.IsResolved);
        return error;
    }

    /// <summary>
    /// Without an address the settings point to this fixture's own server. The method returns
    /// before the application is ready, so a test waits for Started or for something later.
    /// </summary>
    private protected void Start(string syncType, string? address = null, bool withHandshake = false, bool isAuthoring = false)
    {
        // The settings file is written before the host is created with this folder as its
        // resources.
        var resources = Path.Combine(_folder.Data, "resources");
        Directory.CreateDirectory(Path.Combine(resources, "Framework", "Config"));
        File.WriteAllText(Path.Combine(resources, "Framework", "Config", "connection.json"),
            $$"""{"server": "{{address ?? _server.Address}}", "syncType": "{{syncType}}"}""");
        _host = new HeadlessHost(new HostSettings
        {
            DataFolder = _folder.Data,
            PackagedFolder = _folder.Packaged,
            ResourcesFolder = resources,
            IsAuthoring = isAuthoring,
        });
        FrameworkTemplates.Register();
        if (withHandshake)
        {
            // A local recipe that copies the framework's application and adds a connector. The
            // inner load happens when the recipe is used, by which time the framework's templates
            // are registered.
            Recipes.Register("LocalFramework/Zelvora_Application", () =>
            {
                var application = SceneObject.Instantiate(Resources.Load<SceneObject>("Framework/Zelvora_Application")!);
                application.Add<GameConnector>();
                return application;
            });
        }
        SceneHost.Register("Start", () => new SceneObject("Start").Add<GameInitializer>().openingScene = "Opening");
        SceneHost.Register("Opening", () => _ = new SceneObject("Opening"));
        SceneHost.Load("Start");
    }
}
