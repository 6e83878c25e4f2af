using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// Opens one of the player's boxes: its contents, their history and the box that is gone are one step. A box that gives nothing, since
/// it isn't due, stays with the player; one with nothing in it is used up.
/// </summary>
public sealed class CollectMysteryBoxCommand : GameCommand
{
    [Inject] public ItemConfigData mysteryBoxItem = null!;
    [Inject] public RewardService rewardService = null!;
    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;
    [Inject] public MysteryBoxOpenedSignal mysteryBoxOpenedSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;

    public override void Execute()
    {
        Tell("Execute");
        if (FindFault() is { } fault)
        {
            Log.Error($"{Tag}: {fault}");
            return;
        }
        var series = mysteryBoxItem.itemTypeKey;
        var ids = rewardService.RewardsList(series).ConvertAll(static item => item.id);
        var drawn = new RewardData();
        recordChanges.Change(() =>
        {
            drawn = rewardService.CollectRandomReward(series, ids, checkIfEligible: true);
            if (drawn.rewardItemId is not null) inventoryStateModel.DecreaseQuantity(mysteryBoxItem.id, 1);
        });
        mysteryBoxOpenedSignal.Dispatch(new(drawn.rewards, drawn.rewardItemId));
    }

    private string? FindFault()
    {
        if (mysteryBoxItem.itemType != ItemType.Reward) return $"CollectMysteryBox - input item is not of reward type : {mysteryBoxItem.id}";
        var id = mysteryBoxItem.itemTypeKey;
        if (rewardConfigModel.GetById(id) is not { } series) return $"Cannot find reward with id : {id}";
        if (series.rewardType != RewardType.MysteryBox) return $"Attempted to collect mystery box using a reward of a different type. Reward Id: {id}";
        return inventoryStateModel.GetQuantity(mysteryBoxItem.id) > 0 ? null : $"the player has no box : {mysteryBoxItem.id}";
    }
}

/// <summary>Pays the contents of an opened box once more. Nobody counts how often.</summary>
public sealed class DoubleUpMysteryBoxCommand : GameCommand
{
    [Inject] public MysteryBoxData mbData = null!;
    [Inject] public CollectGameElementsSignal collectGameElementsSignal = null!;

    public override void Execute()
    {
        Tell("Doubling up mystery box prizes");
        if (mbData.rewards is { Count: > 0 } rewards) collectGameElementsSignal.Dispatch(rewards);
    }
}
