namespace Lumora.Content;

/// <summary>Which objects of a character's model are its important bones and renderers.</summary>
public sealed class LumoRoleBodyHolder : LumoHolderBase
{
    /// <summary>By names of <see cref="LumoRoleBoneID"/>; <see cref="LumoRoleBody"/> tells of names that are none.</summary>
    public Dictionary<string, string> bodyBones = [];

    /// <summary>By names of <see cref="LumoRoleRendererID"/>.</summary>
    public Dictionary<string, string> bodyRenderers = [];
}
