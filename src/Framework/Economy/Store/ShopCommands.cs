/*
 * Opens shop popups through the modality manager, with two commands that differ in the path they
 * hand to AppModalHandle. Both ask to override and not to stack, so a change to how shops open has
 * to be made in each.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>For games that bind a signal of their own to it.</summary>
public sealed class OpenShopCommand(IModalityManager modalityManager) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(OpenShopCommand), "Execute");
        modalityManager.Add(new AppModalHandle("GamePopups/ShopModal"), isOverriding: true, isStacking: false);
    }
}

/// <summary>Opens the sample shop.</summary>
public sealed class ExampleShopButtonCommand(IModalityManager modalityManager) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(ExampleShopButtonCommand), "Execute");
        modalityManager.Add(new AppModalHandle("GamePopups/ExampleShopModal"), isOverriding: true, isStacking: false);
    }
}
