/*
 * Hands the settings popup to the modality manager as an overriding modal that isn't stacked, and
 * logs the call first.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

public sealed class OpenSettingCommand(IModalityManager modalityManager) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(OpenSettingCommand), "Execute");
        modalityManager.Add(new AppModalHandle("GamePopups/SettingsModal"), isOverriding: true, isStacking: false);
    }
}
