using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Persistence;

/// <summary>
/// Sends requests to the game server, each up to three times. Everybody has a handler of his own: injected, or made and then
/// prepared with <see cref="Init(IGameDB?, IRoutineFactory)"/>. The configuration document "connection" holds the address and the versions.
/// </summary>
public partial class ConnectionHandler
{
    /// <summary>For whoever asked, when <see cref="Read{T}"/> gives nothing.</summary>
    public const string UnreadableAnswer = "The server's answer can't be read.";
    protected const int MaxRequestRetries = 3;
    private const string Tag = "ConnectionHandler";
    protected static readonly WaitSeconds RequestFailWaitTime = new(0.5);

    [Inject] public IGameDB? gameDB;
    [Inject] public IPlayerProfile? socialStateModel;
    [Inject] public IEventScores? eventStateModel;

    /// <summary>Go with every request.</summary>
    protected readonly Dictionary<string, string> _headers = [];
    protected IRoutineFactory _routineFactory = null!;

    /// <summary>The base address, with a slash at its end.</summary>
    protected string _url = "";

    /// <summary>False without the key "server" and with "syncType" "Off": then nothing leaves this machine, whoever asks.</summary>
    public static bool IsAllowed
    {
        get
        {
            var settings = ConfigurationDocuments.Get("connection");
            var isOff = Enum.TryParse(Text(settings, "syncType", ""), ignoreCase: true, out SyncType type) && type == SyncType.Off;
            return Text(settings, "server", "").Length > 0 && !isOff;
        }
    }

    [PostConstruct]
    public void Init() => Init(gameDB, IKernelApplication.Instance!.RoutineFactory);

    /// <param name="store">Remembers the player's token and what the server sent last; none before the player logs in.</param>
    /// <param name="factory">What is on its way ends with it.</param>
    public void Init(IGameDB? store, IRoutineFactory factory)
    {
        (gameDB, _routineFactory) = (store, factory);
        var settings = ConfigurationDocuments.Get("connection");
        _url = Text(settings, "server", "");
        _headers.Clear();
        _headers["token"] = "";
        _headers["clientVersion"] = Text(settings, "clientVersion", "1.0");
        _headers["clientConfigVersion"] = Text(settings, "clientConfigVersion", "1.0");
        _headers["Content-Length"] = "1";
    }

    /// <summary>Run it as a routine.</summary>
    /// <param name="type">What is asked.</param>
    /// <param name="callback">Gets the outcome exactly once, with the answer's or the error's text.</param>
    /// <param name="data">The body of <see cref="RequestType.SyncData"/> and <see cref="RequestType.UploadConfig"/>, or the one value that the request names.</param>
    /// <param name="socialConnectData">For <see cref="RequestType.ConnectToSocialNetwork"/>.</param>
    /// <param name="uploadTableName">For <see cref="RequestType.UploadConfig"/>.</param>
    public IEnumerator SendRequest(RequestType type, Action<RequestResult, string> callback, string? data = null,
        SocialConnectData? socialConnectData = null, string? uploadTableName = null) =>
        SendWithRetries(type.ToString(), () => Build(type, data ?? "", socialConnectData, uploadTableName), callback);

    /// <param name="name">For the log.</param>
    /// <param name="build">Called before each try, since what the server knows may have changed.</param>
    /// <param name="callback">Gets the outcome exactly once.</param>
    protected IEnumerator SendWithRetries(string name, Func<ServerRequest> build, Action<RequestResult, string> callback)
    {
        for (var sent = 1; ; sent++)
        {
            var outcome = new ServerOutcome();
            yield return _routineFactory.StartRoutine(() => Send(build(), outcome));
            if (!outcome.HasFailed || outcome.IsFinal || sent == MaxRequestRetries || !IsAllowed)
            {
                if (outcome.HasFailed && IsAllowed) Log.Warning($"{Tag}: Failed to perform request {sent} times. Canceling request.");
                callback(outcome.Result, outcome.Text);
                yield break;
            }
            yield return RequestFailWaitTime;
            Log.Info($"{Tag}: Request [{name}] failed with result [{outcome.Result}] retrying #{sent}");
        }
    }

    /// <summary>One try. Every request of the system to the game server passes here.</summary>
    protected IEnumerator Send(ServerRequest request, ServerOutcome outcome)
    {
        if (!IsAllowed)
        {
            outcome.Set(RequestResult.CantReachServer, "no server is configured");
            yield break;
        }
        SetHeaders(Encoding.UTF8.GetByteCount(request.Body ?? ""));
        var headers = request.SocialToken is { } secret ? new Dictionary<string, string>(_headers) { ["socialToken"] = secret } : _headers;
        LogRequest(request, headers);
        var sent = new WebRequest(_url + request.Path, request.Body, headers);
        yield return sent;
        outcome.IsFinal = request.CountsEachTime && (sent.Error is null || sent.MayHaveArrived);
        yield return EvaluateRequestStatus(sent, outcome);
    }

    /// <summary>Brings the headers up to date before a send.</summary>
    protected void SetHeaders(int bodyLength)
    {
        if (gameDB is not null) _headers["token"] = gameDB.LoadSyncInfo("token");
        _headers["Content-Length"] = bodyLength.ToString(CultureInfo.InvariantCulture);
        _headers["Content-Type"] = "application/json";
    }

    protected static IEnumerator EvaluateRequestStatus(WebRequest finished, ServerOutcome outcome)
    {
        if (finished.Error is not { } error)
        {
            outcome.Set(Judge(finished), finished.Text);
            yield break;
        }
        // Without an address to ask, a missing network looks like a missing server.
        var isOnline = true;
        if (NetworkCheck.NetworkCheckUrl.Length > 0) yield return CheckInternetConnection(reached => isOnline = reached);
        Log.Info(isOnline ? $"{Tag}: Request result - can't reach server" : $"{Tag}: Request result - no internet");
        outcome.Set(isOnline ? RequestResult.CantReachServer : RequestResult.NoInternet, error);
    }

    protected static IEnumerator CheckInternetConnection(Action<bool> callback)
    {
        var request = NetworkCheck.Ask();
        yield return request;
        var reached = request.Bytes.Length > 0;
        Log.Info($"{Tag}: Check internet connection result = {reached}");
        callback(reached);
    }

    private static RequestResult Judge(WebRequest finished)
    {
        if (finished.Text.Contains("{\"error\":{", StringComparison.Ordinal)) return RequestResult.OkWithErrorInside;
        var status = int.TryParse(finished.GetHeader("ZVSTATUS"), CultureInfo.InvariantCulture, out var own) ? own : 0;
        if (status != 0) return status == (int)RequestResult.Continue ? RequestResult.Ok : (RequestResult)status;
        if (finished.Status is 100 or 200) return RequestResult.Ok;
        if (finished.Status is 301 or 400 or 401 or 404 or 500) return (RequestResult)finished.Status;
        Log.Info($"{Tag}: Got response status: \"{finished.Status}\" (handling as internal server error)");
        return RequestResult.InternalServerError;
    }

    /// <summary>Secrets stay out of the log, also those inside an address or a record.</summary>
    protected void LogRequest(ServerRequest request, IReadOnlyDictionary<string, string> headers)
    {
        if (Log.Least > LogLevel.Info) return;
        var shown = headers.Select(static header => $"\"{header.Key}\"=\"{(header.Key.EndsWith("oken", StringComparison.Ordinal) ? "***" : header.Value)}\" ");
        Log.Info($"{Tag}: SERVER REQUEST: {request.Name} ({(request.Body is null ? "GET" : "POST")}) info: \nUrl={WithoutSecrets(_url + request.Path)}" +
            $"\nHeaders: {string.Concat(shown)}\nBody: {WithoutSecrets(request.LoggedBody ?? "none")}");
    }

    /// <summary>An answer as a record, or a list of them without gaps; none when it is no JSON or doesn't fit.</summary>
    public static T? Read<T>(string answer) where T : class
    {
        try
        {
            var read = JsonMapper.FromServer<T>(answer);
            return read is IList list && list.Contains(null) ? null : read;
        }
        catch (JsonException e)
        {
            Log.Error($"{Tag}: The answer can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>An answer that is an object, or an array; none when it is anything else, or an object in it has a member twice.</summary>
    public static T? ReadNode<T>(string answer) where T : JsonNode
    {
        try
        {
            return JsonNode.Parse(answer, documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false }) as T;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Error($"{Tag}: The answer can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>An address or an answer for the log: without tokens, and without what tells who somebody is.</summary>
    public static string WithoutSecrets(string text) => Secrets.Replace(text, "***");

    [GeneratedRegex("""(?<=[?&](\w*token|player(Name|Email|Image))=)[^&]*|(?<="(\w*token|player(Name|Email|Image)|email|facebookName)"\s*:\s*")([^"\\]|\\.)*""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.ExplicitCapture)]
    private static partial Regex Secrets { get; }

    /// <exception cref="ArgumentException">The text is empty.</exception>
    public static string FirstCharToUpper(string? text) =>
        string.IsNullOrEmpty(text) ? throw new ArgumentException("ARGH!") : char.ToUpperInvariant(text[0]) + text[1..];

    private static string Text(DataElement settings, string key, string otherwise) => settings.ContainsKey(key) ? settings[key] : otherwise;
}
