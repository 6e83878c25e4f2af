using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>Chooses one of three cake shops; its designer opens next and completes the task.</summary>
public sealed class WeddingSelectCakeView : SlidingView
{
    [Setting] public List<WeddingSelectItemButton> items = [];

    private WeddingSelectItemButton? _chosen;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var design = Job.WeddingData.cakeData;
        design.randomEnable = false;
        foreach (var item in items)
        {
            item.SetChosen(item.tagIndex == design.type);
            item.OnClickEvent += _ =>
            {
                if (IsHiding) return;
                foreach (var other in items) other.SetChosen(other == item);
                _chosen = item;
                Hide(true);
            };
        }
    }

    /// <summary>The couple's wishes lead to one shop: that is what is shown here.</summary>
    protected override void OnShow()
    {
        if (Job.GetTaskItem(TaskType.Cake)?.TaskTargetItems is not [var first, ..]) return;
        var shop = WeddingTaskConfigData.GetShopIndex(first.TargetItem).Padded(2);
        m_TaskTip.ShowTip(new TaskItem(TaskType.Cake,
            new TaskTargetItem { TargetItem = first.TargetItem, IconName = $"choose/ico_bakery_{shop}", Complete = first.Complete }));
    }

    protected override void OnHidden(bool isOk)
    {
        if (_chosen is null)
        {
            base.OnHidden(isOk);
            return;
        }
        if (Job.WeddingData.cakeData.type != _chosen.tagIndex)
        {
            var design = CakeData.GetDefaultData();
            (design.type, design.randomEnable) = (_chosen.tagIndex, false);
            design.SetIndex(CakeCategory.Shape, _chosen.tagIndex == 3 ? 2 : 1);
            Job.WeddingData.cakeData = design;
            TaskModule.SaveCurTask();
            UseSignal.Dispatch(TaskType.Cake, "shop_change");
        }
        WeddingCakePopup.Open(_chosen.tagIndex, Object.Parent!, OnCloseAction);
    }
}
