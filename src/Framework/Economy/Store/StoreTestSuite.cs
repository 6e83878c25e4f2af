/*
 * Registers one test that reports the answer of AnyItemAvailableToBuy as its message; the code is
 * Inconclusive for either answer, so a person has to judge it.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Economy;

public sealed class StoreTestSuite : TestSuite
{
    [Inject] public IStoreManager storeManager = null!;

    [PostConstruct]
    public void Init() => AddTest(
        callback => callback(TestCaseResult.Create(TestCaseResultCode.Inconclusive, storeManager.AnyItemAvailableToBuy(CurrencyType.AutoDetect).ToString())),
        "Any Item Available To Buy", "Returns True/False", isPreconditionMet: true, "");
}
