using Lumora.App;

namespace Game.Hub;

/// <summary>Pop-ups that want to show at the same time come one after another.</summary>
public sealed class PopupQueue
{
    private readonly Queue<Action> _waiting = new();

    /// <summary>Runs the action now, or when no pop-up shows any more. It checks for itself whether it still fits then.</summary>
    public void AddEvent(Action action)
    {
        if (LumoMainController.isPopupShowing) _waiting.Enqueue(action);
        else action();
    }

    /// <summary>After a pop-up closed: goes on until one of the waiting actions opens the next.</summary>
    public void QueueDequeue()
    {
        while (!LumoMainController.isPopupShowing && _waiting.TryDequeue(out var action)) action();
    }
}
