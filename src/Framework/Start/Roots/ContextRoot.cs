using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>
/// The application module that makes both injection contexts and, at the end of that frame, sends the start signal whose
/// commands bring the game up.
/// </summary>
public sealed class ContextRoot : Module, IContextRoot
{
    static ContextRoot() => Host.OnReset(static () => IContextRoot.Current = null);

    public ContextRoot() => loadingStage = 1;

    /// <inheritdoc cref="IContextRoot.Current"/>
    public static ContextRoot? Current => (ContextRoot?)IContextRoot.Current;

    public MainContext MainContext { get; private set; } = null!;

    public GameRoot GameRoot { get; private set; } = null!;

    Context? IContextRoot.Find(GameView.ViewType viewType) => viewType == GameView.ViewType.MainView ? MainContext : Living(GameRoot)?.Context;

    protected override IEnumerator ModuleInitializer()
    {
        yield break;
    }

    public override void StartModule()
    {
        CoreLogger.LogDebug(nameof(ContextRoot), "StartModule");
        MainContext = new MainContext();
        IContextRoot.Current = this;
        GameRoot = new SceneObject("GameRoot").Add<GameRoot>();
        GameRoot.Init(MainContext, Object);
        StartRoutine(SendStart());
    }

    private IEnumerator SendStart()
    {
        yield return EndOfFrame.Wait;
        MainContext.SendStartSignal();
    }

    public override void OnDestroyed()
    {
        MainContext?.SendOnDestroyedSignal();
    }
}
