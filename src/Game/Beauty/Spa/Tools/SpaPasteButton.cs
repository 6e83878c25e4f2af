using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>A slice of cucumber: let go anywhere it flies onto the nearer free eye, and later into the tray.</summary>
public sealed class SpaPasteButton : LumoUINormalButton, IBeginDrag, IDrag, IDragGoal
{
    private const float SecondsPerUnit = 0.001f;
    private const double BeatSeconds = 0.5;
    private const float BeatScale = 1.16f;

    public enum Status
    {
        /// <summary>Lies on the shelf.</summary>
        Paste = 0,

        /// <summary>Lies on an eye and wants to be taken off.</summary>
        Remove = 1,

        /// <summary>Moves, or has nothing to do: can't be touched.</summary>
        Freeze = 2,
    }

    /// <summary>Sizes on the eye, in the tray and in the hand.</summary>
    [Setting] public float m_TargetScale = 1;
    [Setting] public float m_TrayScale = 0.6f;
    [Setting] public float m_DragScale = 1.1f;
    [Setting] public float m_AutoMoveSpeed = 1;
    [Setting] public Image m_IconImage = null!;

    private SpaPlantControl m_PlantControl = null!;
    private SceneObject m_OriginParent = null!;
    private SceneObject? m_TrayPosTrans;
    private Canvas _renderCanvas = null!;
    private bool _isHeld;

    public Status m_Status { get; private set; }

    public Action<SpaPasteButton> onPasteFinished { get; set; } = static _ => { };

    public Action<SpaPasteButton> onRemoveFinished { get; set; } = static _ => { };

    public bool CanTouch => m_Status != Status.Freeze;

    protected override bool IsTouchEnabled => CanTouch && base.IsTouchEnabled;

    private static SpaCharacterControl Character => SpaData.CharacterControl;

    public Vector2 Grip => InterfaceSpace.ToScreen(Transform.Position);

    public bool WorksInHand => false;

    public Vector2? Goal => m_Status switch
    {
        Status.Paste when SpaData.Instance.m_CucumberPos is { Count: > 0 } free => InterfaceSpace.ToScreen(_renderCanvas.Transform.ToWorld(free[0])),
        Status.Remove when m_TrayPosTrans is { } slot => InterfaceSpace.ToScreen(slot.Transform.Position),
        _ => null,
    };

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        (m_Status, m_OriginParent) = (Status.Paste, Object.Parent!);
        m_PlantControl = GetInParents<SpaPlantControl>()!;
        _renderCanvas = GetInParents<Canvas>()!;
    }

    protected override void OnButtonPress(bool press)
    {
        if (press ? !IsTouchEnabled : !_isHeld) return;
        _isHeld = press;
        if (press)
        {
            LumoAudio.PlaySound(LumoAudioID.Button_Click_01);
            FaceSticker.Loosen(Object);
            Tweens.Cancel(Object);
            Transform.LocalScale = new Vector3(m_DragScale);
            // They are the brush's.
            Character.HidePouchGuide();
            Character.SetEyeOpenEnable(false);
            Character.FaceToCamera();
            (SpaData.Instance.canDrag, SpaData.Instance.isPasteMask) = (false, true);
        }
        else if (m_Status == Status.Remove) StartRoutine(Remove());
        else StartRoutine(Paste());
    }

    protected override void OnClick() { }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (_isHeld) Transform.Position = QVTool.GetScreenToUIWorldPos(new Vector3(e.Position, 0));
    }

    /// <summary>From now on it wants to go into a slot of the tray.</summary>
    public void PrepareRemove(SceneObject posTrans)
    {
        (m_TrayPosTrans, m_Status) = (posTrans, Status.Remove);
        PromptForRemove();
    }

    /// <summary>It beats until it is touched.</summary>
    private void PromptForRemove() =>
        Tweens.Scale(m_IconImage.Object, new Vector3(m_TargetScale * BeatScale), BeatSeconds).With(Ease.InOutSine).PingPong();

    private IEnumerator Paste()
    {
        LumoAudio.PlaySound(GameAudioId.spa_11_cucumber);
        m_Status = Status.Freeze;
        Transform.SetParent(m_OriginParent.Transform);
        var eye = SpaData.Instance.GetCucumberNearPos(_renderCanvas.Transform.ToLocal(Transform.Position));
        var target = m_OriginParent.Transform.ToLocal(FindEye(eye)) with { Z = 0 };
        Log.Debug($"{Name} goes to {target}");
        yield return StartRoutine(MoveIconTo(target));
        // The head has moved meanwhile.
        Transform.Position = FindEye(eye);
        // On the face it stays when the shelf slides away.
        Transform.SetParent(m_PlantControl.Transform.Parent);
        Transform.LocalScale = new Vector3(m_TargetScale);
        FaceSticker.Stick(Object, Character);
        onPasteFinished(this);
    }

    /// <summary>In the world. The slots are where eyes are on a head that is held upright; few hold it so with closed eyes.</summary>
    private Vector3 FindEye(Vector3 slot) =>
        Character.EyeOnScreen(isLeft: slot.X > 0) is { } seen ? InterfaceSpace.ToWorld(seen) : _renderCanvas.Transform.ToWorld(slot);

    private IEnumerator Remove()
    {
        m_Status = Status.Freeze;
        Transform.SetParent(m_TrayPosTrans!.Transform);
        yield return StartRoutine(MoveIconTo(Vector3.Zero));
        Transform.LocalScale = new Vector3(m_TrayScale);
        onRemoveFinished(this);
    }

    private IEnumerator MoveIconTo(Vector3 pos)
    {
        Tweens.Cancel(Object);
        var seconds = Vector3.Distance(Transform.LocalPosition, pos) * SecondsPerUnit / m_AutoMoveSpeed;
        Tweens.MoveLocal(Object, pos, seconds).With(Ease.InOutQuad);
        yield return new WaitSeconds(seconds);
    }
}
