namespace Lumora.Content;

/// <summary>A kind of person: the bride, the groom, the designer.</summary>
public sealed class LumoRoleHolder : LumoHolderBase
{
    /// <summary>The item whose model is the skeleton.</summary>
    public string boneItemId = "player";

    /// <summary>Worn wherever nothing else covers the place; together they cover everything that must not be bare.</summary>
    public List<string> basicItemIds = ["head", "body"];
    public string dressId = LumoAssetConfigHolder.CommonId;
    public string bodyId = LumoAssetConfigHolder.CommonId;
    public bool enableShadow;

    public LumoRoleDressHolder? DressHolder { get; private set; }

    public LumoRoleBodyHolder? BodyHolder { get; private set; }

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        var root = (LumoAssetConfigHolder)parentHolder!;
        (DressHolder, BodyHolder) = (root.GetRoleDressHolder(dressId), root.GetRoleBodyHolder(bodyId));
    }
}
