namespace Lumora.Content;

/// <summary>What make-up there is. A scene that lets people be painted binds its own.</summary>
public interface ILumoMakeupData
{
    IReadOnlyList<LumoMakeupCategoryData> GetCategoryList();

    LumoMakeupCategoryData? GetCategoryData(LumoMakeupCategory category);

    IReadOnlyList<LumoMakeupItemData> GetItemList(LumoMakeupCategory category);

    /// <summary>The texture of the surface's material; empty for the main one.</summary>
    string GetMaterialProperty(LumoMakeupPaintLayer layer);
}
