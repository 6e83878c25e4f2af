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
    protected override IEnumerator ModuleInitializer()
    {
        var connection = new ConnectionHandler(null, null);
        while (true)
        {
            var (result, response) = (RequestResult.CantReachServer, "");
            yield return connection.SendRequest(RequestType.GetVersion, (ending, text) => (result, response) = (ending, text));
            Log.Info($"HandleHandshakeResponse (result={result})");
            if (result == RequestResult.Ok) yield break;
            bool? retry = null;
            if (!Ask(result, response, choice => retry ??= choice)) yield break;
            while (retry is null) yield return null;
            if (retry == false) yield break;
        }
    }

    /// <summary>False when no dialog can be shown: the start must not wait for a button that nobody sees.</summary>
    private bool Ask(RequestResult result, string response, Action<bool> choose)
    {
        var resolver = ModuleContainer.ServiceResolver;
        if (resolver.Get<IGeneralDialogService>() is not { } dialogs || resolver.Get<IModalityManager>() is not { } modals) return false;
        var (title, message) = Explain(result, response);
        var shown = dialogs.Show(new GeneralDialogData
        {
            title = title,
            message = message,
            hasCloseButton = false,
            buttons = [new DialogButtonData("Retry", () => choose(true)), new DialogButtonData("Continue without handshake", () => choose(false))],
        }, isOverriding: true, isCloseOnOutSideTap: false, stacking: false);
        if (shown is null) return false;
        shown.CloseCompleteEvent += _ => choose(false);
        return modals.IsModalPresent;
    }

    private static (string Title, string Message) Explain(RequestResult result, string response)
    {
        if (result == RequestResult.NoInternet)
            return ("Connection Error", "Unable to connect with server. Check you internet connection and try again");
        if (result == RequestResult.OkWithErrorInside && ServerErrorData.Read(response) is { code: (int)RequestResult.ClientUpdateRequired } error)
            return (error.title, $"You must update your game - update initiated (url={error.message}).");
        return ("Server under maintenance", "Server is under maintenance. Please try again in 1 hour.");
    }
}
