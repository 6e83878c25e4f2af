using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// The side panel of make-up and dressing, for one person: tabs to change to the other one, categories, a list of things to tap or to pull
/// out, and the button that leads on. It is made hidden, slides in with <see cref="ShowPanel"/>, and is gone after <see cref="HidePanel"/>.
/// </summary>
/// <typeparam name="TCategory">The buttons of its categories.</typeparam>
public abstract class BeautyPanel<TCategory> : GameView where TCategory : BeautyCategoryButton<TCategory>
{
    private readonly HashSet<TCategory> _tried = [];
    private bool m_InHide;

    [Setting] public SceneObject _categoryScroll = null!;
    [Setting] public LumoScrollControl _itemScroll = null!;

    /// <summary>Slides between the places of the other two, sideways.</summary>
    [Setting] public SceneObject _popupScaleParent = null!;
    [Setting] public SceneObject _showTrans = null!;
    [Setting] public SceneObject _hideTrans = null!;
    [Setting] public double _showTime = 0.3;

    /// <summary>The tabs, each with a twin that stands back while the other person is in front.</summary>
    [Setting] public RoleTab _girlButton = null!;
    [Setting] public RoleTab _girlHideButton = null!;
    [Setting] public RoleTab _boyButton = null!;
    [Setting] public RoleTab _boyHideButton = null!;

    [Setting] public GameUIScaleButton _vButton = null!;

    /// <summary>Lies over <see cref="_vButton"/> while a wish is open.</summary>
    [Setting] public SceneObject _vButtonGrey = null!;

    [Setting] public NextBadge nextTask = null!;

    [Inject] public LumoUIButtonClickSignal ButtonClickSignal { get; set; } = null!;
    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public TargetItemUsedSignal TargetItemUsedSignal { get; set; } = null!;
    [Inject] public CancelTargetItemSignal CancelTargetItemSignal { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameTaskManager TaskManager { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    /// <summary>Whose panel it is; set by whoever makes it.</summary>
    public RoleGender _curRoleGender { get; protected set; } = RoleGender.Female;

    /// <summary>A finger pulls something out of the list, or scrolls it.</summary>
    public bool IsDragging => _itemScroll.InDrag;

    protected TCategory? m_SelectedCategoryButton { get; private set; }

    /// <summary>No wish is open, and something new was tried.</summary>
    protected bool IsReady => !_vButtonGrey.ActiveSelf && _tried.Count >= MostToTry;

    protected bool IsGirl => _curRoleGender == RoleGender.Female;

    /// <summary>Where nothing is wished for, the hand offers something of so many categories before it leads on.</summary>
    protected virtual int MostToTry => 1;

    /// <summary>Whether the hand may offer something of it that nobody wished for.</summary>
    protected virtual bool IsOffered(TCategory category) => true;

    /// <summary>Of the button that leads on.</summary>
    protected abstract string ConfirmKey { get; }

    /// <summary>The people behind the tabs.</summary>
    protected abstract (GameRoleDB? Girl, GameRoleDB? Boy) People { get; }

    /// <summary>The target key by which a job asks for the category.</summary>
    protected abstract string KeyOf(TCategory category);

    /// <summary>Makes the categories' buttons below <see cref="_categoryScroll"/>; the first one is chosen at once.</summary>
    protected abstract IEnumerable<TCategory> MakeCategories();

    /// <summary>Hangs the category's things below the list's content, which is empty.</summary>
    protected abstract void InitItems(TCategory category);

    /// <summary>Makes room for one more row, so that nobody has to find out that the list scrolls.</summary>
    /// <param name="cell">The height of a row.</param>
    /// <param name="picture">The size of the pictures, as a share of the usual one.</param>
    protected void LowerItems(float cell, float picture)
    {
        var grid = _itemScroll.GridGroup;
        (grid.CellSize, grid.Padding) = (grid.CellSize with { Y = cell }, grid.Padding with { Bottom = 0 });
        foreach (var item in _itemScroll.Content.GetAllInChildren<LumoScrollDragButton>()) item.m_DragTrans!.Transform.LocalScale = new Vector3(picture, picture, 1);
    }

    /// <summary>The player has chosen another category, whose things are in the list now.</summary>
    protected virtual void OnCategoryChanged(TCategory category) { }

    /// <summary>Its things are still to come.</summary>
    protected virtual void OnCategoryChosen(TCategory category) { }

    /// <summary>The player is done here, and goes on.</summary>
    protected virtual void OnConfirm() { }

    protected override void AddListeners()
    {
        Listen(ButtonClickSignal, OnButtonClick);
        Listen(TargetItemUsedSignal, ShowVButton);
        Listen(TargetItemUsedSignal, MarkWishes);
        Listen(CancelTargetItemSignal, _ =>
        {
            CoverVButton();
            MarkWishes();
        });
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ShowFaces();
        CheckGender(_curRoleGender);
        TaskManager.NoteWhatCameTrue(TaskManager.GetCurSceneTaskItem(IsGirl));
        InitVBtton();
        InitCategories();
        MarkWishes();
        _itemScroll.Opening = ThingsToSee;
        Object.Add<NextStepGuide>(g => g.Next = FindNextStep);
        _popupScaleParent.Transform.LocalPosition = _popupScaleParent.Transform.LocalPosition with { X = _hideTrans.Transform.LocalPosition.X };
    }

    private void InitVBtton()
    {
        nextTask.Next = () => TaskManager.GetNextTaskAfter(OwnTask)?.TaskType.AnyRequestIcon();
        CoverVButton();
        if (OwnTask is { TaskTargetItems.Count: > 0 } && !_vButtonGrey.ActiveSelf) _vButton.PopIn();
    }

    private void InitCategories()
    {
        foreach (var category in MakeCategories())
        {
            category.OnClickAction = OnCategoryClick;
            if (m_SelectedCategoryButton is null) Choose(category);
        }
        InitItems(m_SelectedCategoryButton!);
    }

    /// <summary>As they look now.</summary>
    protected void ShowFaces()
    {
        var (girl, boy) = People;
        foreach (var tab in (ReadOnlySpan<RoleTab>)[_girlButton, _girlHideButton]) tab.Show(girl);
        foreach (var tab in (ReadOnlySpan<RoleTab>)[_boyButton, _boyHideButton]) tab.Show(boy);
    }

    public void CheckGender(RoleGender gender)
    {
        if (gender == RoleGender.Female) GirlFocus();
        else BoyFocus();
    }

    /// <summary>Her tab lies in front of his.</summary>
    public void GirlFocus() => Focus(_girlButton, _girlHideButton, _boyButton, _boyHideButton);

    /// <summary>His tab lies in front of hers.</summary>
    public void BoyFocus() => Focus(_boyButton, _boyHideButton, _girlButton, _girlHideButton);

    private static void Focus(RoleTab front, RoleTab frontHidden, RoleTab back, RoleTab backHidden)
    {
        foreach (var shown in (ReadOnlySpan<RoleTab>)[front, backHidden]) shown.Object.SetActive(true);
        foreach (var hidden in (ReadOnlySpan<RoleTab>)[frontHidden, back]) hidden.Object.SetActive(false);
        front.Transform.SiblingIndex = front.Object.Parent!.ChildCount - 1;
    }

    /// <summary>The very task that the button will complete.</summary>
    private TaskItem? OwnTask => TaskManager.GetCurSceneTaskItem(IsGirl) ?? TaskManager.GetCurSceneTaskItem(!IsGirl);

    /// <summary>A wish that came true on an earlier visit counts, and no wish never waits.</summary>
    private void CoverVButton() =>
        _vButtonGrey.SetActive(OwnTask is { TaskCompleteState: false } task && task.TaskTargetItems.Exists(static t => !t.Complete));

    private void ShowVButton()
    {
        if (m_InHide) return;
        CoverVButton();
        if (!_vButtonGrey.ActiveSelf) _vButton.PlayWithEffect();
    }

    /// <summary>Somebody has got something new of the chosen category. Where nothing is wished for, that is enough to go on.</summary>
    protected void OfferToGoOn()
    {
        _tried.Add(m_SelectedCategoryButton!);
        if (!_vButtonGrey.ActiveSelf) _vButton.PopIn();
    }

    /// <summary>Whoever can't read finds the category of a wish by its heart.</summary>
    private void MarkWishes()
    {
        var wishes = TaskManager.GetCurSceneTaskItem(IsGirl)?.TaskTargetItems;
        foreach (var category in _categoryScroll.GetAllInChildren<TCategory>())
            category.wishMark?.SetActive(wishes?.Exists(w => !w.Complete && w.TargetItem == KeyOf(category)) == true);
    }

    /// <summary>
    /// The category of a wish, then the very thing in its picture; the other one's tab while only their wish is open; in the end the button
    /// that leads on. Where nothing is wished for, something to try comes first.
    /// </summary>
    private SceneObject? FindNextStep()
    {
        if (m_InHide) return null;
        var categories = _categoryScroll.GetAllInChildren<TCategory>();
        if (categories.Find(static c => c.wishMark?.ActiveSelf == true) is { } wished) return wished.IsSelected ? FindItem(IsInPicture) : wished.Object;
        if (_vButtonGrey.ActiveSelf) return (IsGirl ? _boyHideButton : _girlHideButton).Object;
        if (IsReady || TaskManager.GetCurSceneTaskItem(IsGirl) is { TaskCompleteState: true } or { TaskTargetItems.Count: > 0 }) return _vButton.Object;
        return IsNew(m_SelectedCategoryButton!) ? FindItem() : categories.Find(IsNew)?.Object;

        bool IsNew(TCategory category) => !_tried.Contains(category) && IsOffered(category);
    }

    /// <summary>Something that isn't worn. If any will do, it lies at the left edge: a hand from there hides nothing.</summary>
    private SceneObject? FindItem(Predicate<LumoUINormalButton>? isMeant = null)
    {
        var items = Items.FindAll(b => !IsWorn(b) && _itemScroll.IsOver(InterfaceSpace.ToScreen(b.Transform.Position)));
        return ((isMeant is null ? null : items.Find(isMeant)) ?? items.MinBy(static b => b.Transform.Position.X))?.Object;
    }

    private List<LumoUINormalButton> Items => _itemScroll.Content.GetAllInChildren<LumoUINormalButton>();

    private static bool IsWorn(LumoUINormalButton item) => item is GameDressupItemButton { IsSelect: true } or MakeupItemButton { IsSelected: true };

    /// <summary>The category's picture, and that of a wish for it, show this very thing.</summary>
    private bool IsInPicture(LumoUINormalButton item) => item.Name == m_SelectedCategoryButton!.ShownItem;

    /// <summary>What is worn, and what is wished for.</summary>
    private IEnumerable<SceneObject> ThingsToSee()
    {
        if (Items.Find(IsWorn) is { } worn) yield return worn.Object;
        if (m_SelectedCategoryButton?.wishMark?.ActiveSelf == true && Items.Find(IsInPicture) is { } wished) yield return wished.Object;
    }

    private void Choose(TCategory category)
    {
        m_SelectedCategoryButton?.SetSelected(false);
        m_SelectedCategoryButton = category;
        category.SetSelected(true);
    }

    protected void OnCategoryClick(TCategory? category)
    {
        if (category is null || category == m_SelectedCategoryButton) return;
        Choose(category);
        OnCategoryChosen(category);
        _itemScroll.LoadItemList(() =>
        {
            InitItems(category);
            OnCategoryChanged(category);
        });
        FirstWedding.TakeHandAway();
    }

    /// <summary>Ends when the panel stands still.</summary>
    public virtual IEnumerator ShowPanel()
    {
        _itemScroll.Open();
        return Slide(_showTrans);
    }

    public void Hide() => StartRoutine(HidePanel());

    /// <summary>Only the first call counts. Fingers go through it at once, and what hangs on one goes home, for somebody else may be in front already.</summary>
    public IEnumerator HidePanel()
    {
        if (m_InHide) yield break;
        m_InHide = true;
        _popupScaleParent.GetOrAdd<CanvasGroup>().BlocksTouches = false;
        foreach (var thing in _itemScroll.Content.GetAllInChildren<LumoScrollDragButton>()) thing.m_Goal = null;
        yield return StartRoutine(Slide(_hideTrans));
        SceneObject.Destroy(Object);
    }

    private IEnumerator Slide(SceneObject place)
    {
        Tweens.Cancel(_popupScaleParent);
        Tweens.MoveLocalX(_popupScaleParent, place.Transform.LocalPosition.X, _showTime).With(Ease.OutQuad);
        yield return new WaitSeconds(_showTime);
    }

    private void OnButtonClick(LumoUINormalButton button)
    {
        if (m_InHide || button.UseButtonID || button.ButtonKey != ConfirmKey) return;
        UnheardClicks.Take(button);
        OnConfirm();
        TaskManager.CompleteTask(IsGirl);
        TaskManager.DoNextTaskLogic();
        TaskManager.SetAutoTaskEnable(true);
    }
}
