using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Whether the internet can be reached, asked every few seconds at the address of the general parameter "NetworkCheckUrl".
/// Without an address nothing is ever asked and there counts as no connection.
/// </summary>
public sealed class NetworkCheck
{
    private static readonly WaitSeconds CheckDelayTime = new(5);

    [Inject] public IGeneralDialogService genericDialog = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public GameApplication application = null!;

    private string _networkCheckUrl = "";
    private bool _isConnected;

    [PostConstruct]
    public void Init()
    {
        _networkCheckUrl = generalParameterConfigModel.GetString("NetworkCheckUrl", "");
        if (_networkCheckUrl.Length > 0) application.StartRoutine(Poll());
    }

    public bool HasInternetConnection() => _isConnected;

    /// <summary>One question; resolved when it was answered, rejected when not.</summary>
    public Promise Probe()
    {
        var promise = new Promise();
        if (_networkCheckUrl.Length == 0) promise.Resolve();
        else application.StartRoutine(Ask(promise));
        return promise;
    }

    public void ShowNoConnectionPopup(string title = "", string message = "No internet Connection") =>
        genericDialog.Show(new GeneralDialogData { title = title, message = message, hasCloseButton = false, buttons = [new BasicDialogButtonData("OK")] },
            isOverriding: true, isCloseOnOutSideTap: false, stacking: false);

    public void ShowNoSocialServicePopup() =>
        ShowNoConnectionPopup("Not connected to Game Center", "Login to Game Center through device settings");

    private IEnumerator Poll()
    {
        while (true)
        {
            var answer = Probe();
            yield return answer;
            _isConnected = answer.IsResolved;
            yield return CheckDelayTime;
        }
    }

    private IEnumerator Ask(Promise promise)
    {
        // A number that no answer is kept for.
        var separator = _networkCheckUrl.Contains('?') ? '&' : '?';
        var request = new WebRequest($"{_networkCheckUrl}{separator}p={Random.Shared.Next(1, 100_000_000)}");
        yield return request;
        if (request.Bytes.Length > 0) promise.Resolve();
        else promise.Reject(request.Error ?? "an empty answer");
    }
}
