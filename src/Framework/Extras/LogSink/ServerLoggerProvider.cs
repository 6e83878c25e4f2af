using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Mirrors the framework's log to a developer's log server. Only there when somebody adds it to a scene or a template; what ships has
/// none. It never connects anew.
/// </summary>
public sealed class ServerLoggerProvider : Component, ILoggerProvider
{
    public const string IP_KEY = "ServerLoggerProvider_IP_KEY";
    public const string PORT_KEY = "ServerLoggerProvider_PORT_KEY";

    private static readonly Action<string, string> Nowhere = static (_, _) => { };

    private LogConnection? _connection;

    [Setting] public ServerAddress defaultServer = new() { ip = "127.0.0.1", port = 28777 };

    /// <summary>Lines also go where they went before.</summary>
    [Setting] public bool passthrough = true;

    /// <summary>In milliseconds.</summary>
    [Setting] public int sendTimeout = 1000;

    public Action<string, string> LogTrace { get; private set; } = Nowhere;
    public Action<string, string> LogInfo { get; private set; } = Nowhere;
    public Action<string, string> LogDebug { get; private set; } = Nowhere;
    public Action<string, string> LogNotice { get; private set; } = Nowhere;
    public Action<string, string> LogWarning { get; private set; } = Nowhere;
    public Action<string, string> LogError { get; private set; } = Nowhere;
    public Action<string, string> LogCritical { get; private set; } = Nowhere;

    public bool IsConnected => _connection is { IsConnected: true };

    public override void OnCreated()
    {
        Object.KeepAcrossScenes();
        var old = CoreLogger.Provider;
        LogTrace = BuildLogMethod("trace", passthrough, old.LogTrace);
        LogInfo = BuildLogMethod("info", passthrough, old.LogInfo);
        LogDebug = BuildLogMethod("debug", passthrough, old.LogDebug);
        LogNotice = BuildLogMethod("notice", passthrough, old.LogNotice);
        LogWarning = BuildLogMethod("warning", passthrough, old.LogWarning);
        LogError = BuildLogMethod("error", passthrough, old.LogError);
        LogCritical = BuildLogMethod("critical", passthrough, old.LogCritical);
        CoreLogger.Provider = this;
        Connect();
    }

    public override void OnAppQuit() => Disconnect();

    /// <summary>Begins to connect; what is logged until the server answers is sent then.</summary>
    public void Connect()
    {
        Disconnect();
        CoreLogger.LogDebug(nameof(ServerLoggerProvider), "creating socket...");
        try
        {
            var server = GetRemoteEndPoint();
            var connection = new LogConnection(server, sendTimeout, (wasConnected, reason) => MainThread.Post(() => TellFailure(wasConnected, reason)));
            // Not for the server, which expects the modules first.
            CoreLogger.LogInfo(nameof(ServerLoggerProvider), "socket created");
            CoreLogger.LogInfo(nameof(ServerLoggerProvider), $"server is in {server}");
            _connection = connection;
        }
        catch (Exception e) when (e is SocketException or FormatException or OverflowException or ArgumentOutOfRangeException)
        {
            CoreLogger.LogWarning(nameof(ServerLoggerProvider), $"failed to create socket: {e.Message}, stack: {e.StackTrace} - reverting to previous logger");
            return;
        }
        foreach (var module in CoreLogger.Modules) _connection.Send($"+node|{module}|ZelvoraLog\r\n");
        LogDebug(nameof(ServerLoggerProvider), "provider set");
    }

    /// <summary>A writer that takes a module's name and a message.</summary>
    public Action<string, string> BuildLogMethod(string severity, bool passthrough, Action<string, string> fallback) => (module, message) =>
    {
        _connection?.Send(string.Create(CultureInfo.InvariantCulture, $"+log|ZelvoraLog|{module}|{severity}|{(float)Time.Now}:{message}\r\n"));
        if (passthrough) fallback(module, message);
    };

    public static bool HasSavedServerAddress() =>
        Preferences.Has(IP_KEY) && Preferences.GetString(IP_KEY).Length > 0 && Preferences.GetInt(PORT_KEY) != 0;

    /// <summary>The saved one, or that of the configuration "serverLogger", or the default.</summary>
    public ServerAddress GetServerAddress()
    {
        if (HasSavedServerAddress()) return new ServerAddress { ip = Preferences.GetString(IP_KEY), port = Preferences.GetInt(PORT_KEY) };
        var configured = ConfigurationDocuments.Get("serverLogger");
        return configured.IsNull ? defaultServer : new ServerAddress { ip = configured["ip"], port = configured["port"] };
    }

    /// <summary>Kept for the next runs.</summary>
    public static void SetServerAddress(string ip, int port)
    {
        Preferences.Set(IP_KEY, ip);
        Preferences.Set(PORT_KEY, port);
    }

    /// <exception cref="FormatException">The address is no number; names are not looked up.</exception>
    /// <exception cref="ArgumentOutOfRangeException">There is no such port.</exception>
    public IPEndPoint GetRemoteEndPoint()
    {
        var address = GetServerAddress();
        return new IPEndPoint(IPAddress.Parse(address.ip), address.port);
    }

    private void TellFailure(bool wasConnected, string reason)
    {
        if (wasConnected) Log.Info($"{nameof(ServerLoggerProvider)}: socket.Send fail {(passthrough ? 1 : 2)} {reason}");
        else CoreLogger.LogWarning(nameof(ServerLoggerProvider), $"failed to connect to socket: {reason}");
    }

    private void Disconnect()
    {
        _connection?.Dispose();
        _connection = null;
    }
}
