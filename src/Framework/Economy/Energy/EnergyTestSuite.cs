/*
 * Registers two tests once injection is done, each moving a single unit of energy through the
 * service.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>Takes and gives energy by hand.</summary>
public sealed class EnergyTestSuite : TestSuite
{
    [Inject] public EnergySystemService energySystemService = null!;

    [PostConstruct]
    public void Init()
    {
        Add("Consume Energy", () => energySystemService.ConsumeEnergy(1));
        Add("Charge Energy", () => energySystemService.ChargeEnergy(1, allowOvercharge: false));
    }

    /// <summary>
    /// Success means only that the action returned: ConsumeEnergy with no energy left reports it
    /// too.
    /// </summary>
    private void Add(string description, Action action) => AddTest(callback =>
    {
        action();
        callback(TestCaseResult.Create(TestCaseResultCode.Success, "Success!"));
    }, description, "");
}
