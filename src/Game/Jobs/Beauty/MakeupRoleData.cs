/*
 * Keeps one person's make-up as a list of category and index pairs, with the hair colour's index
 * beside it. The factories fill the list through Of, and later choices go in by category through
 * SetItemData. A category should stand in the list once, since GetItemData stops at the first
 * match and a second entry would never be seen.
 */
using Engine;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>All make-up of one person; stored with the job.</summary>
public sealed class MakeupRoleData
{
    public List<MakeupRoleItemData> MakeupDataList = [];
    public int hairColorIndex = 1;

    /// <summary>Of a person nobody has styled yet.</summary>
    public static MakeupRoleData GetDefaultData() => Of(
        (GameMakeupCategory.Hair, 1), (GameMakeupCategory.HairBoy, 1), (GameMakeupCategory.Eyecolor, 1), (GameMakeupCategory.Eyelash, 1),
        (GameMakeupCategory.Lipstick, 0), (GameMakeupCategory.Beard, 0), (GameMakeupCategory.Eyebrow, 0), (GameMakeupCategory.Moustache, 0));

    /// <summary>Of a new customer: own eyes and lashes, the rest plain.</summary>
    public static MakeupRoleData GetRandomData() => Of(
        (GameMakeupCategory.Eyebrow, 1), (GameMakeupCategory.Eyecolor, GetBasicEnableData(GameMakeupCategory.Eyecolor).index),
        (GameMakeupCategory.Eyelash, GetBasicEnableData(GameMakeupCategory.Eyelash).index),
        (GameMakeupCategory.Lipstick, 1), (GameMakeupCategory.Beard, 0), (GameMakeupCategory.Moustache, 0));

    /// <summary>One by chance that everybody may have.</summary>
    public static MakeupRoleItemData GetBasicEnableData(GameMakeupCategory category) =>
        new(category, Chance.One([.. Enumerable.Range(1, 9).Where(i => GameMakeupData.ItemLockType(category, i) == LumoLockType.Non)]));

    /// <summary>Shares nothing with this one.</summary>
    public MakeupRoleData Clone() =>
        new() { MakeupDataList = [.. MakeupDataList.Select(static i => new MakeupRoleItemData(i.category, i.index))], hairColorIndex = hairColorIndex };

    /// <summary>
    /// Null when the category has no entry, as for Hair after GetRandomData; that differs from an
    /// entry with index 0. The result is the stored item itself, so changing it changes this
    /// person.
    /// </summary>
    public MakeupRoleItemData? GetItemData(GameMakeupCategory category) => MakeupDataList.Find(i => i.category == category);

    /// <summary>
    /// Setting Lipstick 4 over Lipstick 1 rewrites that entry's index, and the list doesn't grow. A
    /// category that is new here keeps the very object passed in, so a later call for it writes
    /// into that object.
    /// </summary>
    public void SetItemData(MakeupRoleItemData item)
    {
        if (GetItemData(item.category) is { } known) known.index = item.index;
        else MakeupDataList.Add(item);
    }

    private static MakeupRoleData Of(params (GameMakeupCategory Category, int Index)[] items) =>
        new() { MakeupDataList = [.. items.Select(i => new MakeupRoleItemData(i.Category, i.Index))] };
}
