namespace Game.Jobs;

/// <summary>Whether the people of a job have what a wish asks for.</summary>
internal static class TargetCheck
{
    /// <summary>Still: it was fulfilled before.</summary>
    public static bool IsSatisfied(TaskSystem job, TaskType type, string key) => type switch
    {
        TaskType.BeautyArtist or TaskType.BeautyArtist_boy => HasMakeup(PersonOf(job, type), key),
        TaskType.Bridesmaids when IsForFlowers(key) => job.BouquetIndex > 0,
        TaskType.BridalSaloon or TaskType.GroomSaloon or TaskType.Bridesmaids or TaskType.BestMan => Wears(PersonOf(job, type), key),
        TaskType.Cake => job.WeddingData.cakeData.ContainItem(key),
        _ => true,
    };

    /// <summary>
    /// Already, though nobody has heard of it: somebody has the very thing in the wish's picture. Any flowers will do, since only the player
    /// gives them.
    /// </summary>
    public static bool CameTrueBefore(TaskSystem job, TaskType type, string key) => type == TaskType.Bridesmaids && IsForFlowers(key)
        ? job.BouquetIndex > 0
        : TaskWishes.ShownBy(type, key) is { } shown && PersonOf(job, type) is { } person && (person.CharacterDressDatas.Contains(shown)
            || person.CharacterHairDatas.Contains(shown) || person.MakeUpData.MakeupDataList.Exists(m => m.GetItemOnlyId() == shown));

    /// <summary>The id of what somebody wears of the category that a wish is for; none where it isn't for clothes.</summary>
    public static string? WornFor(TaskSystem job, TaskType type, string key) =>
        type is TaskType.BridalSaloon or TaskType.GroomSaloon or TaskType.Bridesmaids or TaskType.BestMan
            ? PersonOf(job, type)?.CharacterDressDatas.Find(id => id.Contains(key, StringComparison.Ordinal)) : null;

    private static GameRoleDB? PersonOf(TaskSystem job, TaskType type) => type switch
    {
        TaskType.BeautyArtist or TaskType.BridalSaloon => job.GetRole(GameRoleID.Girl),
        TaskType.BeautyArtist_boy or TaskType.GroomSaloon => job.GetRole(GameRoleID.Boy),
        TaskType.Bridesmaids => job.GameSecondaryRoleDb.BridesmaidData,
        TaskType.BestMan => job.GameSecondaryRoleDb.GroomsmanData,
        _ => null,
    };

    public static bool IsForFlowers(string key) => key.Contains("bouquets", StringComparison.Ordinal);

    private static bool HasMakeup(GameRoleDB? role, string key) => key.Contains("Hair", StringComparison.Ordinal)
        || role is not null && role.MakeUpData.MakeupDataList.Exists(m => m.category.ToString().Contains(key, StringComparison.Ordinal));

    private static bool Wears(GameRoleDB? role, string key) => role is not null && ContainsTarget(key, role.CharacterDressDatas);

    /// <summary>A dress item's id contains its category's.</summary>
    public static bool ContainsTarget(string key, List<string> originData) => originData.Exists(id => id.Contains(key, StringComparison.Ordinal));
}
