using Engine;

namespace Zelvora.Contexts;

public static class EventTriggerExtensions
{
    public static void AddTriggertListener(this EventTrigger trigger, PointerEventKind eventType, Action<PointerEvent> callback) =>
        trigger.On(eventType, callback);

    /// <summary>Hears the object's button, else its event trigger; without either nothing happens.</summary>
    internal static void OnClick(this SceneObject o, Action handler)
    {
        if (o.Get<Button>() is { } button) button.Clicked += handler;
        else o.Get<EventTrigger>()?.AddTriggertListener(PointerEventKind.Click, _ => handler());
    }
}
