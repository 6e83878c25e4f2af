using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The cake designer of one shop: tabs, eight things to choose from, and the cake as it becomes.</summary>
public sealed class WeddingCakePopup : SlidingView
{
    /// <summary>A second click that comes sooner was meant as one with the first.</summary>
    private const double DoubleClickSeconds = 0.5;

    [Setting] public List<CakeCategoryButton> tabs = [];
    [Setting] public List<CakeItemButton> items = [];
    [Setting] public TextureImage m_RawImageCake = null!;
    [Setting] public CakeTurnArea turnArea = null!;
    [Setting] public CakeRotateButton m_RotateButton = null!;

    private WeddingCakeView _view = null!;
    private CakeCategoryButton _tab = null!;
    private bool _goesBack;
    private CakeItemButton? _lastPutOn;
    private double _putOnAt;

    /// <summary>The couple's wishes are of this shop; in another one they can't be fulfilled.</summary>
    private bool _isWished;

    private CakeData Design => Job.WeddingData.cakeData;

    public static void Open(int shop, SceneObject parent, Action<bool>? closed) =>
        LumoLoad.Instantiate<WeddingCakePopup>($"wedding_popup_cake_0{shop}", parent, TransStayOption.Local)!.OnCloseAction = closed;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Design.randomEnable = false;
        _view = LumoLoad.Instantiate<WeddingCakeView>("cakemake_3D")!;
        _view.LoadCake(Design);
        m_RawImageCake.Source = _view.Picture;
        _view.RotateControl.SetRotateCollider(turnArea, m_RotateButton);
        foreach (var tab in tabs) tab.OnClickEvent += _ => SelectTab(tab);
        foreach (var item in items) item.OnClickEvent += _ => SelectItem(item);
        SelectTab(tabs[0]);
        if (IsDecorated) m_ButtonOK.PopIn();
    }

    /// <summary>There is more than bare dough: it can be taken as it is.</summary>
    private bool IsDecorated => Enum.GetValues<CakeCategory>().Any(c => c != CakeCategory.Shape && Design.GetIndex(c) > 0);

    protected override void OnShow()
    {
        var task = Job.GetTaskItem(TaskType.Cake);
        _isWished = task?.TaskTargetItems is [var first, ..] && WeddingTaskConfigData.GetShopIndex(first.TargetItem) == Design.type;
        if (_isWished) m_TaskTip.ShowTip(task);
    }

    private void SelectTab(CakeCategoryButton selected)
    {
        (_tab, _lastPutOn) = (selected, null);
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
        if (IsHiding || item == _lastPutOn && Time.Now - _putOnAt < DoubleClickSeconds) return;
        m_ButtonOK.PopIn();
        var category = _tab.category;
        var isTakenOff = category != CakeCategory.Shape && Design.GetIndex(category) == item.Index;
        (_lastPutOn, _putOnAt) = (isTakenOff ? null : item, Time.Now);
        Design.SetIndex(category, isTakenOff ? 0 : item.Index);
        if (category == CakeCategory.Shape) _view.LoadCake(Design);
        else _view.Cake!.UpdatePart(category);
        _view.Cake!.PlayEffect(isTakenOff ? CakeCategory.Shape : category);
        ShowItems();
        TaskModule.SaveCurTask();
        if (_isWished) UseSignal.Dispatch(TaskType.Cake, isTakenOff ? "itemcancel" : WeddingTaskConfigData.GetTaskCakeID(Design.type, category, item.Index));
    }

    protected override void OnBackClick()
    {
        _goesBack = true;
        Hide(false);
    }

    protected override void OnBackButtonClick() => OnBackClick();

    protected override void OnHide(bool isOk)
    {
        if (isOk) Job.WeddingData.finishedCake = null;
        else Job.BringBackCake();
        if (isOk) TaskManager.CompleteTask(TaskType.Cake);
        TaskModule.SaveCurTask();
    }

    /// <summary>One step back leads to the shops; whoever opened them hears only of the real end.</summary>
    protected override void OnHidden(bool isOk)
    {
        if (_goesBack) PreparationTemplates.Open("wedding_popup_selectcake", Object.Parent!, OnCloseAction);
        else base.OnHidden(isOk);
    }

    /// <summary>The cake stands in a place of its own, not below the pop-up.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Alive(_view)) SceneObject.Destroy(_view.Object);
    }
}
