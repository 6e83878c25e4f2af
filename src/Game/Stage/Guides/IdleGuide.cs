using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>
/// Who does nothing for a while is shown what to press or where to drag something, again and again until it is done. Another hand, such as
/// the first wedding's, comes first.
/// </summary>
public abstract class IdleGuide : GameView
{
    private const double Patience = 5, Shown = 2.5;

    private Component? _hint;
    private RoutineHandle? _showing;
    private double _idle;

    /// <summary>Asked for only when a hint is due.</summary>
    protected abstract SceneObject? Target { get; }

    /// <summary>Comes before the target: what to drag.</summary>
    protected virtual IDragGoal? Thing => null;

    /// <summary>What a hint would show now; one of both at most.</summary>
    public (IDragGoal? Thing, SceneObject? Target) NextHint => Thing is { } thing ? (thing, null) : (null, Target);

    /// <summary>Something else goes on; the wait begins anew.</summary>
    protected virtual bool IsBusy => false;

    /// <summary>See <see cref="DragGuideControl.sparesFace"/>.</summary>
    protected virtual bool SparesFace => false;

    /// <summary>What the hand hangs below: the target itself, unless something lies above it or cuts it off.</summary>
    protected virtual SceneObject LayerOf(SceneObject target) => target;

    /// <summary>A mark on the target that the ring round it would cross.</summary>
    protected virtual SceneObject? BadgeOf(SceneObject target) => null;

    /// <summary>Shows it above the ring, and below the hand.</summary>
    private static void LiftBadge(SceneObject badge, SimpleClickGuide guide)
    {
        var (seen, size) = (badge.Get<Image>()!, badge.Rect!.Size);
        var lifted = new SceneObject("Badge", guide.Object) { Layer = guide.Object.Layer };
        InterfaceRect.For(lifted).Size = size;
        lifted.Add<Image>(i => i.Sprite = seen.Sprite);
        lifted.Transform.SiblingIndex = guide.hand.Transform.SiblingIndex;
        lifted.Transform.Position = badge.Transform.Position;
    }

    /// <summary>Another pop-up lies above it, or any where it belongs to none.</summary>
    private bool IsCovered => GetInParents<AppModalView>() is { } popup ? popup.IsCovered || !popup.IsOpen : LumoMainController.isPopupShowing;

    public override void OnFrame()
    {
        if (IsBusy || Input.AnyPressed || Input.IsPointerDown || !LumoMainController.Instance.TouchEnable || GuidingHand.IsOther(_hint)) Reset();
        else if (_showing is null or { IsEnded: true } && (_idle += Time.Delta) > Patience) _showing = StartRoutine(ShowHint());
    }

    /// <summary>Somebody asks what is missing, or can't know it: the hint comes now, or after a shorter wait.</summary>
    public void Hurry(double seconds = 0)
    {
        Reset();
        _idle = Patience - seconds;
    }

    private IEnumerator ShowHint()
    {
        _idle = 0;
        if (IsCovered) yield break;
        var (thing, target) = NextHint;
        if (thing is not null)
        {
            var hand = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath, Object)!;
            (_hint, hand.GuideTimes, hand.sparesFace) = (hand, 1, SparesFace);
            hand.ShowGuide(thing);
            while (hand.ShowingGuide) yield return null;
        }
        else if (target is not null)
        {
            var hand = SimpleClickGuide.Create(LayerOf(target));
            _hint = hand;
            hand.PointAt(target);
            if (BadgeOf(target) is { ActiveInHierarchy: true } badge) LiftBadge(badge, hand);
            yield return new WaitSeconds(Shown);
        }
        Hide();
    }

    /// <summary>A pop-up may be used again.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        Reset();
    }

    private void Hide()
    {
        if (Alive(_hint)) SceneObject.Destroy(_hint.Object);
        _hint = null;
    }

    private void Reset()
    {
        _idle = 0;
        if (_showing is null) return;
        StopRoutine(_showing);
        _showing = null;
        Hide();
    }
}
