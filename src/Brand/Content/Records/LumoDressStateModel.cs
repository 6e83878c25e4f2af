/*
 * Hands worn items to and from the state data, and saves after each update so callers need not.
 */
namespace Lumora.Content;

public sealed class LumoDressStateModel : LumoLockableStateModel<LumoDressStateData>
{
    public IReadOnlyList<string>? GetRoleDressItems(string roleKey) => _data.GetRoleDressItems(roleKey);

    public void UpdateRoleDressItems(string roleKey, IEnumerable<string> dressItemIds)
    {
        _data.UpdateRoleDressItems(roleKey, dressItemIds);
        Save();
    }
}
