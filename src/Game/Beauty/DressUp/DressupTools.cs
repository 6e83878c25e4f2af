using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Tells the job's task what is worn, and gives the bridesmaid her flowers.</summary>
public sealed class DressupTools
{
    private SceneObject? _bouquetObj;

    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;
    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;

    public void UseItem(RoleGender gender, bool secondary, string key) => UseItem(gender == RoleGender.Female, secondary, key);

    public void UseItem(bool isGirl, bool secondary, string key) => UseItemSignal.Dispatch((isGirl, secondary) switch
    {
        (true, true) => TaskType.Bridesmaids,
        (false, true) => TaskType.BestMan,
        (true, false) => TaskType.BridalSaloon,
        _ => TaskType.GroomSaloon,
    }, key);

    /// <param name="role">Holds them in the right hand, instead of those before.</param>
    /// <param name="index">From 1; 0 for none, which changes nothing.</param>
    /// <param name="done">Only called when there are flowers.</param>
    public void AddBouquets(LumoRoleEntity role, int index, Action? done)
    {
        if (index == 0) return;
        RemoveBouquets();
        _bouquetObj = LumoLoad.Instantiate($"flower/bouquets_{index.Padded(3)}", role.Body.GetBone(LumoRoleBoneID.Hand_Right)?.Object);
        if (_bouquetObj is null) return;
        BouquetGrip.Take(_bouquetObj.Transform);
        done?.Invoke();
    }

    /// <summary>The flowers in somebody's hand, if any.</summary>
    public SceneObject? BouquetOf(LumoRoleEntity role) =>
        Alive(_bouquetObj) && _bouquetObj.Parent == role.Body.GetBone(LumoRoleBoneID.Hand_Right)?.Object ? _bouquetObj : null;

    public void RemoveBouquets()
    {
        if (Alive(_bouquetObj)) SceneObject.Destroy(_bouquetObj);
        _bouquetObj = null;
    }
}
