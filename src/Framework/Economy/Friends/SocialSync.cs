using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Tells the game server which accounts the player has, and brings what it knows of them and of their friends.</summary>
public sealed partial class SocialSync : ISocialSync
{
    private const string Tag = "SocialSync";
    private const string NoTestId = "0";

    [Inject] public IGameDB gameDB = null!;
    [Inject] public IRoutineFactory routineFactory = null!;
    [Inject] public ModelSyncService modelSyncService = null!;
    [Inject] public SocialStateModel socialStateModel = null!;
    [Inject] public SyncStatesSignal syncStatesSignal = null!;
    [Inject] public SocialSyncStartedSignal socialSyncStartedSignal = null!;
    [Inject] public SocialSyncCompletedSignal socialSyncCompletedSignal = null!;
    [Inject] public SocialNetworkServerVerificationCompleteSignal verificationCompleteSignal = null!;

    private readonly ConnectionHandler _connectionHandler = new();

    /// <summary>Accounts that developers connect in place of the player's own.</summary>
    private readonly Dictionary<SocialNetwork, string> _testIds = [];

    private static string PlayerId => ZVPreferences.GetValue("playerId", "0");

    [PostConstruct]
    public void Init()
    {
        CoreLogger.RegisterModule(Tag);
        CoreLogger.LogInfo(Tag, "SocialSync.Init");
        _connectionHandler.Init(gameDB, routineFactory);
        var settings = ConfigurationDocuments.Get("connection");
        _testIds[SocialNetwork.Facebook] = TestId(settings, "fakeSFacebookId");
        _testIds[SocialNetwork.GameCenter] = TestId(settings, "fakeGameCenterId");
        _testIds[SocialNetwork.PlayServices] = TestId(settings, "fakePlayServicesId");
    }

    /// <summary>Answers by signals, later. Without an account there is nothing to tell.</summary>
    public void ConnectToNetwork(SocialConnectData data)
    {
        var testId = _testIds.GetValueOrDefault(data.network, NoTestId);
        var replaced = testId == NoTestId ? "" : $" testId={testId}";
        CoreLogger.LogInfo(Tag, $"SocialSync.ConnectToNetwork: network={data.network} userId={data.userId}{replaced}");
        if (testId != NoTestId) data.userId = testId;
        // The server may know another player under no id at all, who would take this one's place.
        if (string.IsNullOrWhiteSpace(data.userId)) CoreLogger.LogDebug(Tag, "ConnectToNetwork - no user id, nothing to connect");
        else routineFactory.StartRoutine(() => ConnectToNetworkCoro(data));
    }

    /// <summary>
    /// Makes another player of the server the one who plays here. The store is backed up before anything of theirs replaces what is in it.
    /// </summary>
    /// <param name="playerId">"0" begins anew.</param>
    public void SwitchUser(string playerId)
    {
        if (!IsPlayerId(playerId))
        {
            CoreLogger.LogError(Tag, $"SwitchUser - no player can have the id \"{playerId}\"");
            return;
        }
        CoreLogger.LogInfo(Tag, playerId == "0" ? "SwitchUser - staring new game" : $"SwitchUser - switching to playerId {playerId}");
        modelSyncService.SwitchUserAndRestartFlow(playerId);
    }

    private IEnumerator ConnectToNetworkCoro(SocialConnectData data)
    {
        if (socialStateModel.GetNetworkUserId(data.network) == data.userId)
        {
            CoreLogger.LogInfo(Tag, $"ConnectToNetwork - connected to {data.network}");
            if (data.initiatedByUser) verificationCompleteSignal.Dispatch(data.network);
            socialSyncCompletedSignal.Dispatch();
            yield break;
        }
        if (!ConnectionHandler.IsAllowed)
        {
            CoreLogger.LogInfo(Tag, "ConnectToNetwork - no server is configured");
            yield break;
        }
        CoreLogger.LogInfo(Tag, $"ConnectToNetworkCoro - attempting to set user id of {data.network} to {data.userId}");
        CoreLogger.LogInfo(Tag, "ConnectToNetworkCoro - waiting for ModelSync to connect");
        yield return modelSyncService.WaitForState(SyncLoopState.Connected);
        CoreLogger.LogInfo(Tag, "ConnectToNetworkCoro - sending request");
        var stored = socialStateModel.GetNetworkUserId(data.network);
        data.firstTimeConnect = string.IsNullOrEmpty(stored);
        CoreLogger.LogInfo(Tag, $"firstTimeConnect= {data.firstTimeConnect} previousUserId=[{stored}]");
        socialSyncStartedSignal.Dispatch();
        var asking = PlayerId;
        yield return _connectionHandler.SendRequest(RequestType.ConnectToSocialNetwork,
            (result, response) => HandleConnectToNetworkResponse(result, response, data, asking), socialConnectData: data);
    }

    /// <param name="result">How the request ended.</param>
    /// <param name="response">The answer's text, or the error's.</param>
    /// <param name="data">What the server was told.</param>
    /// <param name="asking">The player whose account it is.</param>
    private void HandleConnectToNetworkResponse(RequestResult result, string response, SocialConnectData data, string asking)
    {
        CoreLogger.LogInfo(Tag, $"HandleConnectToNetworkResponse (result={result})\nresponse={ConnectionHandler.WithoutSecrets(response)}");
        if (result != RequestResult.Ok)
        {
            modelSyncService.HandleErrorResponse(result, response);
            return;
        }
        if (ConnectionHandler.ReadNode<JsonObject>(response) is not { } answer || answer["playerId"]?.ToString() is not { } received || !IsPlayerId(received))
        {
            CoreLogger.LogWarning(Tag, "HandleConnectToNetworkResponse - the answer names no player, nothing changes");
            return;
        }
        if (PlayerId != asking)
        {
            CoreLogger.LogWarning(Tag, "HandleConnectToNetworkResponse - somebody else plays by now, nothing changes");
            return;
        }
        if (received != "0" && received != asking)
        {
            // Their social state comes with all their other records, once those of the one who played are safe.
            CoreLogger.LogInfo(Tag, $"HandleConnectToNetworkResponse - got new user id from server: {received}, switching to it from {asking}");
            SwitchUser(received);
            return;
        }
        TakeSocialState(answer["socialState"]);
        if (received == "0") CoreLogger.LogInfo(Tag, "HandleConnectToNetworkResponse - got \"0\", no action required");
        else
        {
            CoreLogger.LogInfo(Tag,
                "HandleConnectToNetworkResponse - got same user id, first time connected to this network => saving new network user id in state.");
            socialStateModel.SetNetworkUserId(data.network, data.userId);
        }
        socialSyncCompletedSignal.Dispatch();
    }

    private void TakeSocialState(JsonNode? sent)
    {
        if (sent is not JsonObject { Count: > 0 } state) return;
        CoreLogger.LogInfo(Tag, "Got social update");
        if (gameDB.SyncState("socialState", state.ToJsonString(JsonMapper.Options))) syncStatesSignal.Dispatch(["socialState"]);
    }

    /// <summary>The server numbers its players.</summary>
    private static bool IsPlayerId(string text) => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _);

    private static string TestId(DataElement settings, string key) => settings.ContainsKey(key) ? settings[key] : NoTestId;
}
