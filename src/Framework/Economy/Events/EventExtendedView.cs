using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>Tells the log what an events screen would have to show.</summary>
public sealed class EventExtendedView : GameView
{
    [Inject] public EventSystemService eventSystemService = null!;

    /// <summary>For a button or a caller.</summary>
    public void CheckEvents() => Log.Warning(eventSystemService.CheckEventState() switch
    {
        EventDispatch.noInternet => "EventExtendedView No Internet Available",
        EventDispatch.showCurrent => "EventExtendedView Show Current Available",
        EventDispatch.showAvailable => "EventExtendedView Show Available events",
        EventDispatch.noEvents => "EventExtendedView No Events Available",
        _ => "EventExtendedView Request to server failed",
    });
}
