/*
 * Sends the records of a config model to the server through modelSyncService. The caller hands
 * UploadConfigModel the model to send, and the type parameter lets one method serve every kind of
 * record.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Platform;

namespace Zelvora.Persistence;

/// <summary>For a scene of the game's makers that sends the tables on this machine to the server.</summary>
public sealed class UploadConfig : GameView
{
    [Inject] public IGameDB gameDB = null!;
    [Inject] public InjectionBinder injectionBinder = null!;
    [Inject] public ModelSyncService modelSyncService = null!;

    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public AchievementsConfigModel achievementsConfigModel = null!;
    [Inject] public LeaderboardConfigModel leaderboardConfigModel = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public CategoryConfigModel categoryConfigModel = null!;
    [Inject] public TextConfigModel textConfigModel = null!;
    [Inject] public RankConfigModel rankConfigModel = null!;

    /// <summary>All records at once.</summary>
    public void UploadConfigModel<T>(ConfigModel<T> model) where T : class, IConfigData, new()
    {
        // Each record gets a routine of its own, and the loop waits for none of them, so the
        // method returns without knowing how the uploads end.
        foreach (var config in model.GetAllConfigs()) StartRoutine(modelSyncService.UploadConfig(config));
    }
}
