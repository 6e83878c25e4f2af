using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Wedding;

/// <summary>The wreath: the lesson of those who have never caught a bouquet, the moment in which it counts, and what a touch sets off.</summary>
public sealed partial class WGFlowerSceneManager
{
    /// <summary>From the beginning of the throw until time slows: just before the flowers leave her hands.</summary>
    private const double RingSeconds = 1.8333334;

    /// <summary>Who has never caught a bouquet may need a while to find out what the wreath is.</summary>
    private const int BeginnersTurns = 3;

    /// <summary>From an open wreath's middle to its edge, and to that of a thing which it leaves free, in layout units; and how often a place is looked for.</summary>
    private const float OpenReach = 126, ThingDistance = 205;
    private const int Tries = 60;

    /// <summary>From the picture's middle: there an open wreath just fits below the upper edge. And from where on it is looked for.</summary>
    private const int HighestPlace = 254, LowestPlace = 242;

    /// <summary>How much worse a wreath is that lies on hair than one as much nearer to a thing.</summary>
    private const float Hidden = 10;

    /// <summary>From a head's middle to where hair ends while she hops.</summary>
    private static readonly Vector3 AboveHair = new(0, 0.3f, 0);

    /// <summary>The same for raised hands, on both sides of a head.</summary>
    private static readonly Vector3 BesideHead = new(0.3f, 0.2f, 0), AboveHand = new(0, 0.14f, 0);

    /// <summary>Between two rounds of the lesson, which takes place in the sky, beside the countdown.</summary>
    private const double LessonPause = 0.95;
    private static readonly Vector3 LessonPlace = new(190, HighestPlace, 0), CountdownPlace = new(-120, 256, 0);

    /// <summary>
    /// Where the hand waits for its moment and where it touches, beside the flowers, seen from the wreath's middle: no lower than the wreath, with
    /// sky behind it. And how far it reaches, and how long it needs from there.
    /// </summary>
    private static readonly Vector3 HandPlace = new(128, 8, 0), TouchPlace = new(46, 0, 0);
    private const float HandReaches = 263;
    private const double ReachSeconds = 0.3;

    /// <summary>How long it presses a wreath that goes on closing, and how soon it is gone after that.</summary>
    private const double PressSeconds = 0.15, LeaveSeconds = 0.12;

    /// <summary>What a touch sets off where the wreath was, in time and too early.</summary>
    [Setting] public WreathAnswer hit = null!, miss = null!;
    [Setting] public WreathHerald herald = null!;

    /// <summary>The balloon in the sky, which the wreath leaves free.</summary>
    [Setting] public Transform balloon = null!;

    private SimpleClickGuide? _teacher;

    /// <summary>On which the hand is: 1 for the right, unless the picture ends there.</summary>
    private int _side = 1;
    private Vector3 Side => new(_side, 1, 1);

    /// <summary>Through all turns of a beginner the bride still holds her flowers.</summary>
    private float SlowMotion => roleStateModel.HasCaughtBouquet ? 0.1f : 0.02f;

    /// <summary>
    /// A routine without an end: the wreath closes, stands still where it lies well, and a hand touches it there. The player may try it, too.
    /// </summary>
    private IEnumerator Teach()
    {
        (m_Countdown.Transform.LocalPosition, m_PlayButtonRoot.Transform.LocalPosition) = (CountdownPlace, LessonPlace);
        while (true)
        {
            m_PlayButtonRoot.SetActive(true);
            ShowHand();
            yield return m_PlayButton.PlayLesson();
            if (m_PlayButtonRoot.ActiveSelf) OnTouch(FlowerResult.Perfect);
            m_PlayButtonRoot.SetActive(false);
            yield return new WaitSeconds(LessonPause);
        }
    }

    /// <summary>It waits beside the wreath, and touches it when it lies well. Below it would hide a face.</summary>
    private void ShowHand()
    {
        _teacher ??= SimpleClickGuide.Create(m_PlayButtonRoot);
        _side = m_PlayButtonRoot.Transform.LocalPosition.X + HandReaches > InterfaceSpace.Size.X / 2 ? -1 : 1;
        HandReach.Hold(_teacher.hand.Object, m_PlayButtonRoot.Transform.Position, Vector2.UnitX * _side);
        _teacher.Transform.LocalPosition = HandPlace * Side;
        _teacher.Show(WGFlowerPlayButton.LessonSeconds);
        Tweens.MoveLocal(_teacher.Object, TouchPlace * Side, ReachSeconds).With(Ease.InOutSine).IgnoringTimeScale()
            .After(WGFlowerPlayButton.LessonSeconds - ReachSeconds / 2);
    }

    /// <summary>Before the wreath turns red: no hand presses what says stop.</summary>
    private void TakeHandAway() =>
        Tweens.MoveLocal(_teacher!.Object, HandPlace * Side, LeaveSeconds).With(Ease.InSine).IgnoringTimeScale()
            .After(WGFlowerPlayButton.LessonSeconds + PressSeconds).OnComplete(_teacher.Hide);

    private void EndLesson()
    {
        if (_teacher is null) return;
        SceneObject.Destroy(_teacher.Object);
        _teacher = null;
        m_PlayButtonRoot.SetActive(false);
    }

    private void AnnounceWreath()
    {
        if (Choices is [_]) return;
        m_PlayButtonRoot.Transform.LocalPosition = FindPlace();
        herald.Play(m_PlayButtonRoot.Transform.LocalPosition, RingSeconds);
    }

    private void ShowFlowerButton()
    {
        herald.Object.SetActive(false);
        if (m_InBack) return;
        m_InWaitResult = true;
        if (Choices is [var result])
        {
            SetPlayResult((FlowerResult)result);
            return;
        }
        OpenWreath(roleStateModel.HasCaughtBouquet ? 1 : BeginnersTurns);
    }

    /// <param name="turns">So often it opens anew while nobody touches it; from the second time on, the hand shows when to.</param>
    private void OpenWreath(int turns)
    {
        m_PlayButtonRoot.SetActive(true);
        KeepPace();
        StartRoutine(m_PlayButton.PlayAnimation(() =>
        {
            if (turns > 1 && m_InWaitResult && !m_InBack)
            {
                OpenWreath(turns - 1);
                ShowHand();
                TakeHandAway();
            }
            else KeepPace();
        }));
    }

    /// <summary>Anywhere in the free sky: clear of all hair, the balloon and the pause, and as far from these things as can be.</summary>
    private Vector3 FindPlace()
    {
        var layer = m_PlayButtonRoot.Parent!.Transform;
        var left = BesideHead with { X = -BesideHead.X };
        var people = m_RoleControl.Heads.SelectMany(head => new[] { Seen(head, AboveHair), Seen(head + BesideHead, AboveHand), Seen(head + left, AboveHand) }).ToList();
        var taken = (Vector3[])[ToLayer(balloon.Position), layer.ToLocal(pause.Transform.Position)];
        var widest = (int)(HighestPlace * Camera.Main!.Aspect);
        var (best, most) = (LessonPlace, float.MinValue);
        for (var i = 0; i < Tries; i++)
        {
            var place = new Vector3(Chance.Next(-widest, widest), Chance.Next(LowestPlace, HighestPlace + 1), 0);
            var free = people.Min(part => Vector3.Distance(place, part.Middle) - part.Radius) - OpenReach;
            var worth = Math.Min(0, free) * Hidden + Math.Min(ThingDistance, taken.Min(other => Vector3.Distance(other, place)));
            if (worth > most) (best, most) = (place, worth);
        }
        return best;

        (Vector3 Middle, float Radius) Seen(Vector3 middle, Vector3 up) => (ToLayer(middle), Vector3.Distance(ToLayer(middle + up), ToLayer(middle)));
        Vector3 ToLayer(Vector3 place) => layer.ToLocal(InterfaceSpace.ToWorld(Camera.Main!.WorldToScreen(place).AsVector2()));
    }

    /// <summary>The throw is slow while the wreath is there. A pause may begin and end meanwhile.</summary>
    private void KeepPace()
    {
        if (Time.Scale > 0) Time.Scale = m_PlayButtonRoot.ActiveSelf && !m_InBack ? SlowMotion : 1;
        m_RoleControl.IsRowLively = Time.Scale is > 0 and < 1;
    }

    public override void OnFrame()
    {
        if (m_InWaitResult) KeepPace();
    }

    /// <summary>The wreath is gone in the same frame; something takes its place for a moment.</summary>
    private void OnTouch(FlowerResult result)
    {
        (result == FlowerResult.Perfect ? hit : miss).Play(m_PlayButtonRoot.Transform.LocalPosition);
        SetPlayResult(result);
    }
}
