/*
 * Lets the viewer work without a real backend. Open starts one loopback server for the life of the
 * program, fills it with a few pictures and an answering function, and then points the framework's
 * connection settings, storage address and network check at it. One request is answered with a
 * list of friends written here, the others by SampleAnswers. Open has to run before the
 * application reads its configuration.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Tests;

namespace Viewer;

/// <summary>With CONFETTI_SERVER=local the framework's requests go to a small server in this program, which knows one team and two friends.</summary>
internal static class LocalServer
{
    private static LoopbackServer? _server;

    /// <summary>Before the application starts, since that asks at once.</summary>
    public static void Open()
    {
        // The comparison is exact: with "Local" or no value at all, no setting is touched.
        if (Environment.GetEnvironmentVariable("CONFETTI_SERVER") != "local") return;
        if (_server is null)
        {
            _server = new LoopbackServer();
            _server.Files["/bo.png"] = PngWriter.Encode(1, 1, [240, 150, 170, 255]);
            _server.Files["/cleo.png"] = PngWriter.Encode(1, 1, [130, 190, 230, 255]);
            foreach (var (picture, shown) in ((string, string)[])[("flower_days", "icon_moreapps_0"), ("flower_days_prize", "icon_moreapps_1")])
                _server.Files[$"/pictures/events/{picture}.png"] = File.ReadAllBytes(Path.Combine(Host.Settings.ResourcesFolder, $"{shown}.png"));
            // Runs at each request, so the address is read when the server already has one.
            _server.Answer = asked => asked == "GET /players/5" ? Friends(_server.Address) : SampleAnswers.Answer(asked);
        }
        var settings = GameApplication.GetConfiguration("connection");
        settings["server"] = _server.Address;
        settings["syncType"] = "OnDemand";
        settings["storageBucketId"] = "pictures";
        // The address ends with a slash, which the picture addresses and "version" below rely on;
        // the storage server is given without it.
        SdkConstants.StorageServer = _server.Address.TrimEnd('/');
        NetworkCheck.PingServer = _server.Address + "version";
    }

    /// <summary>
    /// With three dollar signs only triple braces are filled in, so the double braces of the JSON
    /// stay as they are.
    /// </summary>
    private static string Friends(string address) => $$$"""
        {"sharedData": {"relationship_state": [
          {"id": "7", "name": "Bo", "progress": {"maxLevel": 4, "topScore": 90}, "image": {"assetType": 0, "value": "{{{address}}}bo.png"}},
          {"id": "8", "name": "Cleo", "progress": {"maxLevel": 2, "topScore": 40}, "image": {"assetType": 0, "value": "{{{address}}}cleo.png"}}
        ]}}
        """;
}
