using System.Globalization;

namespace Game.Jobs;

/// <summary>The keys by which the office's preparation pop-ups report a choice.</summary>
public static class WeddingTaskConfigData
{
    public static string GetTaskID(TaskType type, int index) => type switch
    {
        TaskType.Venue => Number("choose_vence_", index),
        TaskType.DJs => Number("choose_dj_", index),
        TaskType.ThanksCard => Number("choose_card_", index),
        _ => "",
    };

    public static string GetTaskCakeID(int shopIndex, CakeCategory category, int index) =>
        $"shop_{shopIndex.Padded(3)}|{category.GetItemID(index)}";

    /// <summary>The shop of a cake's key.</summary>
    public static int GetShopIndex(string key) => int.Parse(key.AsSpan(key.IndexOf('_') + 1, 3), CultureInfo.InvariantCulture);

    private static string Number(string start, int index) => start + index.Padded(2);
}
