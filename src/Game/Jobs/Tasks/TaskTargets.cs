/*
 * Builds a new task together with its first wish, drawing by chance whatever the caller leaves
 * open. CreateTaskItem maps a task type to one of three builders, which pick a category or spa
 * step from the lists for that gender and wrap it in a TaskTargetItem. The wish carries an id to
 * be matched later and a picture path made from the same choice, so both must come from one pick.
 * No state is kept between calls.
 */
namespace Game.Jobs;

/// <summary>Makes tasks with their wishes.</summary>
public static class TaskTargets
{
    /// <summary>
    /// Either spa type leads to a coin toss, so asking for Spa may return a Spa_boy task. Types
    /// without a builder, such as Cake or Venue, get a task with no wish passed in.
    /// </summary>
    public static TaskItem CreateTaskItem(TaskType type) => type switch
    {
        TaskType.BeautyArtist => CreateMakeUpTaskItem(true),
        TaskType.BeautyArtist_boy => CreateMakeUpTaskItem(false),
        TaskType.BestMan => CreateDressUpTaskItem(false, true),
        TaskType.Bridesmaids => CreateDressUpTaskItem(true, true),
        TaskType.BridalSaloon => CreateDressUpTaskItem(true, false),
        TaskType.GroomSaloon => CreateDressUpTaskItem(false, false),
        TaskType.Spa or TaskType.Spa_boy => CreateSpaTaskItem(Pick.Coin()),
        _ => new TaskItem(type),
    };

    /// <param name="aimCategory">By chance when empty.</param>
    public static TaskItem CreateDressUpTaskItem(bool isGirl, bool secondary, string aimCategory = "")
    {
        var type = (isGirl, secondary) switch
        {
            (true, false) => TaskType.BridalSaloon,
            (false, false) => TaskType.GroomSaloon,
            (true, true) => TaskType.Bridesmaids,
            _ => TaskType.BestMan,
        };
        var categories = GameDressupData.GetCategoryList(isGirl ? RoleGender.Female : RoleGender.Male, secondary);
        // An aimed category counts only if this gender and role offer it; an unknown or empty one
        // falls back to a random pick instead of failing.
        var category = categories.Contains(aimCategory) ? aimCategory : Pick.One(categories);
        return new TaskItem(type, new TaskTargetItem { TargetItem = category, IconName = GetDUCategorySpritePath(isGirl, secondary, category) });
    }

    public static TaskItem CreateMakeUpTaskItem(bool isGirl, GameMakeupCategory aimCategory = GameMakeupCategory.None)
    {
        var categories = GameMakeupData.GetMakeupCategoryList(isGirl ? RoleGender.Female : RoleGender.Male);
        var category = categories.Contains(aimCategory) ? aimCategory : Pick.One(categories);
        return new TaskItem(isGirl ? TaskType.BeautyArtist : TaskType.BeautyArtist_boy,
            new TaskTargetItem { TargetItem = category.ToString(), IconName = GetMUCategoryPath(isGirl, category) });
    }

    private static TaskItem CreateSpaTaskItem(bool isGirl)
    {
        var step = Pick.One(isGirl ? SpaCategoryExtensions.girl_Category : SpaCategoryExtensions.boy_Category);
        return new TaskItem(isGirl ? TaskType.Spa : TaskType.Spa_boy,
            new TaskTargetItem { TargetItem = step.GetTypeName(), IconName = step.GetTaskSpriteName() });
    }

    /// <summary>
    /// The "or" belongs to the pattern, so both words need secondary: a bridesmaid's "dress" gives
    /// "UI/du/du_bridesmaid_dress", while her other categories share the bride's "du_girl_"
    /// pictures.
    /// </summary>
    private static string GetDUCategorySpritePath(bool isGirl, bool secondary, string category) =>
        !isGirl ? $"UI/du/du_boy_{category}"
        : secondary && category is "dress" or "bouquets" ? $"UI/du/du_bridesmaid_{category}"
        : $"UI/du/du_girl_{category}";

    private static string GetMUCategoryPath(bool isGirl, GameMakeupCategory category)
    {
        // These words are parts of picture names and differ from the enum's own names, so Eyebrow
        // for a girl ends as "UI/mu/mu_girl_brow".
        var word = category switch
        {
            GameMakeupCategory.Eyebrow => "brow",
            GameMakeupCategory.Eyecolor => "eye",
            GameMakeupCategory.Eyelash => "eyelash",
            GameMakeupCategory.Lipstick => "lipstick",
            GameMakeupCategory.Hair or GameMakeupCategory.HairBoy => "hair",
            GameMakeupCategory.Beard => "beards",
            GameMakeupCategory.Moustache => "moustache",
            _ => "",
        };
        return isGirl ? $"UI/mu/mu_girl_{word}" : $"UI/mu/mu_boy_{word}";
    }
}
