using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>Makes people, and keeps the main ones for the whole run.</summary>
public sealed class LumoRoleControl : GameView
{
    private readonly Dictionary<string, LumoRoleEntity> _mainRoles = [];

    [Inject] public LumoAssetControl assetControl { get; set; } = null!;

    /// <summary>Who is being dressed or made up; scenes set and read it.</summary>
    public LumoRoleEntity? CurRole { get; set; }

    public static string GetRoleKey(string roleId, string roleName) => $"{roleId}|{roleName}";

    /// <summary>The same person each time, below this control, so that scenes don't take them along.</summary>
    public LumoRoleEntity? GetOrCreateMainRole(string roleId, string roleName, bool recordDress)
    {
        var key = GetRoleKey(roleId, roleName);
        if (Living(_mainRoles.GetValueOrDefault(key)) is { } known) return known;
        if (CreateTempRole(roleId, roleName, Object, recordDress) is not { } made) return null;
        return _mainRoles[key] = made;
    }

    public bool DestoryMainRole(string roleId, string roleName) => DestoryMainRole(GetRoleKey(roleId, roleName));

    /// <returns>False when there is nobody of that key.</returns>
    public bool DestoryMainRole(string roleKey)
    {
        if (!_mainRoles.Remove(roleKey, out var role)) return false;
        if (Alive(role)) SceneObject.Destroy(role.Object);
        return true;
    }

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
        // Complete before they go below a parent, which may be asleep.
        var role = new SceneObject(roleName).Add<LumoRoleEntity>();
        (role.DressRecrodKey, role.IsDressRecordActive) = (GetRoleKey(roleId, roleName), recordDress);
        role.Init(holder);
        LumoLoad.SetParent(role.Object, parent, TransStayOption.Non);
        role.TakeLayerOfParent();
        return role;
    }
}
