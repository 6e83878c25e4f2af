/*
 * Passes pointer events on to entries of the same kind, in list order. It implements an interface
 * for each kind it forwards, so the type alone says nothing about what it reacts to; Handles
 * answers that from the entries. On adds an entry and returns the trigger, so calls can be
 * chained.
 */
namespace Engine;

/// <summary>Calls what code hangs on it; handles only the kinds of events that it has entries for.</summary>
public sealed class EventTrigger : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IWheel
{
    public sealed record Entry(PointerEventKind Kind, Action<PointerEvent> Call);

    [Setting] public List<Entry> Entries { get; set; } = [];

    public EventTrigger On(PointerEventKind kind, Action<PointerEvent> call)
    {
        Entries.Add(new Entry(kind, call));
        return this;
    }

    internal bool Handles(PointerEventKind kind)
    {
        foreach (var entry in Entries)
            if (entry.Kind == kind) return true;
        return false;
    }

    /// <summary>
    /// Count is read anew on each round, so an entry added at the end by a call is still reached in
    /// the same pass.
    /// </summary>
    private void Call(PointerEventKind kind, PointerEvent e)
    {
        // An entry may add or remove others.
        for (var i = 0; i < Entries.Count; i++)
            if (Entries[i].Kind == kind) Entries[i].Call(e);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Call(PointerEventKind.Down, e);
    void IPointerUp.OnPointerUp(PointerEvent e) => Call(PointerEventKind.Up, e);
    void IPointerClick.OnPointerClick(PointerEvent e) => Call(PointerEventKind.Click, e);
    void IBeginDrag.OnBeginDrag(PointerEvent e) => Call(PointerEventKind.BeginDrag, e);
    void IDrag.OnDrag(PointerEvent e) => Call(PointerEventKind.Drag, e);
    void IEndDrag.OnEndDrag(PointerEvent e) => Call(PointerEventKind.EndDrag, e);
    void IWheel.OnWheel(PointerEvent e) => Call(PointerEventKind.Wheel, e);
}
