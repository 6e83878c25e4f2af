namespace Game.Jobs;

/// <summary>One cake's design; stored with the job.</summary>
public sealed class CakeData
{
    /// <summary>The shop.</summary>
    public int type;

    /// <summary>The item of each <see cref="CakeCategory"/>; 0 for none.</summary>
    public int[] saveData = new int[6];

    /// <summary>Nobody has designed it yet: the wedding shows a cake by chance.</summary>
    public bool randomEnable = true;

    public static CakeData GetDefaultData() => new() { type = 1, saveData = [1, 0, 0, 0, 0, 0] };

    /// <summary>What a shop's designer starts with.</summary>
    public static CakeData GetShopData(int shop) => new() { type = shop, saveData = [CakeConfigData.GetShapeList(shop)[0], 0, 0, 0, 0, 0], randomEnable = false };

    public static CakeData GetRandomData()
    {
        var data = new CakeData { type = Pick.One(WeddingChoices.CakeShops).Number };
        foreach (var category in Enum.GetValues<CakeCategory>())
            data.SetIndex(category, Pick.One(CakeConfigData.GetItemList(data.type, category)));
        return data;
    }

    /// <summary>Somebody has made something of what the shop begins with.</summary>
    public bool IsBegun => !saveData.AsSpan().SequenceEqual(GetShopData(type).saveData);

    /// <summary>Whether the design has what a task's key names.</summary>
    public bool ContainItem(string key) =>
        Enum.GetValues<CakeCategory>().Any(c => WeddingTaskConfigData.GetTaskCakeID(type, c, GetIndex(c)) == key);

    /// <summary>A category's place in the design; one that nobody knows means the shape.</summary>
    public static int GetCategoryIndex(CakeCategory category) => category is >= CakeCategory.Color and <= CakeCategory.Top ? (int)category : 0;

    public int GetIndex(CakeCategory category) => saveData[GetCategoryIndex(category)];

    public void SetIndex(CakeCategory category, int index) => saveData[GetCategoryIndex(category)] = index;
}
