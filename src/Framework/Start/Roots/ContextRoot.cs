using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>
/// The application module that makes both injection contexts and, at the end of that frame, sends the start signal whose
/// commands bring the game up.
/// </summary>
public sealed class ContextRoot : Module
{
    private static ContextRoot? _current;

    static ContextRoot() => Host.OnReset(static () => _current = null);

    public ContextRoot() => loadingStage = 1;

    /// <summary>Of the running application; none before its modules have started.</summary>
    public static ContextRoot? Current => Living(_current);

    public MainContext MainContext { get; private set; } = null!;

    public GameRoot GameRoot { get; private set; } = null!;

    protected override IEnumerator ModuleInitializer()
    {
        yield break;
    }

    public override void StartModule()
    {
        CoreLogger.LogDebug(nameof(ContextRoot), "StartModule");
        MainContext = new MainContext();
        _current = this;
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
