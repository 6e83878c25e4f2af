using Lumora.App;

namespace Game.Jobs;

public static class TaskTypeExtensions
{
    private sealed record Look(string TitleKey, string Icon, string WishIcon, LumoSceneID Scene);

    private static readonly Look[] Looks =
    [
        new("", "", "", LumoSceneID.None),
        new("txt_task_beauty", "beauty_artist", "ico_girl_mu", LumoSceneID.MakeUp),
        new("txt_task_barbershop", "beauty_artist_boy", "ico_boy_mu", LumoSceneID.MakeUp),
        new("txt_task_groomsmen", "best_man", "ico_best_man", LumoSceneID.DressUpSecondary),
        new("txt_task_bridesmaids", "bridesmaids", "ico_bridesmaids", LumoSceneID.DressUpSecondary),
        new("txt_task_bridal", "bridal_saloon", "ico_girl_du", LumoSceneID.DressUp),
        new("txt_task_groom", "groom_saloon", "ico_boy_du", LumoSceneID.DressUp),
        new("txt_task_spa", "spa", "ico_spa", LumoSceneID.Spa),
        new("txt_task_spa", "spa_boy", "ico_boy_spa", LumoSceneID.Spa),
        new("txt_task_cake", "cake", "ico_cake", LumoSceneID.None),
        new("txt_task_venue", "venue", "ico_venue", LumoSceneID.None),
        new("txt_task_dj", "djs", "ico_dis", LumoSceneID.None),
        new("txt_task_thank", "thanks_card", "ico_thanks_card", LumoSceneID.None),
    ];

    /// <summary>Bonus tasks never hold a job up.</summary>
    public static bool IsBounsTask(this TaskType type) => type is TaskType.Spa or TaskType.Spa_boy or TaskType.Cake;

    public static string IconPath(this TaskType type) => $"TaskIcon/{Looks[(int)type].Icon}";

    public static string AnyRequestIcon(this TaskType type) => $"tipsIcon/{Looks[(int)type].WishIcon}";

    /// <summary>The string table's key.</summary>
    public static string TitleKey(this TaskType type) => Looks[(int)type].TitleKey;

    /// <summary>None for tasks that are done in the office.</summary>
    public static LumoSceneID TargetScene(this TaskType type) => Looks[(int)type].Scene;
}
