using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>A panel with a button for each way to other players; the buttons call it.</summary>
public sealed class AndroidMultiplayerView : GameView
{
    [Inject] public RequestMultiplayerQuickMatchSignal quickMatchSignal = null!;
    [Inject] public RequestMultiplayerInviteSignal inviteSignal = null!;
    [Inject] public RequestMultiplayerWaitingRoomSignal waitingRoomSignal = null!;

    public void OnQuickMatchClick() => quickMatchSignal.Dispatch();

    public void OnInviteClick() => inviteSignal.Dispatch();

    public void OnWaitingForInviteClick() => waitingRoomSignal.Dispatch();
}
