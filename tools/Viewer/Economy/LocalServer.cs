using Zelvora.Kernel;
using Zelvora.Tests;

namespace Viewer;

/// <summary>With CONFETTI_SERVER=local the framework's requests go to a small server in this program, which knows one team and one rival.</summary>
internal static class LocalServer
{
    private static LoopbackServer? _server;

    /// <summary>Before the application starts, since that asks at once.</summary>
    public static void Open()
    {
        if (Environment.GetEnvironmentVariable("CONFETTI_SERVER") != "local") return;
        _server ??= new LoopbackServer { Answer = SampleAnswers.Answer };
        var settings = GameApplication.GetConfiguration("connection");
        settings["server"] = _server.Address;
        settings["syncType"] = "OnDemand";
    }
}
