using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// Lets the player put a dance together: moves from a list fill the places of the dance, by a tap or by dragging, and the couple shows each
/// one that is tapped. A move may stand in two places.
/// </summary>
public sealed class ContestStepControl : GameBackView
{
    public const string TemplatePath = "wedding_popup_selectstep";

    private const int MostUses = 2;
    private const float SlideWay = 120;
    private const double SlideSeconds = 0.4;

    /// <summary>Until a beginner who has placed a move sees the hand again.</summary>
    private const double HintSeconds = 3;

    /// <summary>A second tap on a move that comes sooner was meant as one with the first.</summary>
    private const double PairSeconds = 0.5;

    /// <summary>By the moves' numbers.</summary>
    private readonly Dictionary<int, StepCountItem> m_SelectedCountDict = [];
    private LevelReleases m_ButtonLevelPlayList = null!;
    private ContestStepItem? m_PlayButton;
    private ContestStepItem? _lastTapped;
    private double _tappedAt;
    private QVGuideManager? m_GuideManager;
    private Tween? _hint;
    private WeddingRoleControl m_RoleControl = null!;
    private IReadOnlyList<int> _begun = [];
    private Action<List<int>>? _onChange;

    [Setting] public LumoUINormalButton m_BackButton = null!;
    [Setting] public ContestStepGoButton m_GoButton = null!;

    /// <summary>Where the last new move comes to rest while it is presented.</summary>
    [Setting] public SceneObject m_LevelTrans = null!;

    /// <summary>Holds the places.</summary>
    [Setting] public SceneObject m_SelectRoot = null!;
    [Setting] public LumoScrollControl m_ScrollControl = null!;

    /// <summary>In the order of the dance, which is as long as this list.</summary>
    [Setting] public List<ContestStepSelectItem> m_SelectedList = [];

    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;
    [Inject] public LumoDressStateModel buttonStateModel { get; set; } = null!;
    [Inject] public GameRoleStateModel roleStateModel { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public GameCenterData GameCenterData { get; set; } = null!;

    /// <summary>The first wedding shows how it is done.</summary>
    public bool InGuide { get; private set; }

    /// <summary>A move's button, and how many places hold the move.</summary>
    private sealed record StepCountItem(ContestStepItem itemButton)
    {
        public int count;
    }

    public static ContestStepControl Create(SceneObject parent) => LumoLoad.Instantiate<ContestStepControl>(TemplatePath, parent, TransStayOption.Local)!;

    /// <summary>Who shows a move when it is tapped. Before the first frame.</summary>
    public void SetRoleControl(WeddingRoleControl roleControl) => m_RoleControl = roleControl;

    /// <summary>Before the first frame, too. Moves go by their numbers, with 0 for an empty place.</summary>
    /// <param name="moves">What the places hold already.</param>
    /// <param name="onChange">Gets what they hold now.</param>
    public void Begin(IReadOnlyList<int> moves, Action<List<int>> onChange) => (_begun, _onChange) = (moves, onChange);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        InGuide = !roleStateModel.IsFtueFinished;
        m_GoButton.OnClickEvent += _ => Go();
        m_BackButton.OnClickEvent += _ => OnBackButtonClick();
        foreach (var place in m_SelectedList)
        {
            place.OnDragEndAction = OnPlaceDropped;
            place.OnClearAction = UpdateGoButton;
        }
        LoadMoves();
        foreach (var (place, number) in m_SelectedList.Zip(_begun))
            if (m_SelectedCountDict.TryGetValue(number, out var move)) place.SetStepData(move.itemButton.StepData);
        StartRoutine(Show());
        LumoAudio.PlaySound(GameAudioId.dance_popup_3_204);
    }

    private void LoadMoves()
    {
        m_ButtonLevelPlayList = new LevelReleases(SaveModule);
        var locks = new StepLockConfigData(m_SceneData.stepType);
        foreach (var at in locks.GetSortArray(SaveModule.ScheduleData.CurDayNum))
        {
            var move = new ContestStepData { type = m_SceneData.stepType, index = at + 1 };
            var item = ContestStepItem.Create(m_ScrollControl.Content);
            item.Object.Name = $"item_{move.index.Padded(3)}";
            item.Init(move);
            var (type, day) = locks.lockDataList[at];
            var state = new LumoLockableItemData { itemId = move.GetItemID(), lockType = type, level = day };
            item.SetLockState(state, buttonStateModel);
            m_ButtonLevelPlayList.Check(item.ButtonState, state);
            item.OnDragEndAction = OnMoveDropped;
            item.OnClickAction = OnMoveTapped;
            m_SelectedCountDict.Add(move.index, new StepCountItem(item));
        }
    }

    /// <summary>The places slide in, the hand shows the first move, and everything new is presented. Nothing can be touched meanwhile.</summary>
    private IEnumerator Show()
    {
        using var presentation = LumoMainController.BlockTouch();
        var rest = m_SelectRoot.Transform.LocalPosition;
        m_SelectRoot.Transform.LocalPosition = rest + new Vector3(0, SlideWay, 0);
        Tweens.MoveLocal(m_SelectRoot, rest, SlideSeconds).With(Ease.InSine);
        UpdateGoButton();
        yield return new WaitSeconds(SlideSeconds);
        yield return m_ButtonLevelPlayList.Present(m_ScrollControl.ScrollRect, m_LevelTrans);
        // What is new has led away from the first moves; at the list's end one of them would stay half cut off.
        var content = m_ScrollControl.Content;
        if (content.Rect!.AnchoredPosition.X < 0)
        {
            Tweens.MoveAnchored(content, content.Rect.AnchoredPosition with { X = 0 }, SlideSeconds).With(Ease.InOutSine);
            yield return new WaitSeconds(SlideSeconds + 0.1);
        }
        Object.Add<NextStepGuide>(g => g.Next = () => NextStep);
        if (!InGuide) yield break;
        ShowGuide();
        m_ScrollControl.ScrollRect.Moved += HideGuide;
        m_ScrollControl.ScrollRect.Moved += _ => FollowGuide();
    }

    private ContestStepItem GuideButton => (m_SelectedCountDict.Values.FirstOrDefault(
        static i => i.itemButton.LockType == LumoLockType.Non && i.count < MostUses) ?? m_SelectedCountDict[1]).itemButton;

    /// <summary>After the first wedding any move will do that is to be seen, a new one before one that the dance has already.</summary>
    private SceneObject? NextStep => m_GoButton.ButtonEnable
        ? m_GoButton.Object
        : m_SelectedCountDict.Values.Where(i => i.count < MostUses && IsSeen(i.itemButton)).MinBy(static i => i.count)?.itemButton.Object;

    private void ShowGuide()
    {
        // Then it is on the button that begins the dance.
        if (m_GoButton.ButtonEnable) return;
        if (!IsSeen(GuideButton)) return;
        m_GuideManager ??= QVGuideManager.Create(Object);
        m_GuideManager.ShowHandClick(GuideButton.Transform.Position, showCircle: false);
        HandReach.PointAt(m_GuideManager.m_HandClick.GetInChildren<GuidingHand>()!.Object, GuideButton.Object);
    }

    private bool IsSeen(ContestStepItem move) => m_ScrollControl.IsOver(InterfaceSpace.ToScreen(move.Transform.Position));

    /// <summary>The hand stays on its move while the list glides, and leaves with it.</summary>
    private void FollowGuide()
    {
        if (m_GuideManager is not { m_HandClick.ActiveSelf: true } guide) return;
        guide.HideHandClick();
        ShowGuide();
    }

    /// <summary>Whoever scrolls has understood.</summary>
    private void HideGuide(Vector2 place)
    {
        if (MathF.Abs(place.X) <= 0.1f) return;
        m_ScrollControl.ScrollRect.Moved -= HideGuide;
        m_GuideManager?.HideHandClick();
    }

    private void StopGuide()
    {
        _hint?.Cancel();
        m_GuideManager?.HideHandClick();
        FirstWedding.TakeHandAway();
    }

    /// <summary>After every change of the places: who may still be used, and whether the dance is complete.</summary>
    private void UpdateGoButton()
    {
        var isFull = m_SelectedList.TrueForAll(static p => p.StepData is not null);
        m_GoButton.SetButtonEnable(isFull);
        _onChange?.Invoke(m_SelectedList.ConvertAll(static p => p.StepData?.index ?? 0));
        var free = m_SelectedList.Find(static p => p.StepData is null)?.Get<DropPlace>();
        foreach (var (number, item) in m_SelectedCountDict)
        {
            item.count = m_SelectedList.Count(p => p.StepData?.index == number);
            item.itemButton.SetUseEnable(item.count < MostUses);
            item.itemButton.m_Goal = free;
        }
        if (!InGuide) return;
        StopGuide();
        if (isFull) FirstWedding.MovesComplete();
        else _hint = Tweens.Call(HintSeconds, ShowGuide, this);
    }

    private void OnMoveTapped(ContestStepItem item)
    {
        // Young children tap twice at whatever they like; their dance would soon be full of one move.
        if (item == _lastTapped && Time.Now - _tappedAt < PairSeconds) return;
        (_lastTapped, _tappedAt) = (item, Time.Now);
        Preview(item);
        if (m_SelectedList.Find(static p => p.StepData is null) is not { } free) return;
        free.SetStepData(item.StepData);
        UpdateGoButton();
    }

    private void Preview(ContestStepItem item)
    {
        if (m_PlayButton == item && item.InPlay) return;
        m_PlayButton?.StopPlay();
        m_PlayButton = item;
        m_RoleControl.PlayAnimation(item.StepData, isTried: true);
        item.Play(m_RoleControl.AnimationLength, m_RoleControl.Stop);
    }

    /// <summary>True when it was dropped on a place, which then has this move instead of its own.</summary>
    private bool OnMoveDropped(ContestStepItem item, Vector2 screen)
    {
        if (PlaceAt(screen) is not { } place) return false;
        LumoAudio.PlaySound(LumoAudioID.Button_Click_03);
        place.SetStepData(item.StepData);
        UpdateGoButton();
        return true;
    }

    /// <summary>Two places change their moves; beside all of them a move is gone.</summary>
    private void OnPlaceDropped(ContestStepSelectItem from, Vector2 screen)
    {
        var (moved, to) = (from.StepData, PlaceAt(screen));
        LumoAudio.PlaySound(to is null ? LumoAudioID.Button_Click_04 : LumoAudioID.Button_Click_03);
        from.SetStepData(to?.StepData);
        to?.SetStepData(moved);
        UpdateGoButton();
    }

    private ContestStepSelectItem? PlaceAt(Vector2 screen) => m_SelectedList.Find(p => p.Contains(screen));

    private void Go()
    {
        m_GoButton.handleClick = false;
        m_RoleControl.Stop();
        var moves = m_SelectedList.ConvertAll(static p => p.StepData).OfType<ContestStepData>().ToList();
        m_SceneData.SetStepData(moves);
        SceneObject.Destroy(Object);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectStep);
        FirstWedding.TakeHandAway();
        GameCenterData.AddUserData(GameCenterData.KEY_CHOREOGRAPHER, [.. moves.Select(static m => m.GetItemID())]);
    }

    protected override void OnBackButtonClick()
    {
        if (!m_BackButton.handleClick) return;
        m_BackButton.handleClick = false;
        StopGuide();
        m_RoleControl.Stop();
        SceneObject.Destroy(Object);
        WeddingSignals.StepBackSingal.Dispatch(WeddingSceneStep.SelectStep);
    }
}
