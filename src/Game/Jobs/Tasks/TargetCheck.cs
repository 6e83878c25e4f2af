namespace Game.Jobs;

/// <summary>Whether the people of a job still have what a wish asks for.</summary>
internal static class TargetCheck
{
    public static bool IsSatisfied(TaskSystem job, TaskType type, string key) => type switch
    {
        TaskType.BeautyArtist => HasMakeup(job.GetRole(GameRoleID.Girl), key),
        TaskType.BeautyArtist_boy => HasMakeup(job.GetRole(GameRoleID.Boy), key),
        TaskType.BestMan => Wears(job.GameSecondaryRoleDb.GroomsmanData, key),
        TaskType.Bridesmaids => key.Contains("bouquets", StringComparison.Ordinal) ? job.BouquetIndex > 0 : Wears(job.GameSecondaryRoleDb.BridesmaidData, key),
        TaskType.BridalSaloon => Wears(job.GetRole(GameRoleID.Girl), key),
        TaskType.GroomSaloon => Wears(job.GetRole(GameRoleID.Boy), key),
        TaskType.Cake => job.WeddingData.cakeData.ContainItem(key),
        _ => true,
    };

    private static bool HasMakeup(GameRoleDB? role, string key) => key.Contains("Hair", StringComparison.Ordinal)
        || role is not null && role.MakeUpData.MakeupDataList.Exists(m => m.category.ToString().Contains(key, StringComparison.Ordinal));

    private static bool Wears(GameRoleDB? role, string key) => role is not null && ContainsTarget(key, role.CharacterDressDatas);

    /// <summary>A dress item's id contains its category's.</summary>
    public static bool ContainsTarget(string key, List<string> originData) => originData.Exists(id => id.Contains(key, StringComparison.Ordinal));
}
