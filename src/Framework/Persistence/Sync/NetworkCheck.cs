using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Whether the internet can be reached, asked at the address of the general parameter "NetworkCheckUrl". Without an address
/// nothing is ever asked.
/// </summary>
public sealed class NetworkCheck
{
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public GameApplication application = null!;

    private string _networkCheckUrl = "";

    [PostConstruct]
    public void Init() => _networkCheckUrl = generalParameterConfigModel.GetString("NetworkCheckUrl", "");

    /// <summary>One question; resolved when it was answered, rejected when not.</summary>
    public Promise Probe()
    {
        var promise = new Promise();
        if (_networkCheckUrl.Length == 0) promise.Resolve();
        else application.StartRoutine(Ask(promise));
        return promise;
    }

    private IEnumerator Ask(Promise promise)
    {
        // A number that no answer is kept for. When this runs is up to the network, so it leaves the game's chance alone.
        var separator = _networkCheckUrl.Contains('?') ? '&' : '?';
        var request = new WebRequest($"{_networkCheckUrl}{separator}p={Random.Shared.Next(1, 100_000_000)}");
        yield return request;
        if (request.Bytes.Length > 0) promise.Resolve();
        else promise.Reject(request.Error ?? "an empty answer");
    }
}
