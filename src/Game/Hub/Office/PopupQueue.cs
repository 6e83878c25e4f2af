using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>
/// What opens by itself over the desk comes one after another, in quiet moments: whoever touches something there goes first. A finger that was
/// already on its way when something opened meant the desk, so that gives way and comes again later.
/// </summary>
public sealed class PopupQueue : GameView
{
    /// <summary>Nobody has touched anything for so long. What a tap has closed takes half of it to go.</summary>
    private const double Quiet = 1.2;

    /// <summary>From what the eye sees to the finger's touch; less than a pop-up takes to open.</summary>
    private const double Reaction = 0.35;

    private readonly List<Action> _waiting = [];
    private readonly List<(LumoUINormalButton Button, Vector2 Min, Vector2 Max)> _seen = [];
    private double _sinceTouch = Quiet, _sinceOpened = Reaction;
    private Action? _opened;

    /// <summary>Has the buttons that the player may be about to touch.</summary>
    [Setting] public SceneObject desk = null!;

    /// <summary>New ones come first: what opens may lead away from the desk.</summary>
    [Setting] public MedalCeremony medals = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public LumoUIButtonTriggerClickSignal TriggerClickSignal { get; set; } = null!;

    /// <summary>The way to somewhere else had begun by itself; the player stays at the desk.</summary>
    public event Action? OnStay;

    private bool IsAtDesk => MapSceneData.CurMeetingState == MeetingState.Start;

    /// <summary>Runs the action now, or when no pop-up shows and nobody touches anything any more. It checks for itself whether it still fits then.</summary>
    public void AddEvent(Action action)
    {
        _waiting.Add(action);
        QueueDequeue();
    }

    /// <summary>After a pop-up closed: goes on until one of the waiting actions opens the next.</summary>
    public void QueueDequeue()
    {
        while (_waiting.Count > 0 && !LumoMainController.isPopupShowing && (_sinceTouch >= Quiet || !IsAtDesk) && !medals.IsShowing && !medals.HandOver()) RunNext();
    }

    private void RunNext()
    {
        var action = _waiting[0];
        _waiting.RemoveAt(0);
        var wasAtDesk = IsAtDesk;
        if (wasAtDesk) LookAtDesk();
        action();
        if (!wasAtDesk || IsAtDesk && !LumoMainController.isPopupShowing) return;
        (_opened, _sinceOpened) = (action, 0);
    }

    private void LookAtDesk()
    {
        _seen.Clear();
        foreach (var button in desk.GetAllInChildren<LumoUINormalButton>())
        {
            var (rect, place) = (button.Object.Rect!, button.Transform);
            _seen.Add((button, InterfaceSpace.ToScreen(place.ToWorld(new(rect.Min, 0))), InterfaceSpace.ToScreen(place.ToWorld(new(rect.Max, 0)))));
        }
    }

    public override void OnFrame()
    {
        _sinceTouch = Input.IsPointerDown ? 0 : _sinceTouch + Time.Delta;
        _sinceOpened += Time.Delta;
        if (Input.Phase == PointerPhase.Pressed && _sinceOpened < Reaction) GiveWay(Input.Pointer);
        if (IsAtDesk && LumoMainController.Instance.TouchEnable) QueueDequeue();
    }

    private void GiveWay(Vector2 touch)
    {
        if (_opened is not { } opened || _seen.FindLast(s => Vector2.Clamp(touch, s.Min, s.Max) == touch).Button is not { } meant) return;
        _opened = null;
        _waiting.Insert(0, opened);
        SceneObject.FindAll<LumoGenericPopupBase>().Find(static p => p.Get<AppModalView>() is { IsOpen: true, IsCovered: false })?.ClosePopup();
        if (!IsAtDesk)
        {
            MapSceneData.CurMeetingState = MeetingState.Start;
            OnStay?.Invoke();
        }
        meant.PlayTapSound();
        TriggerClickSignal.Dispatch(meant.buttonId);
    }
}
