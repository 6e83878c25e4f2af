using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// All ways to point at something: a blinking ring with an arrow, a finger that swipes, hands that tap, a hand that drags, and an area
/// outside which nothing can be touched. Whoever needs it makes one and keeps it; it goes with its scene. Places are those of the world.
/// </summary>
public sealed class QVGuideManager : QVGuideCircle
{
    public const string TemplatePath = "UI_Guide";

    private const int Swipes = 3;

    private RoutineHandle? _fingerRoutine;

    [Setting] public SceneObject targetFinger { get; set; } = null!;
    [Setting] public SceneObject targetTouch { get; set; } = null!;
    [Setting] public SceneObject targetMirrorTouch { get; set; } = null!;
    [Setting] public SceneObject m_HandAnimation { get; set; } = null!;
    [Setting] public SceneObject m_HandClick { get; set; } = null!;
    [Setting] public SceneObject m_HandClickCircle { get; set; } = null!;
    [Setting] public QVGuideArea m_GuideArea { get; set; } = null!;
    [Setting] public QVGuideDrag m_GuideDrag { get; set; } = null!;

    /// <summary>A mark under the touching hand, for <see cref="ShowTouch(Vector3, Vector2)"/>.</summary>
    [Setting] public Image TouchPoint { get; set; } = null!;

    [Setting] public bool ToucPpointEnable { get; set; } = true;

    /// <summary>Stored only, like <see cref="AutoDestory"/>.</summary>
    public bool IgnoreShowNum { get; private set; }

    public bool AutoDestory { get; private set; }

    public bool FingerLoop { get; private set; }
    public Vector3 FingerStartPos { get; private set; }
    public Vector3 FingerEndPos { get; private set; }

    /// <summary>None, as the interface needs no camera, until somebody sets one.</summary>
    public Camera? GuideCamera { get; private set; }

    public QVGuideDrag Drag => m_GuideDrag;

    /// <param name="parent">None for the scene's interface.</param>
    public static QVGuideManager Create(SceneObject? parent = null)
    {
        var guide = LumoLoad.Instantiate<QVGuideManager>(TemplatePath, parent ?? LumoMainController.Canvas_UI)!;
        guide.Transform.LocalScale = Vector3.One;
        guide.GuideCamera = LumoMainController.UICamera;
        return guide;
    }

    public void SetGuideCamera(Camera? camera) => GuideCamera = camera;

    public void SetIgnoreNum(bool ignore) => IgnoreShowNum = ignore;

    public void SetAutoDestory(bool enable) => AutoDestory = enable;

    /// <summary>Swipes from place to place, three times or for ever.</summary>
    public void ShowFinger(Vector3 start, Vector3 end, bool loop)
    {
        HideFinger();
        (FingerStartPos, FingerEndPos, FingerLoop) = (start, end, loop);
        targetFinger.Transform.Position = start;
        _fingerRoutine = StartRoutine(FingerTip());
    }

    public void StartOnceFingerTip(Vector3 start, Vector3 end)
    {
        HideFinger();
        targetFinger.Transform.Position = start;
        FingerEndPos = end;
        _fingerRoutine = StartRoutine(OnceFingerTip());
    }

    public void HideFinger()
    {
        StopRoutine(_fingerRoutine);
        QVAction.Stop(targetFinger);
        targetFinger.SetActive(false);
        FingerLoop = false;
    }

    private IEnumerator FingerTip()
    {
        yield return new WaitSeconds(0.1);
        targetFinger.SetActive(true);
        for (var passes = 0; FingerLoop || passes < Swipes; passes++)
        {
            targetFinger.Transform.Position = FingerStartPos;
            QVAction.Move(targetFinger, FingerEndPos, 0.8f);
            yield return new WaitSeconds(1.3);
        }
        targetFinger.SetActive(false);
    }

    private IEnumerator OnceFingerTip()
    {
        targetFinger.SetActive(true);
        QVAction.Move(targetFinger, FingerEndPos, 0.8f);
        yield return new WaitSeconds(1);
        targetFinger.SetActive(false);
    }

    public void ShowTouch(Vector3 position) => ShowAt(targetTouch, position);

    /// <summary>Also keeps touches from everything outside an area of this size.</summary>
    public void ShowTouch(Vector3 position, Vector2 size)
    {
        TouchPoint.Object.SetActive(ToucPpointEnable);
        ShowAt(targetTouch, position);
        ShowArea(targetTouch, size);
    }

    /// <summary>The same with a hand that taps.</summary>
    public void ShowTouchAnimation(Vector3 position, Vector2 size)
    {
        ShowAt(m_HandAnimation, position);
        ShowArea(m_HandAnimation, size);
    }

    /// <summary>A left hand, for places where a right one would leave the screen.</summary>
    public void ShowMirrorTouch(Vector3 position) => ShowAt(targetMirrorTouch, position);

    public void ShowHandClick(Vector3 position, bool showCircle)
    {
        ShowAt(m_HandClick, position);
        m_HandClickCircle.SetActive(showCircle);
    }

    public void HideTouch() => HideWithArea(targetTouch);

    public void HideTouchAnimation() => HideWithArea(m_HandAnimation);

    public void HideMirrorTouch() => HideWithArea(targetMirrorTouch);

    public void HideHandClick()
    {
        m_HandClickCircle.SetActive(false);
        m_HandClick.SetActive(false);
    }

    /// <summary>Nothing points at anything any more.</summary>
    public void Stop()
    {
        HideFinger();
        HideTip();
        HideTouch();
        HideTouchAnimation();
        HideHandClick();
        HideMirrorTouch();
        m_GuideDrag.Stop();
    }

    private static void ShowAt(SceneObject pointer, Vector3 position)
    {
        pointer.Transform.Position = position;
        pointer.SetActive(true);
    }

    private void ShowArea(SceneObject pointer, Vector2 size)
    {
        m_GuideArea.Object.SetActive(true);
        m_GuideArea.SetArea(pointer.Transform.LocalPosition, size);
    }

    private void HideWithArea(SceneObject pointer)
    {
        pointer.SetActive(false);
        m_GuideArea.Object.SetActive(false);
    }
}
