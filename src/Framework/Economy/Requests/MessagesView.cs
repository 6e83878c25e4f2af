/*
 * Keeps a badge in step with the ended events and new requests that wait for the player. It is
 * worked out on registering and again on each of the two signals. These only serve as triggers:
 * what they carry is ignored, and Count asks the service and the model afresh.
 */
using System.Globalization;
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

public enum MessagesViewCounterType
{
    Events,
    Requests,
    All,
}

/// <summary>A badge that counts what waits for the player.</summary>
public sealed class MessagesView : MainView
{
    [Setting] public Text counter = null!;
    [Setting] public MessagesViewCounterType counterType;

    /// <summary>Shown while something waits.</summary>
    [Setting] public List<SceneObject> newMessages = [];

    /// <summary>Shown while nothing does.</summary>
    [Setting] public List<SceneObject> noNewMessages = [];

    [Inject] public RequestStateModel requestStateModel = null!;
    [Inject] public RequestReceivedSignal requestReceivedSignal = null!;
    [Inject] public EventSystemService eventSystemService = null!;
    [Inject] public EventEndedSignal eventEndedSignal = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        UpdateBadge();
    }

    protected override void AddListeners()
    {
        Listen(requestReceivedSignal, _ => UpdateBadge());
        Listen(eventEndedSignal, _ => UpdateBadge());
    }

    private int Count()
    {
        // A kind that isn't asked for adds 0 and its source isn't queried: with 2 ended events and
        // 3 new requests, Events gives 2, Requests 3 and All 5.
        var events = counterType is MessagesViewCounterType.Events or MessagesViewCounterType.All ? eventSystemService.GetEndedEvents().Count : 0;
        return counterType is MessagesViewCounterType.Requests or MessagesViewCounterType.All ? events + requestStateModel.NewRequestsCount : events;
    }

    private void UpdateBadge()
    {
        var count = Count();
        foreach (var shown in newMessages) shown.SetActive(count > 0);
        foreach (var shown in noNewMessages) shown.SetActive(count <= 0);
        // At zero the text keeps its last number, so hiding it is up to the objects in
        // newMessages.
        if (count > 0) counter.Content = count.ToString(CultureInfo.InvariantCulture);
    }
}
