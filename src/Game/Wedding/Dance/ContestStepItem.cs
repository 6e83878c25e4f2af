using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// A move in the picker's list. A tap lets the couple show it; its picture can be pulled out of the list, while the card stays there. In
/// use as often as it may be, it is grey and does nothing.
/// </summary>
public sealed class ContestStepItem : LumoScrollDragButton
{
    public const string TemplatePath = "wedding_popup_selectstep_item";

    private Tween? _progress;

    [Setting] public Image m_Icon = null!;

    /// <summary>Comes out of the list under the finger; it waits hidden below <see cref="m_StandbyRoot"/>.</summary>
    [Setting] public Image m_DragIcon = null!;
    [Setting] public SceneObject m_StandbyRoot = null!;

    /// <summary>Fills while the couple shows the move.</summary>
    [Setting] public Image m_Progress = null!;
    [Setting] public DancerButtonState m_StateControl = null!;

    /// <summary>The look of the <see cref="m_GreyArray"/> when the move can't be used.</summary>
    [Setting] public Material m_GreyMat = null!;
    [Setting] public List<Image> m_GreyArray = [];

    public ContestStepData StepData { get; private set; } = null!;

    public LumoLockType LockType { get; private set; }

    public DancerButtonState ButtonState => m_StateControl;

    public Image ProgressImage => m_Progress;

    public Vector3 DragPosition => Dragged.Transform.Position;

    /// <summary>The couple shows it.</summary>
    public bool InPlay { get; private set; }

    public bool UseEnable { get; private set; } = true;

    /// <summary>Where the picture was let go; true when something took it.</summary>
    public Func<ContestStepItem, Vector2, bool>? OnDragEndAction { get; set; }

    public Action<ContestStepItem>? OnClickAction { get; set; }

    public override Vector2? Goal => UseEnable ? base.Goal : null;

    public static ContestStepItem Create(SceneObject parent) => LumoLoad.Instantiate<ContestStepItem>(TemplatePath, parent)!;

    public void Init(ContestStepData stepData)
    {
        (StepData, ButtonKey) = (stepData, stepData.GetItemID());
        m_Icon.Sprite = m_DragIcon.Sprite = Resources.Load<Sprite>(stepData.TexturePath);
    }

    public void SetLockState(LumoLockableItemData state, ILumoLockStateModel stateModel)
    {
        LockType = state.lockType;
        m_StateControl.InitState(state, stateModel);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (UseEnable) OnClickAction?.Invoke(this);
    }

    /// <summary>A move that can't be used only scrolls the list.</summary>
    protected override void OnQVDragStart(PointerEvent e)
    {
        m_EnableMove = UseEnable;
        base.OnQVDragStart(e);
    }

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        m_DragIcon.Object.SetActive(true);
    }

    protected override bool OnDrop(Vector2 screen)
    {
        base.OnDrop(screen);
        return OnDragEndAction?.Invoke(this, screen) == true;
    }

    protected override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        m_DragIcon.Object.SetActive(false);
    }

    /// <param name="time">Seconds that the couple needs.</param>
    /// <param name="onEnd">It has shown the whole move.</param>
    public void Play(float time, Action? onEnd = null)
    {
        if (InPlay) return;
        InPlay = true;
        _progress = Tweens.Value(0, 1, time, share => m_Progress.FillAmount = share, m_Progress).OnComplete(() =>
        {
            StopPlay();
            onEnd?.Invoke();
        });
    }

    public void StopPlay()
    {
        InPlay = false;
        _progress?.Cancel();
        m_Progress.FillAmount = 0;
    }

    public void SetUseEnable(bool useEnable)
    {
        if (UseEnable == useEnable) return;
        UseEnable = useEnable;
        foreach (var image in m_GreyArray) image.Material = useEnable ? null : m_GreyMat;
    }
}
