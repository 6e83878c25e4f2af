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
    private bool _hasRegistered;

    /// <summary>The class name, once registered.</summary>
    public string Tag { get; private set; } = "";

    protected bool IsJoined { get; private set; }

    protected virtual Context? FindContext() => ContextRoot.Current is { } root ? Living(root.GameRoot)?.Context : null;

    public override void OnCreated() => Join();

    /// <summary>A last attempt for views that came before the contexts.</summary>
    public override void OnFirstFrame() => Join();

    public override void OnDestroyed()
    {
        if (!IsJoined) return;
        IsJoined = false;
        if (_hasRegistered) RemoveListeners();
    }

    private void Join()
    {
        if (!IsJoined && FindContext() is { } context)
        {
            context.InjectionBinder.Inject(this);
            IsJoined = true;
        }
        if (!IsJoined || _hasRegistered) return;
        _hasRegistered = true;
        OnJoined();
        OnRegister();
    }

    /// <summary>Runs once, after the view has joined its context.</summary>
    protected virtual void OnRegister()
    {
        AddListeners();
        Tag = GetType().Name;
    }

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
    protected void Listen(IBackButtonService keys, IBackButtonListener listener)
    {
        keys.AddListener(listener);
        AtEnd(() => keys.RemoveListener(listener));
    }
}
