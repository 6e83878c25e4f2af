namespace Lumora.Content;

/// <summary>What a kind of person may choose from, by dressing room.</summary>
public sealed class LumoRoleDressHolder : LumoHolderBase
{
    public List<LumoRoleDressSceneHolder> sceneHolders = [];

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        foreach (var scene in sceneHolders) scene.LinkParent(this);
    }

    public LumoRoleDressSceneHolder? GetSceneHolder(string sceneId) => sceneHolders.Find(s => s.id == sceneId);
}
