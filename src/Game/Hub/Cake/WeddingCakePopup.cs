using Engine;
using Game.Shell;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The cake designer of one shop: tabs, eight things to choose from, and the cake as it becomes.</summary>
public sealed class WeddingCakePopup : SlidingView
{
    [Setting] public List<CakeCategoryButton> tabs = [];
    [Setting] public List<CakeItemButton> items = [];
    [Setting] public TextureImage m_RawImageCake = null!;
    [Setting] public CakeTurnArea turnArea = null!;

    private WeddingCakeView _view = null!;
    private CakeCategoryButton _tab = null!;
    private bool _goesBack;

    private CakeData Design => Job.WeddingData.cakeData;

    public static void Open(int shop, SceneObject parent, Action<bool>? closed) =>
        LumoLoad.Instantiate<WeddingCakePopup>($"wedding_popup_cake_0{shop}", parent, TransStayOption.Local)!.OnCloseAction = closed;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Design.randomEnable = false;
        _view = LumoLoad.Instantiate<WeddingCakeView>("cakemake_3D")!;
        _view.LoadCake(Design);
        (m_RawImageCake.Source, turnArea.View) = (_view.Picture, _view);
        foreach (var tab in tabs) tab.OnClickEvent += _ => SelectTab(tab);
        foreach (var item in items) item.OnClickEvent += _ => SelectItem(item);
        SelectTab(tabs[0]);
    }

    protected override void OnShow()
    {
        m_ButtonOK.PopIn();
        m_TaskTip.ShowTip(Job.GetTaskItem(TaskType.Cake));
    }

    private void SelectTab(CakeCategoryButton selected)
    {
        _tab = selected;
        foreach (var tab in tabs) tab.SetSelectedEnable(tab == selected);
        ShowItems();
    }

    private void ShowItems()
    {
        var offered = CakeConfigData.GetItemList(Design.type, _tab.category);
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Object.SetActive(i < offered.Count);
            if (i < offered.Count) items[i].SetInfo(_tab.category, offered[i], offered[i] == Design.GetIndex(_tab.category));
        }
    }

    /// <summary>A second click takes a thing off again; a cake always has a shape.</summary>
    private void SelectItem(CakeItemButton item)
    {
        var category = _tab.category;
        var isTakenOff = category != CakeCategory.Shape && Design.GetIndex(category) == item.Index;
        Design.SetIndex(category, isTakenOff ? 0 : item.Index);
        if (category == CakeCategory.Shape) _view.LoadCake(Design);
        else _view.Cake!.UpdatePart(category);
        ShowItems();
        TaskModule.SaveCurTask();
        UseSignal.Dispatch(TaskType.Cake, isTakenOff ? "itemcancel" : WeddingTaskConfigData.GetTaskCakeID(Design.type, category, item.Index));
    }

    protected override void OnBackClick()
    {
        _goesBack = true;
        Hide(false);
    }

    protected override void OnBackButtonClick() => OnBackClick();

    protected override void OnHide(bool isOk)
    {
        if (isOk) TaskManager.CompleteTask(TaskType.Cake);
        TaskModule.SaveCurTask();
    }

    /// <summary>One step back leads to the shops; whoever opened them hears only of the real end.</summary>
    protected override void OnHidden(bool isOk)
    {
        SceneObject.Destroy(_view.Object);
        if (_goesBack) PreparationTemplates.Open("wedding_popup_selectcake", Object.Parent!, OnCloseAction);
        else base.OnHidden(isOk);
    }
}
