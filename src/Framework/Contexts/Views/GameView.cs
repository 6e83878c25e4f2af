using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>
/// Base of every view: scene managers, pop-ups, buttons, panels. When it is created it joins the game context, which fills its
/// injected members, and subscribes in <see cref="AddListeners"/>. What it subscribes to with <c>Listen</c> is undone by itself when the
/// view is destroyed, anything else in <see cref="RemoveListeners"/>. Without a context it stays silent and uninjected.
/// </summary>
public class GameView : Component
{
    /// <summary>Of the view's own context; nobody sends the game context's.</summary>
    [Inject] protected StartSignal startSignal = null!;

    [Inject] protected StartSceneSignal sceneStartSignal = null!;
    [Inject] protected GameStateModel gameStateModel = null!;

    private bool _isRegisterFired;

    /// <summary>The context that a view joins.</summary>
    public enum ViewType
    {
        GameView = 0,
        MainView = 1,
    }

    /// <summary>The class name, once registered.</summary>
    public string Tag { get; set; } = "";

    protected bool IsJoined { get; private set; }

    public override void OnCreated() => Join();

    /// <summary>A last attempt for views that came before the contexts.</summary>
    public override void OnFirstFrame() => Join();

    public override void OnDestroyed()
    {
        if (IsJoined) OnUnRegister();
    }

    private void Join()
    {
        if (!IsJoined) RegisterView();
        if (!IsJoined || _isRegisterFired) return;
        _isRegisterFired = true;
        OnJoined();
        OnRegister();
    }

    /// <summary>Joins the context that this view belongs to.</summary>
    protected virtual void RegisterView() => RegisterWithContextType(ViewType.GameView);

    /// <summary>Nothing happens while there is no application, as in a scene that is tried on its own.</summary>
    protected virtual void RegisterWithContextType(ViewType viewType)
    {
        if (IsJoined || IContextRoot.Current is not { } root) return;
        if (root.Find(viewType) is not { } context)
        {
            Log.Error("Error loading game context, Game Root (the bootstrap) is null");
            return;
        }
        context.InjectionBinder.Inject(this);
        IsJoined = true;
    }

    /// <summary>Runs once, after the view has joined its context.</summary>
    protected virtual void OnRegister()
    {
        AddListeners();
        SetTag();
    }

    /// <summary>Runs when a view that has joined is destroyed.</summary>
    protected virtual void OnUnRegister()
    {
        IsJoined = false;
        if (_isRegisterFired) RemoveListeners();
    }

    protected virtual void SetTag() => Tag = GetType().Name;

    /// <summary>For views that begin with the game; whoever starts it calls this.</summary>
    protected virtual void OnStartGame() { }

    /// <inheritdoc cref="OnStartGame"/>
    protected virtual void OnStartScene(string sceneName) { }

    /// <summary>
    /// Runs before <see cref="OnRegister"/>. For what a base class must hear whatever its heirs do: it seals this, so that nobody can
    /// forget to call it.
    /// </summary>
    protected virtual void OnJoined() { }

    protected virtual void AddListeners() { }

    protected virtual void RemoveListeners() { }

    /// <summary>Hears the signal as long as this view lives.</summary>
    protected void Listen(Signal signal, Action handler)
    {
        signal.AddListener(handler);
        AtEnd(() => signal.RemoveListener(handler));
    }

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    protected void Listen<T>(Signal<T> signal, Action<T> handler)
    {
        signal.AddListener(handler);
        AtEnd(() => signal.RemoveListener(handler));
    }

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    protected void Listen<T1, T2>(Signal<T1, T2> signal, Action<T1, T2> handler)
    {
        signal.AddListener(handler);
        AtEnd(() => signal.RemoveListener(handler));
    }

    /// <summary>Is asked for the back key as long as this view lives.</summary>
    protected void Listen(IBackButtonListener listener)
    {
        listener.SubscribeToBackButtonEvent();
        AtEnd(listener.UnSubscribeFromBackButtonEvent);
    }
}
