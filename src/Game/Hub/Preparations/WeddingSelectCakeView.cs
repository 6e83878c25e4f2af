using Engine;
using Game.Shell;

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
            item.mark.SetActive(item.tagIndex == design.type);
            item.OnClickEvent += _ =>
            {
                if (IsHiding) return;
                foreach (var other in items) other.mark.SetActive(other == item);
                _chosen = item;
                Hide(true);
            };
        }
    }

    protected override void OnShow() => m_TaskTip.ShowTip(Job.GetTaskItem(TaskType.Cake));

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
