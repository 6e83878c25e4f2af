using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>Flies onto the nose wherever it is let go, sets there, and is then peeled off.</summary>
public sealed class SpaNosestripButton : SpaDragButton
{
    private const float SecondsPerUnit = 0.001f;
    private const double BeatSeconds = 0.5;
    private const float BeatScale = 1.16f;

    /// <summary>What it covers at its own size, and how far beside its place it may lie, in layout units.</summary>
    private const float OwnHeight = 40, Near = 4;

    /// <summary>The bar's way below the strip, in layout units.</summary>
    private const float BarBelow = 185;

    /// <summary>To reach a nose that still moves.</summary>
    private const int MostMoves = 8;

    [Setting] public float speed = 1;

    /// <summary>Fills while the strip sets; its parent is the whole bar.</summary>
    [Setting] public Image m_ProcessImage = null!;

    /// <summary>Of the bar, in a second.</summary>
    [Setting] public float processSpeed = 0.6f;

    /// <summary>After it was peeled off, with all that stuck to it.</summary>
    [Setting] public SceneObject usedLook = null!;

    private RoutineHandle? m_WaitRoutine;
    private SceneObject _originParent = null!;
    private Vector3 _originScale, _originPos, EndPos;
    private Vector3 _wornScale = Vector3.One;
    private Canvas _renderCanvas = null!;
    private TouchBlock _peeling;
    private bool _isOnSkin;

    public Action? OnDrageStart { get; set; }

    public Action OnDragEnd { get; set; } = static () => { };

    /// <summary>Looks where the nose is now, and tells with <see cref="SetEndPos"/>.</summary>
    public Action FindPlace { get; set; } = static () => { };

    /// <summary>It has arrived; true on the nose, false in the tray.</summary>
    public Action<SpaNosestripButton, bool> OnMoveEnd { get; set; } = static (_, _) => { };

    /// <summary>It is on the nose.</summary>
    public bool InUsing { get; private set; }

    private bool canDrag { get => isCanDrag; set => isCanDrag = value; }

    public override Vector2? Goal => !canDrag ? null
        : InUsing ? InterfaceSpace.ToScreen(m_DragRoot.Transform.Position)
        : InterfaceSpace.ToScreen(_renderCanvas.Transform.ToWorld(EndPos));

    public override bool WorksInHand => false;

    public float GetProcessBarValue => m_ProcessImage.Object.ActiveInHierarchy ? m_ProcessImage.FillAmount : 0;

    public void SetProcessBarValue(float pValue) => m_ProcessImage.FillAmount = pValue;

    public void SetEndPos(Vector3 endPos) => EndPos = endPos;

    /// <summary>On a long nose it gets higher, and a little wider.</summary>
    public void Cover(float height)
    {
        var growth = Math.Clamp(height / OwnHeight, 1.15f, 2);
        _wornScale = new Vector3(1 + (growth - 1) * 0.4f, growth, 1);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        (_originParent, _originScale, _originPos) = (Object.Parent!, Transform.LocalScale, Transform.LocalPosition);
        _renderCanvas = GetInParents<Canvas>()!;
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        if (!canDrag) return;
        base.OnQVDragStart(e);
        Character.SetEyeOpenEnable(false);
        StopWaiting();
        FaceSticker.Loosen(Object);
        LieOnSkin(false);
        if (InUsing) LumoAudio.PlaySound(GameAudioId.spa_06_nosepaste_down);
        OnDrageStart?.Invoke();
    }

    /// <summary>It stays where it is let go.</summary>
    protected override void BeHome() => m_StartLocalPos = Transform.LocalPosition;

    protected override void Show(bool inHand)
    {
        base.Show(inHand || InUsing);
        usedLook.SetActive(false);
    }

    /// <summary>The eyes stay shut until it is off the nose again.</summary>
    protected override void OnPutAway() { }

    protected override void OnDropped()
    {
        // Whoever wears a strip keeps still.
        Data.canDrag = false;
        if (InUsing)
        {
            // The step is reported once the strip has gone with its tray. Nobody else may be chosen before.
            Character.Keep(m_category);
            _peeling = LumoMainController.BlockTouch(this);
            StartRoutine(Remove());
            return;
        }
        InUsing = true;
        Show(inHand: false);
        // On the nose it stays when the shelf moves, and as it is when what lies there grows pale.
        Transform.SetParent(m_PlantControl.Transform.Parent);
        OnDragEnd();
        StartRoutine(PasteOn());
    }

    private IEnumerator PasteOn()
    {
        canDrag = false;
        LumoAudio.PlaySound(GameAudioId.spa_05_nosepaste_up);
        for (var i = 0; i < MostMoves && (i == 0 || Vector3.Distance(Transform.LocalPosition, GetRealPos(EndPos)) > Near); i++)
        {
            yield return StartRoutine(MoveTo(GetRealPos(EndPos), _wornScale));
            // The face had followed the hand, and turns back meanwhile.
            FindPlace();
        }
        FaceSticker.Stick(Object, Character);
        LieOnSkin(true);
        OnMoveEnd(this, true);
    }

    /// <summary>There the face itself shows it, bent round the nose.</summary>
    private void LieOnSkin(bool on)
    {
        if (_isOnSkin == on) return;
        _isOnSkin = on;
        handLook.SetActive(!on);
        if (Alive(Character)) Character.WearStrip(on ? 1 : 0);
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (_isOnSkin && Alive(Character)) Character.WearStrip(m_Icon.Transform.LocalScale.X);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_isOnSkin && Alive(Character)) Character.WearStrip(0);
    }

    /// <summary>From now on it sets, then asks to be peeled off into a slot of the tray.</summary>
    public void PrepareRemove(SceneObject posTrans)
    {
        m_DragRoot = posTrans;
        m_WaitRoutine = StartRoutine(WaitForRemve());
    }

    private IEnumerator WaitForRemve()
    {
        KeepBarFree();
        m_ProcessImage.Object.Parent!.SetActive(true);
        canDrag = false;
        while (GetProcessBarValue < 1)
        {
            SetProcessBarValue(Math.Min(1, GetProcessBarValue + Time.Delta * processSpeed));
            yield return null;
        }
        LumoAudio.PlaySound(GameAudioId.button_click_03);
        canDrag = true;
        m_ProcessImage.Object.Parent!.SetActive(false);
        Tweens.Scale(m_Icon, new Vector3(BeatScale), BeatSeconds).With(Ease.InOutSine).PingPong();
    }

    /// <summary>Between chin and shelf: it hangs from the strip, but doesn't grow with it.</summary>
    private void KeepBarFree()
    {
        var bar = m_ProcessImage.Object.Parent!.Transform;
        (bar.LocalScale, bar.LocalPosition) = (Vector3.One / _wornScale, new Vector3(0, -BarBelow / _wornScale.Y, 0));
    }

    private void StopWaiting()
    {
        StopRoutine(m_WaitRoutine);
        m_WaitRoutine = null;
        Tweens.Cancel(m_Icon);
        m_Icon.Transform.LocalScale = Vector3.One;
    }

    private IEnumerator Remove()
    {
        canDrag = false;
        Character.PlayFaceEffect();
        Character.SetEyeOpenEnable(true);
        handLook.SetActive(false);
        usedLook.SetActive(true);
        Transform.SetParent(m_DragRoot.Transform);
        Transform.LocalScale = new Vector3(0.5f);
        yield return StartRoutine(MoveTo(Vector3.Zero, new Vector3(0.9f)));
        OnMoveEnd(this, false);
    }

    private IEnumerator MoveTo(Vector3 pos, Vector3 scale)
    {
        Tweens.Cancel(Object);
        var seconds = Vector3.Distance(Transform.LocalPosition, pos) * SecondsPerUnit / speed;
        Tweens.MoveLocal(Object, pos, seconds).With(Ease.OutQuad);
        Tweens.Scale(Object, scale, seconds).With(Ease.OutQuad);
        yield return new WaitSeconds(seconds);
    }

    /// <summary>Back on the shelf, to be used again.</summary>
    public void ResetDrag()
    {
        Transform.SetParent(_originParent.Transform);
        (Transform.LocalPosition, Transform.LocalScale) = (_originPos, _originScale);
        (InUsing, canDrag, Data.canDrag) = (false, true, true);
        SetProcessBarValue(0);
        StopWaiting();
        Show(inHand: false);
        _peeling.Dispose();
    }

    /// <summary>From the canvas into the strip's own surroundings.</summary>
    private Vector3 GetRealPos(Vector3 pos) => Transform.Parent!.ToLocal(_renderCanvas.Transform.ToWorld(pos)) with { Z = 0 };
}
