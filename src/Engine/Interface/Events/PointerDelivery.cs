/*
 * Routes a pointer event to the components of a scene object. Handler climbs from an object
 * through its parents to one that answers for the kind, and Send tells the components of the
 * object it is given. Both choose by the same test, Handles, and Tell then casts to the matching
 * interface. Receivers is shared by all sends and used like a stack, so a handler may send another
 * event while its own is still going out.
 */
namespace Engine;

/// <summary>Finds who handles an event, and tells all its components.</summary>
internal static class PointerDelivery
{
    private static readonly List<Component> Receivers = [];

    /// <summary>The first object from here up that handles such events.</summary>
    public static SceneObject? Handler(SceneObject? from, PointerEventKind kind)
    {
        for (var at = from; at is not null; at = at.Parent)
            if (Handles(at, kind)) return at;
        return null;
    }

    public static bool Handles(SceneObject o, PointerEventKind kind)
    {
        foreach (var component in o.Components)
            if (component.IsActiveAndEnabled && Handles(component, kind)) return true;
        return false;
    }

    public static void Send(SceneObject? to, PointerEventKind kind, PointerEvent e)
    {
        if (!Alive(to) || !to.ActiveInHierarchy) return;
        // Entries before this index belong to an outer Send that is still looping, so this call
        // adds behind them and later removes only its own stretch.
        var first = Receivers.Count;
        // Drags tell something in each frame: an enumerator would be made anew each time.
        for (var i = 0; i < to.Components.Count; i++)
            if (Handles(to.Components[i], kind)) Receivers.Add(to.Components[i]);
        var end = Receivers.Count;
        // The receivers were gathered beforehand, so handlers may add or remove components; being
        // enabled is asked again because an earlier receiver may have switched this one off.
        for (var i = first; i < end; i++)
            if (Receivers[i].IsActiveAndEnabled) Guard.Call(Receivers[i], (kind, e), static (to, x) => Tell(to, x.kind, x.e));
        Receivers.RemoveRange(first, end - first);
    }

    private static bool Handles(Component component, PointerEventKind kind)
    {
        // A trigger decides by kind, not by type, yet Tell still casts it, so it must implement
        // the interface of each kind it accepts.
        if (component is EventTrigger trigger) return trigger.Handles(kind);
        // A kind without its own case counts as the wheel, here and in Tell, so a new kind needs a
        // case in both.
        return kind switch
        {
            PointerEventKind.Down => component is IPointerDown,
            PointerEventKind.Up => component is IPointerUp,
            PointerEventKind.Click => component is IPointerClick,
            PointerEventKind.BeginDrag => component is IBeginDrag,
            PointerEventKind.Drag => component is IDrag,
            PointerEventKind.EndDrag => component is IEndDrag,
            _ => component is IWheel,
        };
    }

    private static void Tell(Component to, PointerEventKind kind, PointerEvent e)
    {
        switch (kind)
        {
            case PointerEventKind.Down: ((IPointerDown)to).OnPointerDown(e); break;
            case PointerEventKind.Up: ((IPointerUp)to).OnPointerUp(e); break;
            case PointerEventKind.Click: ((IPointerClick)to).OnPointerClick(e); break;
            case PointerEventKind.BeginDrag: ((IBeginDrag)to).OnBeginDrag(e); break;
            case PointerEventKind.Drag: ((IDrag)to).OnDrag(e); break;
            case PointerEventKind.EndDrag: ((IEndDrag)to).OnEndDrag(e); break;
            default: ((IWheel)to).OnWheel(e); break;
        }
    }
}
