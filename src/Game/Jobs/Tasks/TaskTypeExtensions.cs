/*
 * Answers how each task type looks and where it is played, from one table indexed by the type's
 * number. Every lookup goes through GetLook, which falls back to the blank first row, so callers
 * get empty strings and no scene instead of an exception. IsBounsTask stands apart from the table
 * and also decides the score a wish earns in WeddingResultGLD.
 */
using Lumora.App;

namespace Game.Jobs;

public static class TaskTypeExtensions
{
    /// <summary>Empty names mean that there is none.</summary>
    private sealed record Look(string TitleKey, string Icon, string WishIcon, LumoSceneID Scene);

    /// <summary>
    /// Rows must stay in the numeric order of TaskType, with None first: BeautyArtist is 1 and
    /// reads the second row. A new type needs its row at the matching position, or it and those
    /// after it show the wrong task.
    /// </summary>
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

    /// <summary>
    /// The pattern demands a non-empty name before adding the folder, so a missing icon gives ""
    /// and not a bare "TaskIcon/".
    /// </summary>
    public static string IconPath(this TaskType type) => type.GetLook() is { Icon: { Length: > 0 } icon } ? $"TaskIcon/{icon}" : "";

    public static string AnyRequestIcon(this TaskType type) => type.GetLook() is { WishIcon: { Length: > 0 } icon } ? $"tipsIcon/{icon}" : "";

    /// <summary>In the player's language.</summary>
    public static string TitleName(this TaskType type) => type.GetLook() is { TitleKey: { Length: > 0 } key } ? LumoLocalization.Get(key) : "";

    /// <summary>None for tasks that are done in the office.</summary>
    public static LumoSceneID TargetScene(this TaskType type) => type.GetLook().Scene;

    /// <summary>A save of another version may hold a kind that this one doesn't know.</summary>
    private static Look GetLook(this TaskType type) => Looks.ElementAtOrDefault((int)type) ?? Looks[0];
}
