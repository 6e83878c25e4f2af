/*
 * Registers two tests with fixed results, one success and one failure; each logs its message and
 * hands its result to the callback when it runs, without using RequestsManager.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>Shows how results look; it sends nothing.</summary>
public sealed class RequestsTestSuite : TestSuite
{
    [Inject] public RequestsManager requestsManager = null!;

    [PostConstruct]
    public void Init()
    {
        Add("Dummy test", TestCaseResult.Create(TestCaseResultCode.Success, "Success!"));
        Add("Dummy failing test", TestCaseResult.Create(TestCaseResultCode.Failure, "Failed"));
    }

    private void Add(string message, TestCaseResult result) => AddTest(callback =>
    {
        Log.Info(message);
        callback(result);
    }, "", "");
}
