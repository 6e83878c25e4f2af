/*
 * Loads the pictures of the player and the friends and hands each to the map's displayer with the
 * level reached. Everything is shown once on registration, and the friends again whenever their
 * relationships are updated. Each picture has its own routine, which waits for the image request
 * before it touches the map.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>On a map of levels: pins the pictures of the player and of the friends to the levels that they reached. The map places them.</summary>
public sealed class SocialMapView : GameView
{
    [Inject] public RelationshipStateModel relationshipStateModel = null!;
    [Inject] public RelationshipsUpdateSignal relationshipsUpdateSignal = null!;
    [Inject] public SocialStateModel socialStateModel = null!;
    [Inject] public SocialImageReadySignal socialImageReadySignal = null!;
    [Inject] public RemoteImageService remoteImageService = null!;
    [Inject] public ISyncService syncService = null!;

    private IMapImagesDisplayer? _displayer;

    protected override void OnRegister()
    {
        base.OnRegister();
        _displayer = Get<IMapImagesDisplayer>();
        // The view carries on without a displayer: pictures are still requested, but the last step
        // of ShowImage does nothing.
        if (_displayer is null) Log.Error("Cannot find a behaviour implementing the map images displayer interface");
        ShowImagesOnMap();
    }

    protected override void AddListeners()
    {
        Listen(relationshipsUpdateSignal, OnRelationshipsUpdated);
        Listen(socialImageReadySignal, OnSocialImageReady);
    }

    private void OnRelationshipsUpdated()
    {
        Log.Info("MapView.OnRelationshipsUpdated triggered - Attempt to display friends images");
        ShowFriendsImages();
    }

    /// <summary>The player's own picture appears when the map is opened next.</summary>
    private void OnSocialImageReady(string address) { }

    public void ShowImagesOnMap()
    {
        ShowPlayerImage();
        ShowFriendsImages();
    }

    public void ShowPlayerImage()
    {
        // The level is read before the picture loads, so progress made while waiting doesn't move
        // it.
        var level = syncService.GetMaxProgress();
        if (socialStateModel.HasProfileImage) StartRoutine(ShowImage(socialStateModel.GetProfileImage().value, level));
    }

    public void ShowFriendsImages()
    {
        // The ids are copied into a list, so the routine's loop doesn't depend on the model's
        // collection staying unchanged.
        var friends = relationshipStateModel.GetAllSharedState().Select(static friend => friend.id).ToList();
        Log.Debug($"MapPlayerView: Getting list of friends. Friend count {friends.Count}");
        StartRoutine(ShowImages(friends));
    }

    private IEnumerator ShowImages(List<string> friends)
    {
        Log.Debug("MapPlayerView: Showing image thumbnails of friends per level");
        // One routine for each friend keeps a slow picture from holding up the others. A friend
        // who has since gone from the model yields an empty address and is skipped.
        foreach (var id in friends) StartRoutine(ShowImage(relationshipStateModel.GetFriendImage(id), relationshipStateModel.GetFriendMaxLevel(id)));
        yield return null;
    }

    private IEnumerator ShowImage(string address, int level)
    {
        if (address.Length == 0) yield break;
        var request = remoteImageService.GetCachedRequest(address);
        yield return request;
        // Level 0 means no progress is known, so such a picture is fetched but not pinned; a
        // friend at level 12 is pinned at 12.
        if (level > 0 && RemoteImageService.PictureOf(request) is { } picture) _displayer?.DisplayImageForLevel(level, picture);
    }
}
