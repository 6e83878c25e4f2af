using Engine;
using Zelvora.Contexts;

namespace Zelvora.Persistence;

/// <summary>For a scene of the game's makers that sends the tables on this machine to the server.</summary>
public sealed class UploadConfig : GameView
{
    [Inject] public ModelSyncService modelSyncService = null!;

    /// <summary>All records at once.</summary>
    public void UploadConfigModel<T>(ConfigModel<T> model) where T : class, IConfigData, new()
    {
        foreach (var config in model.GetAllConfigs()) StartRoutine(modelSyncService.UploadConfig(config));
    }
}
