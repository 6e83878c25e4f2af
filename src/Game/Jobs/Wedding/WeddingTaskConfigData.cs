using System.Globalization;
using Engine;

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
    public static int GetShopIndex(string key) => int.Parse(key.AsSpan()[(key.IndexOf('_') + 1)..key.IndexOf('|')], CultureInfo.InvariantCulture);

    /// <summary>A wish for any part of a cake, from any shop.</summary>
    public static TaskTargetItem CreateCakeItem()
    {
        var shop = Pick.One(WeddingChoices.CakeShops).Number;
        var category = Pick.One(CakeConfigData.GetCategoryList(shop));
        var items = CakeConfigData.GetItemList(shop, category);
        return CakeItem(shop, category, items[Chance.Next(category == CakeCategory.Shape ? 1 : 0, items.Count)]);
    }

    /// <summary>Forms are those of the first shop.</summary>
    public static TaskTargetItem CreateTargetCakeItem(CakeCategory category, int index) =>
        CakeItem(category == CakeCategory.Shape ? 1 : Pick.One(WeddingChoices.CakeShops).Number, category, index);

    private static TaskTargetItem CakeItem(int shop, CakeCategory category, int index) =>
        new() { IconName = category.GetItemImagePath(index), TargetItem = GetTaskCakeID(shop, category, index) };

    /// <param name="targetindex">0 for one by chance, as in the next two.</param>
    public static TaskTargetItem CreateDJItem(int targetindex = 0) => Item(TaskType.DJs, WeddingChoices.Bands, targetindex);

    public static TaskTargetItem CreateVenueItem(int targetindex = 0) => Item(TaskType.Venue, WeddingChoices.Venues, targetindex);

    /// <param name="cardArray">What the job offers.</param>
    /// <inheritdoc cref="CreateDJItem"/>
    public static TaskTargetItem CreateCardItem(int[] cardArray, int targetindex = 0) =>
        Item(TaskType.ThanksCard, WeddingChoices.Cards, targetindex > 0 ? targetindex : Pick.One(cardArray));

    private static TaskTargetItem Item(TaskType type, IReadOnlyList<WeddingChoice> offers, int index)
    {
        var offer = index > 0 ? offers.Chosen(index) : Pick.One(offers);
        return new() { IconName = offer.WishPicture, TargetItem = GetTaskID(type, offer.Number) };
    }

    private static string Number(string start, int index) => start + index.Padded(2);
}
