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
    public ContextRoot() => loadingStage = 1;

    /// <summary>Of the running application; none before its modules have started.</summary>
    public static ContextRoot? Current => Living(GameApplication.Instance)?.ModuleContainer.Get<ContextRoot>() is { MainContext: not null } root ? root : null;

    public MainContext MainContext { get; private set; } = null!;

    public GameRoot GameRoot { get; private set; } = null!;

    protected override IEnumerator ModuleInitializer()
    {
        yield break;
    }

    public override void StartModule()
    {
        MainContext = new MainContext();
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
