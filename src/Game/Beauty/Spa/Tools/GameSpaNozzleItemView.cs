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
/// The shower. It waits before the camera once the cream is everywhere; pulled before the face, its drops wash the cream off. When almost
/// all points were hit, the step is done.
/// </summary>
public sealed class GameSpaNozzleItemView : GameView, IDragGoal
{
    private const float SprayReach = 5, MoveSeconds = 0.5f, EraseSize = 180;

    /// <summary>From its middle to the edge of the picture, in metres.</summary>
    private const float EdgeRoom = 0.032f;

    /// <summary>For each metre that a narrow window moves it inwards it waits so many higher up, clear of the shelf.</summary>
    private const float Lift = 1.45f;

    /// <summary>Squared: pixels between two hits that count, and how near a point is reached.</summary>
    private const float LeastWay = 4, Reach = 0.01f;

    /// <summary>Before the camera: to its right, up, and ahead.</summary>
    [Setting] public Vector3 showPos = new(0.068f, -0.04f, 0.289f);
    [Setting] public Vector3 hidePos = new(100, -0.04f, 0.287f);

    /// <summary>From the camera while it is dragged.</summary>
    [Setting] public float offset = 0.42f;
    [Setting] public LumoMakeupShowerhead waterShowerhead = null!;

    /// <summary>The form of what it washes off.</summary>
    [Setting] public Texture eraseMask = null!;

    /// <summary>Hits before this second of the game don't count.</summary>
    [Setting] public float durationTime;

    [Inject] public SpaCategorySignal m_CategorySignal { get; set; } = null!;
    [Inject] public SpaNextSignal m_NextSingal { get; set; } = null!;

    private float m_ShowDistance;
    private Camera mainCamera = null!;
    private Collider m_Collider = null!;
    private LumoMakeupBrush _eraser = null!;
    private SpaCategory m_Category;
    private bool isCategoryFinished;
    private Vector3 lastPoint;
    private RoutineHandle? _move;

    private static SpaCharacterControl Character => SpaData.CharacterControl;

    /// <summary>All of it is seen, in a narrow window, too.</summary>
    private Vector3 realShowPos
    {
        get
        {
            var inwards = Math.Max(0, showPos.X - (showPos.Z / mainCamera.Projection.M11 - EdgeRoom));
            return BeforeCamera(showPos + new Vector3(-inwards, Lift * inwards, 0));
        }
    }

    private Vector3 realHidePos => BeforeCamera(hidePos);

    /// <summary>A camera looks along its -Z.</summary>
    private Vector3 BeforeCamera(Vector3 place) => mainCamera.Transform.ToWorld(place with { Z = -place.Z });

    public Vector2 Grip => Seen(Transform.Position);

    /// <summary>Right over the foam that is nearest to its own side of the screen. Children hold it there, too.</summary>
    public Vector2? Goal => SpaData.Instance.isShowerWaiting && !isCategoryFinished && SpaData.Face.Rinse is { Count: > 0 } points ? Character.OnScreen(points.MaxBy(static p => p.X)) : null;

    public bool WorksInHand => true;

    private Vector2 Seen(Vector3 place) => mainCamera.WorldToScreen(place) is var seen ? new Vector2(seen.X, seen.Y) : default;

    protected override void OnRegister()
    {
        base.OnRegister();
        m_ShowDistance = Vector3.Distance(showPos, hidePos);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(m_CategorySignal, OnChangeCategory);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        (m_Collider, mainCamera) = (Get<Collider>()!, Camera.Main!);
        _eraser = new LumoMakeupBrush(eraseMask) { IsSoft = true };
        _eraser.SetSize(EraseSize);
        waterShowerhead.OnShowerCollision = OnShowerCollision;
        Transform.Position = realHidePos;
    }

    /// <summary>Comes to its place before the camera.</summary>
    public void Show()
    {
        waterShowerhead.ShowerEnd();
        Transform.LocalEuler = new Vector3(0, 180, 0);
        SpaData.Instance.isShowerWaiting = true;
        Move(realShowPos, null);
    }

    /// <summary>Goes; a later movement forgets what was to follow.</summary>
    public void Hide(Action? endAction)
    {
        waterShowerhead.ShowerEnd();
        SpaData.Instance.isShowerWaiting = false;
        Move(realHidePos, endAction);
    }

    private void Move(Vector3 pos, Action? endAction)
    {
        StopRoutine(_move);
        _move = StartRoutine(MoveTo(pos, endAction));
    }

    private IEnumerator MoveTo(Vector3 pos, Action? endAction)
    {
        m_Collider.Enabled = false;
        Tweens.Cancel(Object);
        var seconds = Vector3.Distance(Transform.LocalPosition, pos) * MoveSeconds / m_ShowDistance;
        Tweens.MoveLocal(Object, pos, seconds).With(Ease.OutQuad);
        yield return new WaitSeconds(seconds);
        m_Collider.Enabled = true;
        endAction?.Invoke();
    }

    /// <summary>Whether the shower lies below a point of the screen.</summary>
    public bool IsTouch(Vector2 screen) => SpaData.Instance.isShowerWaiting && QVCollider.IsTouchCollider(mainCamera, m_Collider, new Vector3(screen, 0));

    /// <summary>It sprays as soon as a finger is on it, wherever that goes.</summary>
    public void DragStart()
    {
        Transform.LocalEuler = new Vector3(0, 170, 0);
        LumoAudio.PlayOnTarget(Object, GameAudioId.hair_02_water, loop: true);
        StartWater();
    }

    private void StartWater()
    {
        Character.FaceToCamera();
        Character.Feel("face_wash");
        waterShowerhead.ShowerStart();
        InitPaintData();
        InitEraseData();
        lastPoint = Vector3.Zero;
    }

    /// <param name="pScreenPos">With a negative depth it goes back to its place.</param>
    public void OnDrag(Vector3 pScreenPos)
    {
        if (pScreenPos.Z < 0)
        {
            Transform.LocalPosition = realShowPos;
            waterShowerhead.ShowerEnd();
            Character.SetEyeOpenEnable(true);
            return;
        }
        if (!waterShowerhead.ShowerIsRunning) StartWater();
        Transform.Position = mainCamera.ScreenToWorld(pScreenPos with { Z = offset });
        // The drops fly past what it is held over.
        Wash(new Vector2(pScreenPos.X, pScreenPos.Y));
    }

    /// <summary>Wet skin shines, each face by itself.</summary>
    private static void InitPaintData()
    {
        if (SpaData.Instance.HaveSelectRole) Character.InitWater();
    }

    private void InitEraseData()
    {
        var kit = Character.DetailPaintKit;
        if (m_Category is SpaCategory.Cleanser or SpaCategory.Mask) kit.SetCurrentCanvasLayer(m_Category.GetPaintLayer());
        (kit.IsEraseMode, kit.CurrentBrush) = (true, _eraser);
        Character.InitWashing(m_Category, _eraser);
    }

    public void DragEnd()
    {
        Character.SetEyeOpenEnable(true);
        LumoAudio.StopOnTarget(Object);
        Character.DetailPaintKit.PaintEnd();
        Character.MainPaintKit.PaintEnd();
        if (!isCategoryFinished)
        {
            Show();
            return;
        }
        waterShowerhead.ShowerEnd();
        Character.DetailPaintKit.ResetCurrentLayer();
        m_NextSingal.Dispatch(m_Category);
    }

    private void OnShowerCollision(Bounds pBounds) => ProcessMakeupUpdate(mainCamera.WorldToScreen(pBounds.Center));

    private void ProcessMakeupUpdate(Vector3 pPropPoint)
    {
        if (durationTime > Time.Now || Vector3.DistanceSquared(lastPoint, pPropPoint) < LeastWay) return;
        lastPoint = pPropPoint;
        Wash(new Vector2(pPropPoint.X, pPropPoint.Y));
    }

    private void Wash(Vector2 screen)
    {
        if (!Character.TryHit(screen, out var hit, SprayReach))
        {
            Character.DetailPaintKit.PaintEnd();
            return;
        }
        Character.Rinse(hit, screen);
        CheckHitOverPos(hit.TexturePoint);
    }

    private void CheckHitOverPos(Vector2 pTargetPos)
    {
        if (SpaData.Face.Cream is not { Count: 0 })
        {
            SpaData.Instance.InitCleanserData(m_Category);
            return;
        }
        var points = SpaData.Face.Rinse!;
        if (points.Count > 1 && SpaFacePoints.FindNear(points, pTargetPos, Reach) is >= 0 and var reached) points.RemoveAt(reached);
        while (points.Count > 1 && Character.FindClean(points) is >= 0 and var clean) points.RemoveAt(clean);
        if (isCategoryFinished) return;
        Character.ShowCreamGuide(points);
        if (points.Count > 1) return;
        isCategoryFinished = true;
        Character.Keep(m_Category);
        Character.HidePouchGuide();
        Character.DetailPaintKit.Reset();
        Character.EraseTextures(m_Category);
        Character.Lather.RinseAll();
        Character.PlayFaceEffect();
    }

    private void OnChangeCategory(SpaCategory category)
    {
        HideWater();
        SetCategory(category);
    }

    public void SetCategory(SpaCategory category) => (isCategoryFinished, m_Category) = (false, category);

    /// <param name="pShow">Makes no difference.</param>
    /// <param name="pCategoryType">The step to rinse.</param>
    public void ShowOrHidePlateEvent(bool pShow, SpaCategory pCategoryType)
    {
        m_Category = pCategoryType;
        HideWater();
    }

    /// <summary>The face is dry again.</summary>
    public static void HideWater() => Character.AddWaterColorAlpha(false);
}
