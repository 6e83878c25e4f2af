using Game.Jobs;

namespace Game.Stage;

/// <summary>What shows a wish that has come true: the couple may have got other things of the kind than those that they dreamt of.</summary>
public static class WishPictures
{
    /// <param name="key">Of the wish; the task's name stands for all that belongs to it.</param>
    /// <returns>None where the wish's own picture is right.</returns>
    public static string? OfWorn(TaskSystem job, TaskType type, string key)
    {
        if (type == TaskType.Bridesmaids && TargetCheck.IsForFlowers(key)) return new MakeupRoleItemData(GameMakeupCategory.Bouquets, job.BouquetIndex).GetIconPath();
        if (key == type.ToString()) key = type is TaskType.BridalSaloon or TaskType.Bridesmaids ? "dress" : "jacket";
        return TargetCheck.WornFor(job, type, key) is { } worn ? $"Sprite/dress/{LooseTies.WithVariants([worn])[0]}" : null;
    }
}
