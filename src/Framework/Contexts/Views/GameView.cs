using Engine;

namespace Zelvora.Contexts;

/// <summary>
/// Base of every view: scene managers, pop-ups, buttons, panels. When it is created it joins the game context, which fills its
/// injected members, and subscribes in <see cref="AddListeners"/>; when it is destroyed it undoes exactly that in
/// <see cref="RemoveListeners"/>. Without a context it stays silent and uninjected.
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
        OnRegister();
    }

    /// <summary>Runs once, after the view has joined its context.</summary>
    protected virtual void OnRegister()
    {
        AddListeners();
        Tag = GetType().Name;
    }

    protected virtual void AddListeners() { }

    protected virtual void RemoveListeners() { }
}
