using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Asks for a rating when that may be. No signal is bound to it yet.</summary>
public sealed class ShowRateUsCommand(IRateUsService rateUsService, IModalityManager modalityManager) : Command
{
    public const string Modal = "GamePopups/RateUsModal";

    public override void Execute()
    {
        CoreLogger.LogDebug("ShowRateUsCommand", "Execute");
        if (rateUsService.ShouldShowRateUs()) modalityManager.Add(new AppModalHandle(Modal), isOverriding: true, isStacking: false);
    }
}
