using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Counts the launch, installs the back key and connects to the game server when one is configured.</summary>
public sealed class InitCommand : GameCommand
{
    [Inject] public InitDoneSignal initDoneSignal = null!;
    [Inject] public SignalCommandBinder commandBinder = null!;
    [Inject] public InjectionBinder binder = null!;

    public override void Execute()
    {
        Tell("Execute");
        Preferences.Set("TimesLaunched", Preferences.GetInt("TimesLaunched") + 1);
        var backButton = ContextRoot.Current!.GameRoot.Object.Add<BackButtonService>();
        binder.CrossContextBinder!.Bind(null, typeof(IBackButtonService), typeof(BackButtonService)).ToValue(backButton);
        EndInitSequence();
    }

    private void EndInitSequence()
    {
        Tell("SDK Initialisation is done");
        initDoneSignal.Dispatch();
    }
}
