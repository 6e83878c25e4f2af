using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Asks its listeners, the newest first, until one takes the press. Listeners remove themselves before they go; those that forgot to are dropped.</summary>
public sealed class BackButtonService : MainView, IBackButtonService
{
    private readonly List<IBackButtonListener> _listeners = [];

    [Inject] public IPublishingCoreServices publishingCoreServices = null!;

    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(EnumerableAction.NullAction);

    public void AddListener(IBackButtonListener listener) => _listeners.Add(listener);

    public void RemoveListener(IBackButtonListener listener) => _listeners.Remove(listener);

    public void DefaultBackButtonAction() => Host.AskQuit();

    public override void OnFrame()
    {
        if (Input.BackReleased && !publishingCoreServices.OnBackPressed()) NotifyListeners();
    }

    private void NotifyListeners()
    {
        for (var i = _listeners.Count - 1; i >= 0; i--)
        {
            // A listener may have removed others while it was asked.
            if (i >= _listeners.Count) continue;
            if (!Alive(_listeners[i])) _listeners.RemoveAt(i);
            else if (IsTaken(_listeners[i])) return;
        }
    }

    /// <summary>One that fails leaves the key to the next: it must not go dead.</summary>
    private static bool IsTaken(IBackButtonListener listener)
    {
        var isTaken = false;
        Guard.Call(listener, l => isTaken = l.HandleBackButtonPress());
        return isTaken;
    }
}
