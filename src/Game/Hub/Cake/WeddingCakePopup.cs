using Engine;
using Game.Jobs;
using Lumora.App;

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

    /// <summary>Nobody marries with bare dough.</summary>
    [Setting] public SceneObject notYet = null!;

    private WeddingCakeView _view = null!;
    private CakeCategoryButton _tab = null!;
    private bool _goesBack;
    private CakeItemButton? _lastPutOn;
    private double _putOnAt;

    /// <summary>The couple's wishes are of this shop; in another one they can't be fulfilled.</summary>
    private bool _isWished;

    /// <summary>The design that is edited. The job has it from the first choice on.</summary>
    private CakeData m_CakeData = null!;

    /// <summary>The designer of the design's own shop.</summary>
    public static WeddingCakePopup Create(CakeData cakeData, SceneObject parent)
    {
        var designer = Create<WeddingCakePopup>($"wedding_popup_cake_{cakeData.type.Padded(2)}", parent);
        designer.SetCakeData(cakeData);
        return designer;
    }

    /// <summary>Whatever comes of it, the wedding shows this cake and none by chance.</summary>
    public void SetCakeData(CakeData cakeData)
    {
        cakeData.randomEnable = false;
        m_CakeData = cakeData;
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Known before the first touch, which may come while the panel still slides.
        _isWished = Job.GetTaskItem(TaskType.Cake)?.TaskTargetItems is [var first, ..] && WeddingTaskConfigData.GetShopIndex(first.TargetItem) == m_CakeData.type;
        _view = WeddingCakeView.Create();
        _view.LoadCake(m_CakeData);
        m_RawImageCake.Source = _view.Picture;
        _view.RotateControl.SetRotateCollider(turnArea, m_RotateButton);
        foreach (var tab in tabs) tab.OnClickEvent += _ => SelectTab(tab);
        foreach (var item in items) item.OnClickEvent += _ => SelectItem(item);
        turnArea.Get<DropPlace>()!.Dropped += thing =>
        {
            SelectItem((CakeItemButton)thing, isDropped: true);
            GetInParents<OfficePeople>()?.Like();
        };
        SelectTab(tabs[0]);
        OfferToGoOn();
    }

    private void OfferToGoOn()
    {
        notYet.SetActive(!IsDecorated);
        if (IsDecorated) m_ButtonOK.PopIn();
        else m_ButtonOK.Hide();
    }

    /// <summary>There is more than bare dough: it can be taken as it is.</summary>
    private bool IsDecorated => Enum.GetValues<CakeCategory>().Any(c => c != CakeCategory.Shape && m_CakeData.GetIndex(c) > 0);

    public override SceneObject? NextStep
    {
        get
        {
            var wishes = _isWished ? Job.GetTaskItem(TaskType.Cake)!.TaskTargetItems.FindAll(static w => !w.Complete) : [];
            if (items.Find(i => i.Object.ActiveInHierarchy && IsWished(_tab.category, i.Index)) is { } item) return item.Object;
            if (tabs.Find(t => CakeConfigData.GetItemList(m_CakeData.type, t.category).Any(i => IsWished(t.category, i))) is { } tab) return tab.Object;
            if (IsDecorated) return m_ButtonOK.Object;
            return (_tab.category == CakeCategory.Color ? (Component)items[0] : tabs.Find(static t => t.category == CakeCategory.Color)!).Object;

            bool IsWished(CakeCategory category, int index) =>
                wishes.Exists(w => w.TargetItem == WeddingTaskConfigData.GetTaskCakeID(m_CakeData.type, category, index));
        }
    }

    protected override void OnShow()
    {
        if (_isWished) m_TaskTip.ShowTip(Job.GetTaskItem(TaskType.Cake));
    }

    private void SelectTab(CakeCategoryButton selected)
    {
        (_tab, _lastPutOn) = (selected, null);
        foreach (var tab in tabs) tab.SetSelectedEnable(tab == selected);
        ShowItems();
    }

    private void ShowItems()
    {
        var offered = CakeConfigData.GetItemList(m_CakeData.type, _tab.category);
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Object.SetActive(i < offered.Count);
            if (i < offered.Count) items[i].SetInfo(_tab.category, offered[i], offered[i] == m_CakeData.GetIndex(_tab.category));
        }
    }

    /// <summary>A second click takes a thing off again; shape and colour stay, as a dress does, and so does what is dropped on the cake.</summary>
    private void SelectItem(CakeItemButton item, bool isDropped = false)
    {
        if (IsHiding || item == _lastPutOn && Time.Now - _putOnAt < DoubleClickSeconds) return;
        var category = _tab.category;
        var isTakenOff = !isDropped && category is not (CakeCategory.Shape or CakeCategory.Color) && m_CakeData.GetIndex(category) == item.Index;
        (_lastPutOn, _putOnAt) = (isTakenOff ? null : item, Time.Now);
        m_CakeData.SetIndex(category, isTakenOff ? 0 : item.Index);
        UpdateCake(category, isTakenOff);
        ShowItems();
        Job.WeddingData.cakeData = m_CakeData;
        TaskModule.SaveCurTask();
        if (_isWished) UseSignal.Dispatch(TaskType.Cake, isTakenOff ? "itemcancel" : WeddingTaskConfigData.GetTaskCakeID(m_CakeData.type, category, item.Index));
        OfferToGoOn();
    }

    private void UpdateCake(CakeCategory category, bool isTakenOff)
    {
        if (category == CakeCategory.Shape) _view.LoadCake(m_CakeData);
        else _view.UpdatePart(category);
        _view.Cake!.PlayEffect(isTakenOff ? CakeCategory.Shape : category);
    }

    protected override void OnBackClick()
    {
        // After OK there is no way back, also not in the moment in which the panel leaves.
        if (IsHiding) return;
        _goesBack = true;
        Hide(false);
    }

    protected override void OnBackButtonClick() => OnBackClick();

    protected override void OnHide(bool isOk)
    {
        Job.WeddingData.cakeData = m_CakeData;
        if (isOk) Job.WeddingData.finishedCake = null;
        else Job.BringBackCake();
        if (isOk) TaskManager.CompleteTask(TaskType.Cake);
        TaskModule.SaveCurTask();
    }

    protected override void OnPresented() => _view.Cake!.PlayEffect(CakeCategory.Top);

    /// <summary>One step back leads to the shops; whoever opened them hears only of the real end.</summary>
    protected override void OnHidden(bool isOk)
    {
        if (_goesBack) WeddingSelectCakeView.Create(Object.Parent!).OnCloseAction = OnCloseAction;
        else base.OnHidden(isOk);
    }

    /// <summary>The cake stands in a place of its own, not below the pop-up.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Alive(_view)) SceneObject.Destroy(_view.Object);
    }
}
