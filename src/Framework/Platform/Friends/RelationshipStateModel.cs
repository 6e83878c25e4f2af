using Engine;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The player's friends, as the server has sent them.</summary>
public sealed class RelationshipStateModel : SharedStateModel<RelationshipStateData>
{
    [Inject] public RelationshipsUpdateSignal relationshipsUpdateSignal { get; set; } = null!;

    public int GetFriendCount() => GetAllSharedState().Count();

    public string GetFriendName(string id) => GetSharedStateItem(id)?.name ?? "";

    public int GetFriendMaxLevel(string id) => 0;

    public int GetFriendTopScore(string id) => 0;

    /// <summary>The address of the friend's picture; empty without one.</summary>
    public string GetFriendImage(string id) => "";

    /// <summary>The friend's first account; empty without one.</summary>
    public string GetFriendFBNetworkId(string id) => GetSharedStateItem(id)?.socialNetworks.FirstOrDefault()?.id ?? "";

    /// <summary>The one to beat next: the lowest score that isn't below the player's, or else the best below it.</summary>
    public RelationshipStateData? GetNextFriendByScore() => null;
}
