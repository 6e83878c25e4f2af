using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The running event's banner and prize; stays as it is while none runs.</summary>
public class EventAvailableView : MainView
{
    [Setting] public TextureImage bannerImage = null!;
    [Setting] public TextureImage prizeImage = null!;

    [Inject] public EventSystemService eventSystemService = null!;
    [Inject] public EventConfigModel eventConfigModel = null!;
    [Inject] public RemoteImageService remoteImageService = null!;

    /// <summary>None while no event runs.</summary>
    protected EventConfigData? eventData;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!IsJoined) return;
        eventData = eventSystemService.GetAvailableEvents().FirstOrDefault();
        if (eventData is null) return;
        var assets = eventConfigModel.GetAssets(eventData.id);
        if (assets.Count > 0) StartRoutine(SetBanner(assets[0], bannerImage));
        if (assets.Count > 1) StartRoutine(SetBanner(assets[1], prizeImage));
    }

    public IEnumerator SetBanner(AssetData asset, TextureImage target) => EventPictures.Show(remoteImageService.LoadRemoteImage(asset), target);

    /// <summary>For a button of a game's own view.</summary>
    public virtual void RegisterToEvent() { }
}
