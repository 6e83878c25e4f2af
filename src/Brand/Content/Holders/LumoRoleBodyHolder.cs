namespace Lumora.Content;

/// <summary>Which objects of a character's model are its important bones and renderers.</summary>
public sealed class LumoRoleBodyHolder : LumoHolderBase
{
    public Dictionary<LumoRoleBoneID, string> bodyBones = [];
    public Dictionary<LumoRoleRendererID, string> bodyRenderers = [];
}
