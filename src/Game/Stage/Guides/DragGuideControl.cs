using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>A hand that presses and drags from one place to another, until somebody has understood.</summary>
public sealed class DragGuideControl : Component
{
    public const string TemplatePath = "drag_guide";

    private const double PressSeconds = 0.6, StaySeconds = 0.2;

    /// <summary>How long the hand shows that something works, and each stroke to and fro.</summary>
    private const float WorkSeconds = 1.8f, StrokeSeconds = 0.45f;

    /// <summary>Of a stroke to each side, in layout units.</summary>
    private const float StrokeReach = 42;

    /// <summary>Layout units from the middle of the thing to where the hand takes it, so that its picture stays in sight.</summary>
    private const float Beside = 36;

    /// <summary>How far beside the middle of the screen a hand passes that must not hide a face there, in layout units.</summary>
    private const float BesideFace = 370;

    /// <summary>Such a hand first goes up by this share of the way, and leans so far over the thing, in layout units.</summary>
    private const float Rise = 0.9f, Across = 100;

    /// <summary>The bar's place below a hand.</summary>
    private static readonly Vector2 MeterBelow = new(50, -160);

    /// <summary>
    /// From the screen's middle, if somebody's face is there: before the shoulder that the hand doesn't pass, where neither it nor anything else hangs.
    /// </summary>
    private static readonly Vector2 MeterBesideFace = new(-165, -188);

    [Setting] public SpriteAnimation _spriteAnimation = null!;

    /// <summary>Fills while the hand shows something that works in it.</summary>
    [Setting] public Image meter = null!;

    /// <summary>Seconds between two rounds.</summary>
    [Setting] public float EndDelayTime = 0.2f;

    /// <summary>Seconds on the way.</summary>
    [Setting] public float Animtime = 1;

    /// <summary>Rounds until it hides by itself; -1 for ever.</summary>
    [Setting] public int GuideTimes = -1;

    /// <summary>Somebody's face is in the middle of the screen: the hand comes from the side on which it has to go, so that eyes and mouth stay in sight.</summary>
    [Setting] public bool sparesFace;

    private RoutineHandle? _showing;

    public bool ShowingGuide => _showing is { IsEnded: false };

    /// <summary>From the thing to where it wants to go now, where it holds or rubs if that is its work; hides when it wants to go nowhere.</summary>
    public void ShowGuide(IDragGoal thing)
    {
        if (thing.Goal is { } goal)
            ShowGuide(InterfaceSpace.ToWorld(thing.Grip), InterfaceSpace.ToWorld(goal), thing is { WorksInHand: true, WorksAtTouch: false }, thing.IsHeldStill ? 0 : StrokeReach);
        else HideGuide();
    }

    /// <summary>Both are places in the world.</summary>
    public void ShowGuide(Vector3 start, Vector3 end) => ShowGuide(start, end, works: false, 0);

    private void ShowGuide(Vector3 start, Vector3 end, bool works, float reach)
    {
        Object.SetActive(true);
        StopRoutine(_showing);
        _showing = StartRoutine(Guide(start, end, works, reach));
    }

    /// <summary>Between the places where both stand now.</summary>
    public void ShowGuide(Transform start, Transform end) => ShowGuide(start.Position, end.Position);

    public void HideGuide()
    {
        StopRoutine(_showing);
        _showing = null;
        Tweens.Cancel(Object);
        meter.Object.Parent!.SetActive(false);
        Object.SetActive(false);
    }

    private IEnumerator Guide(Vector3 start, Vector3 end, bool works, float reach)
    {
        Vector2? side = sparesFace ? new Vector2(end.X < 0 ? -1 : 1, 0) : null;
        meter.Object.Parent!.Rect!.AnchoredPosition = MeterBelow;
        for (var round = 1; ; round++)
        {
            Tweens.Cancel(Object);
            Transform.Position = start + HandReach.Hold(_spriteAnimation.Object, start, side) * Beside;
            _spriteAnimation.Object.SetActive(true);
            (_spriteAnimation.loop, _spriteAnimation.playCount) = (false, 0);
            _spriteAnimation.Play();
            yield return new WaitSeconds(PressSeconds);
            Go(end, side).With(Ease.InOutSine);
            yield return new WaitSeconds(Animtime);
            if (works) yield return StartRoutine(Work(end, reach, side));
            yield return new WaitSeconds(StaySeconds);
            _spriteAnimation.Object.SetActive(false);
            yield return new WaitSeconds(EndDelayTime);
            if (GuideTimes >= 0 && round >= GuideTimes) break;
        }
        HideGuide();
    }

    private Tween Go(Vector3 end, Vector2? side)
    {
        if (side is not { } aside) return Tweens.Move(Object, end, Animtime);
        var corner = end with { X = aside.X * BesideFace * InterfaceSpace.Scale };
        // Straight upwards at first, over the thing itself, or it hides what lies beside that and seems to point at it.
        var above = Transform.Position - new Vector3(aside.X * Across * InterfaceSpace.Scale, 0, 0);
        return Tweens.MoveCurved(Object, above with { Y = float.Lerp(above.Y, end.Y, Rise) }, corner, end, Animtime);
    }

    /// <summary>Holds or rubs until the bar is full.</summary>
    private IEnumerator Work(Vector3 place, float reach, Vector2? side)
    {
        var bar = meter.Object.Parent!;
        bar.SetActive(true);
        for (var time = 0f; time < WorkSeconds; time += Time.Delta)
        {
            meter.FillAmount = time / WorkSeconds;
            Transform.Position = place + new Vector3(MathF.Sin(time / StrokeSeconds * MathF.Tau) * reach * InterfaceSpace.Scale, 0, 0);
            if (side is { } aside) bar.Transform.Position = new Vector3(MeterBesideFace * new Vector2(aside.X, 1) * InterfaceSpace.Scale, Transform.Position.Z);
            yield return null;
        }
        meter.FillAmount = 1;
        yield return new WaitSeconds(StaySeconds);
        bar.SetActive(false);
    }
}
