using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>
/// Base of the tools. In the hand a tool has another look whose tip is at the finger; whoever is treated looks after it, and shuts the eyes
/// when it touches the face. Nothing else can be touched meanwhile.
/// </summary>
public abstract class SpaDragButton : LumoUIDragButton
{
    /// <summary>Of the look on the shelf.</summary>
    private const float DoneSize = 0.8f, Breath = 0.035f, BreathPace = 3.5f;

    /// <summary>The tool's picture; its origin is the tip. It leaves the button while it is dragged.</summary>
    [Setting] public SceneObject m_Icon = null!;

    /// <summary>Carries the picture then.</summary>
    [Setting] public SceneObject m_DragRoot = null!;

    /// <summary>Moves with the button; the picture follows it.</summary>
    [Setting] public SceneObject m_IconPos = null!;

    /// <summary>Stays where the tool lay; may be absent.</summary>
    [Setting] public SceneObject? m_Shadow;
    [Setting] public SpaCategory m_category;

    /// <summary>The looks on the shelf and in the hand.</summary>
    [Setting] public SceneObject restLook = null!;
    [Setting] public SceneObject handLook = null!;

    /// <summary>Shows that it has done its work on this face.</summary>
    [Setting] public SceneObject doneMark = null!;

    /// <summary>Shows on the shelf that it was wished for.</summary>
    [Setting] public SceneObject wishMark = null!;

    /// <summary>The first answer of the face, such as "face_cool"; empty to only shut the eyes.</summary>
    [Setting] public string feeling = "";

    [Inject] public SpaNextSignal m_NextSingal { get; set; } = null!;
    [Inject] public SpaGuideHideSignal SpaGuideHideSignal { get; set; } = null!;

    private SceneObject m_IconParent = null!;
    private Vector3 m_IconOriginPos, m_IconEulerAngles;
    private int _iconIndex;
    private TouchBlock _block;
    private bool _hasTouched, _isWished;

    protected SpaPlantControl m_PlantControl { get; private set; } = null!;

    /// <summary>Off, drags do nothing.</summary>
    protected bool isCanDrag { get; set; } = true;

    protected bool IsInHand { get; private set; }

    protected static SpaCharacterControl Character => SpaData.CharacterControl;

    protected static SpaData Data => SpaData.Instance;

    protected override bool IsTouchEnabled => isCanDrag && base.IsTouchEnabled;

    public override bool WorksInHand => true;

    /// <summary>Tools are carried to the face.</summary>
    protected override void OnClick() => NotYetButton.Refuse(restLook);

    /// <summary>A point of the screen.</summary>
    protected Vector2 Tip => InterfaceSpace.ToScreen(m_Icon.Transform.Position);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        (m_IconParent, m_IconOriginPos, m_IconEulerAngles) = (m_Icon.Parent!, m_Icon.Transform.LocalPosition, m_Icon.Transform.LocalEuler);
        _iconIndex = m_Icon.Transform.SiblingIndex;
        m_PlantControl = GetInParents<SpaPlantControl>()!;
        _isWished = Character.IsWished(m_category);
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!isCanDrag) return;
        SpaGuideHideSignal.Dispatch();
        base.OnQVDragStart(e);
        _block = LumoMainController.BlockTouch(this);
        (IsInHand, _hasTouched) = (true, false);
        m_Icon.Transform.SetParent(m_DragRoot.Transform);
        Show(inHand: true);
        Character.FaceToCamera();
        Data.canDrag = false;
    }

    protected virtual void Show(bool inHand)
    {
        m_Icon.Transform.LocalScale = Vector3.One;
        restLook.SetActive(!inHand);
        handLook.SetActive(inHand);
        wishMark.SetActive(false);
        m_Shadow?.SetActive(!inHand);
    }

    protected override void OnQVDragMove(PointerEvent e)
    {
        base.OnQVDragMove(e);
        CarryIcon();
    }

    private void CarryIcon()
    {
        m_Icon.Transform.Position = m_IconPos.Transform.Position;
        m_Icon.Transform.LocalRotation = m_IconPos.Transform.LocalRotation;
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (!IsInHand)
        {
            Invite();
            return;
        }
        CarryIcon();
        if (!_hasTouched) Character.Watch(Tip);
        Work();
    }

    /// <summary>What is still to do breathes; what is done lies back with its tick, though it may be taken all the same.</summary>
    private void Invite()
    {
        var isDone = Character.IsDone(m_category);
        if (doneMark.ActiveSelf != isDone) doneMark.SetActive(isDone);
        var asks = _isWished && !isDone && restLook.ActiveSelf;
        if (wishMark.ActiveSelf != asks) wishMark.SetActive(asks);
        restLook.Transform.LocalScale = new Vector3(isDone ? DoneSize : 1 + Breath * MathF.Sin((float)Time.Now * BreathPace));
        if (m_Shadow is not null) m_Shadow.Transform.LocalScale = restLook.Transform.LocalScale;
    }

    /// <summary>Each frame while the tool is in the hand.</summary>
    protected virtual void Work() { }

    /// <summary>Where the tip touches the face. The first touch is felt.</summary>
    protected bool TryTip(out RayHit hit)
    {
        if (!Character.TryHit(Tip, out hit)) return false;
        Touch();
        return true;
    }

    protected void Touch()
    {
        if (_hasTouched) return;
        _hasTouched = true;
        Character.Watch(null);
        if (feeling.Length > 0) Character.Feel(feeling);
        else Character.SetEyeOpenEnable(false);
    }

    protected override void OnQVDragEnd(PointerEvent e)
    {
        base.OnQVDragEnd(e);
        if (!IsInHand) return;
        PutAway();
        OnDropped();
    }

    /// <summary>Gives back all that the drag took.</summary>
    private void PutAway()
    {
        IsInHand = false;
        _block.Dispose();
        m_Icon.Transform.SetParent(m_IconParent.Transform);
        // Its marks lie over it.
        m_Icon.Transform.SiblingIndex = _iconIndex;
        (m_Icon.Transform.LocalPosition, m_Icon.Transform.LocalEuler) = (m_IconOriginPos, m_IconEulerAngles);
        Show(inHand: false);
        LumoAudio.StopOnTarget(Object);
        Character.Watch(null);
        Data.canDrag = true;
        OnPutAway();
    }

    /// <summary>The tool leaves the hand, because it was dropped or because the shelf goes.</summary>
    protected virtual void OnPutAway() => Character.SetEyeOpenEnable(true);

    /// <summary>The player let go of it; what it has done counts now.</summary>
    protected virtual void OnDropped() { }

    public override void OnDeactivated()
    {
        if (IsInHand && Alive(Character)) PutAway();
        base.OnDeactivated();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        // In the hand the picture hangs elsewhere.
        SceneObject.Destroy(m_Icon);
    }

    /// <summary>On the screen, for whoever wants to know where the tool must go.</summary>
    protected static Vector2? OnScreen(Vector2 point) => Character.OnScreen(point);
}
