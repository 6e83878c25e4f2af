using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>Chooses one of three cake shops; its designer opens next and completes the task.</summary>
public sealed class WeddingSelectCakeView : SlidingView
{
    [Setting] public List<WeddingSelectItemButton> items = [];

    private WeddingSelectItemButton? _chosen;

    public static WeddingSelectCakeView Create(SceneObject parent) => Create<WeddingSelectCakeView>("wedding_popup_selectcake", parent);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var design = Job.WeddingData.cakeData;
        design.randomEnable = false;
        foreach (var item in items)
        {
            item.SetChosen(item.ItemTag.index == design.type && Job.HasCake);
            item.OnClickAction = chosen =>
            {
                if (IsHiding) return;
                foreach (var other in items) other.SetChosen(other == chosen);
                _chosen = chosen;
                Hide(true);
            };
        }
    }

    public override SceneObject? NextStep => items[Math.Max(0, items.FindIndex(i => i.ItemTag.index == NextShop))].Object;

    /// <summary>The one that is wished for; after that, or without a wish, the one where the cake stands.</summary>
    private int NextShop => Job.GetTaskItem(TaskType.Cake)?.TaskTargetItems is [{ Complete: false } wish, ..]
        ? WeddingTaskConfigData.GetShopIndex(wish.TargetItem)
        : Job.WeddingData.cakeData.type;

    /// <summary>The couple's wishes lead to one shop: that is what is shown here.</summary>
    protected override void OnShow()
    {
        if (Job.GetTaskItem(TaskType.Cake)?.TaskTargetItems is not [var first, ..]) return;
        var shop = WeddingChoices.CakeShops.Chosen(WeddingTaskConfigData.GetShopIndex(first.TargetItem));
        m_TaskTip.ShowTip(new TaskItem(TaskType.Cake,
            new TaskTargetItem { TargetItem = first.TargetItem, IconName = shop.WishPicture, Complete = first.Complete }));
    }

    /// <summary>OK takes the shop that is marked.</summary>
    protected override void OnHide(bool isOk)
    {
        if (isOk) _chosen ??= items.Find(i => i.ItemTag.index == Job.WeddingData.cakeData.type);
    }

    protected override void OnHidden(bool isOk)
    {
        if (_chosen is null)
        {
            base.OnHidden(isOk);
            return;
        }
        if (Job.WeddingData.cakeData.type != _chosen.ItemTag.index)
        {
            Job.BeginCake(_chosen.ItemTag.index);
            TaskModule.SaveCurTask();
            UseSignal.Dispatch(TaskType.Cake, "shop_change");
        }
        WeddingCakePopup.Create(Job.WeddingData.cakeData, Object.Parent!).OnCloseAction = OnCloseAction;
    }
}
