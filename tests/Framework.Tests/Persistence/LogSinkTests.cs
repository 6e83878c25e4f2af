/*
 * Tests ServerLoggerProvider, which sends log lines over TCP, against a listener on this machine.
 * The address has to be set before the component is added, because the component connects to what
 * is set by then. The tests cover the exact lines sent, the choice between saved, configured and
 * default address, and a server that can't be reached.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class LogSinkTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    /// <summary>
    /// Port 0 lets the system choose a free one, which LocalEndpoint tells only after Start.
    /// </summary>
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public void Dispose()
    {
        _host.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void The_server_hears_of_all_modules_and_then_every_line_to_the_last()
    {
        _server.Start();
        ServerLoggerProvider.SetServerAddress("127.0.0.1", ((IPEndPoint)_server.LocalEndpoint).Port);
        var sink = new SceneObject("Sink").Add<ServerLoggerProvider>();
        using var client = _server.AcceptTcpClient();
        // Logged before the connection is known to stand, yet it must arrive, after the module
        // lines.
        CoreLogger.LogError("Tasks", "half | full, ½");
        CoreLogger.LogInfo("Tasks", "kept back while the switch is off");
        Assert.True(SpinWait.SpinUntil(() => sink.IsConnected, 5000));
        // Quitting closes the connection, without which ReadToEnd below would not return.
        Host.Quit();

        var heard = new StreamReader(client.GetStream(), Encoding.ASCII).ReadToEnd().Split("\r\n");
        // The ½ arrives as a single question mark, since the text is sent as ASCII. The empty last
        // entry comes from the line end after the last line.
        Assert.Equal([.. CoreLogger.Modules.Select(static name => $"+node|{name}|ZelvoraLog"),
            "+log|ZelvoraLog|ServerLoggerProvider|debug|0:provider set", "+log|ZelvoraLog|Tasks|error|0:half | full, ?", ""], heard);
    }

    [Theory]
    [InlineData("", 0, null, "127.0.0.1:28777")]
    [InlineData("", 0, """{"ip": "10.0.0.7", "port": "99"}""", "10.0.0.7:99")]
    [InlineData("10.0.0.8", 0, """{"ip": "10.0.0.7", "port": 99}""", "10.0.0.7:99")]
    [InlineData("10.0.0.8", 98, """{"ip": "10.0.0.7", "port": 99}""", "10.0.0.8:98")]
    public void A_saved_address_wins_over_the_configured_one(string ip, int port, string? configured, string expected)
    {
        if (configured is not null) Recipes.Register("Framework/Config/serverLogger", () => new TextResource(Encoding.UTF8.GetBytes(configured)));
        ServerLoggerProvider.SetServerAddress(ip, port);
        Assert.Equal(expected, new ServerLoggerProvider().GetRemoteEndPoint().ToString());
    }

    [Theory]
    [InlineData("127.0.0.1", "failed to connect to socket")]
    [InlineData("log.example", "failed to create socket")]
    public void Without_its_server_the_game_goes_on_and_logs_as_before(string ip, string told)
    {
        // Started and stopped just to learn a port on which nobody listens any more.
        _server.Start();
        ServerLoggerProvider.SetServerAddress(ip, ((IPEndPoint)_server.LocalEndpoint).Port);
        _server.Stop();
        var heard = new List<string>();
        Log.Handler = new Listener(heard);
        new SceneObject("Sink").Add<ServerLoggerProvider>();
        // The sleep gives the connection attempt real time to fail while the frames run on.
        Assert.True(_host.Until(() => { Thread.Sleep(1); return heard.Exists(line => line.Contains(told)); }, 60));
        CoreLogger.LogError("still here");
        Assert.EndsWith("Default:still here", heard[^1]);
    }

    private sealed class Listener(List<string> heard) : ILogHandler
    {
        public void Write(LogLevel level, string message, object? context) => heard.Add(message);

        public void LogException(Exception exception, object? context) => heard.Add(exception.Message);
    }
}
