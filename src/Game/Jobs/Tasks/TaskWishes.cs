/*
 * Creates tasks whose wishes are drawn from the game's dress, make-up and spa data, singly or as
 * lists for a job. The list methods choose types or genders and hand each one to the single-task
 * builders, which pick a category and pair its id with its picture. ShownBy goes the other way,
 * from a wished category to the item seen in its picture, and GetMakeUpAviableTarget makes a wish
 * for one particular item instead of a category. The data objects are created anew for each call,
 * so nothing is shared here but the fixed list of basic types.
 */
using Engine;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>Makes tasks with what the couple wishes for in them.</summary>
public static class TaskWishes
{
    /// <summary>
    /// Each type stands here once, which keeps the tasks of CreateBasicTask different from one
    /// another.
    /// </summary>
    private static readonly TaskType[] BasicTypes =
    [
        TaskType.BridalSaloon, TaskType.GroomSaloon, TaskType.Bridesmaids, TaskType.BestMan, TaskType.BeautyArtist, TaskType.BeautyArtist_boy,
        TaskType.Cake, TaskType.Venue, TaskType.DJs, TaskType.ThanksCard,
    ];

    /// <summary>
    /// For a spa the requested gender is not kept: the coin decides it anew. Cake, Venue, DJs and
    /// ThanksCard leave here without a wish passed in.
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

    /// <summary>
    /// Tasks come in the order of the given types, and a type given twice yields two tasks with
    /// separately drawn wishes.
    /// </summary>
    public static List<TaskItem> CreateTestTaskList(IEnumerable<TaskType> types) => [.. types.Select(CreateTaskItem)];

    /// <summary>Two to five different ones, without a spa.</summary>
    public static List<TaskItem> CreateBasicTask() => Pick.Some(BasicTypes, Chance.Next(2, 6)).ConvertAll(CreateTaskItem);

    /// <summary>For the bride or the groom, or for both; the same for the others.</summary>
    public static List<TaskItem> CreateDressUpTask() => OneOrBoth(static isGirl => CreateDressUpTaskItem(isGirl, false));

    public static List<TaskItem> CreateSecondryDressUpTask() => OneOrBoth(static isGirl => CreateDressUpTaskItem(isGirl, true));

    public static List<TaskItem> CreateMakeUpTask() => OneOrBoth(static isGirl => CreateMakeUpTaskItem(isGirl));

    public static List<TaskItem> CreateSpaTask() => OneOrBoth(CreateSpaTaskItem);

    /// <summary>
    /// Two tosses: the first picks the gender to start with, the second whether the other one
    /// follows. A single task is thus as likely as a pair, and a pair may begin with either gender.
    /// </summary>
    private static List<TaskItem> OneOrBoth(Func<bool, TaskItem> create)
    {
        var first = Pick.Coin();
        return Pick.Coin() ? [create(first)] : [create(first), create(!first)];
    }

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
        // The list must exist for this gender and role, since a null here would throw on the next
        // line.
        var offered = new GameDressupData().GetCategoryDataList(isGirl ? RoleGender.Female : RoleGender.Male, secondary)!;
        List<string> categories = [.. offered.Select(static c => c.CategoryID)];
        // The aim is taken only when it is among the offered ids, so an outdated or empty id still
        // leads to a wish that can be fulfilled from the list.
        var category = categories.Contains(aimCategory) ? aimCategory : Pick.One(categories);
        return new TaskItem(type, new TaskTargetItem { TargetItem = category, IconName = BasicDataConfig.GetDUCategorySpritePath(isGirl, secondary, category) });
    }

    public static TaskItem CreateMakeUpTaskItem(bool isGirl, GameMakeupCategory aimCategory = GameMakeupCategory.None)
    {
        var offers = new GameMakeupData().GetMakeupCategoryList(isGirl ? RoleGender.Female : RoleGender.Male)!;
        List<GameMakeupCategory> categories = [.. offers.Select(static c => c.Category)];
        // The enum's name becomes the wish's id below, and ShownBy compares against that same
        // text, so the two must change together.
        var category = categories.Contains(aimCategory) ? aimCategory : Pick.One(categories);
        return new TaskItem(isGirl ? TaskType.BeautyArtist : TaskType.BeautyArtist_boy,
            new TaskTargetItem { TargetItem = category.ToString(), IconName = BasicDataConfig.GetMUCategoryPath(isGirl, category) });
    }

    /// <summary>The id of the very thing in the picture of a wish for a category; none for other wishes.</summary>
    public static string? ShownBy(TaskType type, string category)
    {
        // The type settles gender and role, and the local functions search that list for the
        // category. A category that isn't in it gives null, just as spa and office tasks do.
        return type switch
        {
            TaskType.BeautyArtist => OfMakeup(RoleGender.Female),
            TaskType.BeautyArtist_boy => OfMakeup(RoleGender.Male),
            TaskType.BridalSaloon => OfClothes(RoleGender.Female, false),
            TaskType.GroomSaloon => OfClothes(RoleGender.Male, false),
            TaskType.Bridesmaids => OfClothes(RoleGender.Female, true),
            TaskType.BestMan => OfClothes(RoleGender.Male, true),
            _ => null,
        };

        string? OfMakeup(RoleGender gender) =>
            new GameMakeupData().GetMakeupCategoryList(gender)!.FirstOrDefault(c => c.Category.ToString() == category)?.ShownItem;

        string? OfClothes(RoleGender gender, bool isFriend) =>
            new GameDressupData().GetCategoryDataList(gender, isFriend)!.FirstOrDefault(c => c.CategoryID == category)?.ShownItem;
    }

    /// <summary>A wish for one certain make-up that everybody may have; none when all are excluded, and for a category without items.</summary>
    /// <param name="category">Of the make-up.</param>
    /// <param name="excluded">Ids of items, such as "Eyecolor_3".</param>
    public static TaskTargetItem? GetMakeUpAviableTarget(GameMakeupCategory category, IReadOnlyCollection<string> excluded)
    {
        // A category without a list counts as an empty one. Locked items are dropped along with
        // the excluded ones.
        var items = (new GameMakeupData().GetMakeupItemList(category) ?? []).Where(i => !MakeupDataDisable(i, excluded)).ToList();
        // The count is checked before the pick, so Pick.One doesn't get an empty list; "is var
        // item" always matches and merely names the result.
        return items.Count > 0 && Pick.One(items) is var item ? new TaskTargetItem { TargetItem = item.GetItemOnlyId(), IconName = item.GetIconPath() } : null;
    }

    /// <summary>
    /// Only lock type Non passes, so an item that is locked in any way is left out even if nobody
    /// excluded it.
    /// </summary>
    private static bool MakeupDataDisable(MakeupRoleItemData item, IReadOnlyCollection<string> excluded) =>
        GameMakeupData.ItemLockType(item.category, item.index) != LumoLockType.Non || excluded.Contains(item.GetItemOnlyId());

    private static TaskItem CreateSpaTaskItem(bool isGirl)
    {
        // The step list depends on the gender, so the type below must follow the same flag for the
        // step to fit its task.
        var step = Pick.One(isGirl ? SpaCategoryExtensions.girl_Category : SpaCategoryExtensions.boy_Category);
        var type = isGirl ? TaskType.Spa : TaskType.Spa_boy;
        TaskDebug.Log($"{type}---------{step.GetTypeName()}");
        return new TaskItem(type, new TaskTargetItem { TargetItem = step.GetTypeName(), IconName = step.GetTaskSpriteName() });
    }
}
