/*
 * Runs a version handshake as a loop over one state field, which the response handler and the
 * dialog callbacks write and the initializer reads. While the state is TryHandshake the loop sends
 * a GetVersion request; on DisconnectedOnHold it only looks again every second. An Ok result moves
 * the state to CanContinue and ends the loop. Other results open a dialog whose buttons either put
 * the state back to TryHandshake or let the start go on.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Asks the game server whether it still takes this version, and holds the start until it does or the player goes on without it.
/// Only for an application template with a server; the shipped one has none.
/// </summary>
public sealed class GameConnector : Module
{
    private static readonly WaitSeconds OneSecond = new(1);

    private readonly ConnectionHandler _connectionHandler = new();
    private IGeneralDialogService? _dialogService;
    private HandshakeLoopState _handshakeState;

    protected override IEnumerator ModuleInitializer()
    {
        // Where connections are not allowed, the module ends here without a request, a dialog or a
        // change of state.
        if (!ConnectionHandler.IsAllowed) yield break;
        Log.Info("Handshake Start ------------");
        _dialogService = ServiceResolver.Get<IGeneralDialogService>();
        _handshakeState = HandshakeLoopState.TryHandshake;
        // Without a store: nobody has logged in yet.
        _connectionHandler.Init(null, this);
        while (_handshakeState != HandshakeLoopState.CanContinue)
        {
            // The loop has no limit of its own: as long as the state stays TryHandshake, the next
            // pass sends another request.
            if (_handshakeState == HandshakeLoopState.TryHandshake) yield return _connectionHandler.SendRequest(RequestType.GetVersion, HandleHandshakeResponse);
            else yield return OneSecond;
        }
        Log.Info("Handshake end ------------");
    }

    private void HandleHandshakeResponse(RequestResult result, string response)
    {
        Log.Info($"HandleHandshakeResponse (result={result})\nresponse={response}");
        if (result != RequestResult.Ok)
        {
            HandleErrorResponse(result, response);
            return;
        }
        Log.Info("HandleGetVersionResponse - no update required");
        _handshakeState = HandshakeLoopState.CanContinue;
    }

    private void HandleErrorResponse(RequestResult result, string response)
    {
        Log.Info($"GameConnector.HandleErrorResponse (result={result})\nresponse: {response}");
        // Only OkWithErrorInside has its body read as error data; for other results the error
        // stays null and the result alone picks the dialog.
        var error = result == RequestResult.OkWithErrorInside ? ServerErrorData.Read(response) : null;
        if (error is not null) Log.Info($"Handling server error message: {error}");
        // Must come before the test for OkWithErrorInside below, which also matches this case and
        // would show the maintenance text instead.
        if (error is { code: (int)RequestResult.ClientUpdateRequired })
            ShowDialog(error.title, PlayerTexts.Format("You must update your game - update initiated (url={0}).", error.message));
        else if (result == RequestResult.NoInternet)
            ShowDialog("Connection Error", "Unable to connect with server. Check you internet connection and try again");
        else if (result is RequestResult.OkWithErrorInside or RequestResult.CantReachServer)
            ShowDialog("Server under maintenance", "Server is under maintenance. Please try again in 1 hour.");
        else ShowDialog("", "");
    }

    private void ShowDialog(string title, string message)
    {
        // Set before the dialog is asked for, because without a visible one Choose runs within
        // this same call, and a later hold would overwrite its CanContinue.
        _handshakeState = HandshakeLoopState.DisconnectedOnHold;
        // Belongs to this one dialog: each call captures its own flag, so a retry that fails again
        // gets a fresh choice.
        var hasChosen = false;
        var shown = _dialogService?.Show(new GeneralDialogData
        {
            title = PlayerTexts.Get(title),
            message = PlayerTexts.Get(message),
            hasCloseButton = false,
            buttons =
            [
                new DialogButtonData(PlayerTexts.Get("Retry"), () => Choose(HandshakeLoopState.TryHandshake)),
                new DialogButtonData(PlayerTexts.Get("Continue without handshake"), () => Choose(HandshakeLoopState.CanContinue)),
            ],
        }, isOverriding: true, isCloseOnOutSideTap: false, stacking: false);
        // The start must not wait for a button that nobody sees.
        if (shown?.AppModalView is null) Choose(HandshakeLoopState.CanContinue);
        else shown.CloseCompleteEvent += _ => Choose(HandshakeLoopState.CanContinue);

        // A dialog closes after its button was pressed: only the first word counts.
        void Choose(HandshakeLoopState next)
        {
            // After Retry the state is TryHandshake; the close event then asks for CanContinue and
            // is ignored, or else Retry would skip the handshake.
            if (!hasChosen) _handshakeState = next;
            hasChosen = true;
        }
    }
}
