using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>Makes people.</summary>
public sealed class LumoRoleControl : GameView
{
    [Inject] public LumoAssetControl assetControl { get; set; } = null!;

    /// <summary>Who is being dressed or made up; scenes set and read it.</summary>
    public LumoRoleEntity? CurRole { get; set; }

    public static string GetRoleKey(string roleId, string roleName) => $"{roleId}|{roleName}";

    /// <summary>A person in their basic clothes, who belongs to the caller. None when there is no such role.</summary>
    /// <param name="roleId">Of the asset configuration.</param>
    /// <param name="roleName">For the object.</param>
    /// <param name="parent">They stand at its origin.</param>
    /// <param name="recordDress">Keeps what they wear for the next time, under the role's id and name.</param>
    public LumoRoleEntity? CreateTempRole(string roleId, string roleName, SceneObject? parent, bool recordDress = false)
    {
        if (assetControl.ConfigHolder?.GetRoleHolder(roleId) is not { } holder)
        {
            Log.Error($"{nameof(LumoRoleControl)}->CreateTempRole: can NOT found role holder for role id {roleId}");
            return null;
        }
        var role = new SceneObject(roleName, parent).Add<LumoRoleEntity>();
        role.DressRecordKey = recordDress ? GetRoleKey(roleId, roleName) : null;
        role.Init(holder);
        return role;
    }
}
