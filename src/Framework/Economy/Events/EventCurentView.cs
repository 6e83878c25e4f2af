using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The banner of the event that the player takes part in; stays as it is while there is none.</summary>
public sealed class EventCurentView : MainView
{
    [Setting] public TextureImage bannerImage = null!;

    [Inject] public EventSystemService eventSystemService = null!;
    [Inject] public EventConfigModel eventConfigModel = null!;
    [Inject] public RemoteImageService remoteImageService = null!;

    private EventStateData? _currentEventData;
    private EventConfigData? _availableEventData;

    /// <summary>Where the event is played; a game starts one of them.</summary>
    public IReadOnlyList<string> Levels { get; private set; } = [];

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!IsJoined) return;
        _currentEventData = eventSystemService.GetCurrentEvents().FirstOrDefault();
        _availableEventData = eventSystemService.GetAvailableEvents().FirstOrDefault();
        if (_currentEventData is not null) StartRoutine(SetBannerForEvent());
    }

    /// <summary>For a button.</summary>
    public void Go()
    {
        if (_currentEventData is not null) Levels = eventConfigModel.GetLevels(_currentEventData.id);
    }

    private IEnumerator SetBannerForEvent()
    {
        if (_availableEventData?.assets is [var banner, ..])
            yield return EventPictures.Show(remoteImageService.LoadRemoteImage(banner), bannerImage);
    }
}
