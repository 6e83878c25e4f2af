using Engine;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Friends' pictures are fetched before anybody wants to see them. Nobody waits for them here.</summary>
public sealed class HandleRelationshipsUpdateCommand(RemoteImageService images, RelationshipStateModel friends) : Command
{
    public override void Execute()
    {
        Log.Debug("HandleRelationshipsUpdageCommand.Execute - Updating all images");
        foreach (var friend in friends.GetAllSharedState())
        {
            if (friends.GetFriendImage(friend.id) is not { Length: > 0 } address) continue;
            Log.Debug("HandleRelationshipsUpdateCommand - Adding image to cache...");
            images.GetCachedRequest(address);
        }
    }
}
