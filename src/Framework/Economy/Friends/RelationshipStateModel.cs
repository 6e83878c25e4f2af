using Engine;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>The player's friends, as the server has sent them. Who is no friend has no name, no account and no score.</summary>
public sealed class RelationshipStateModel : SharedStateModel<RelationshipStateData>
{
    [Inject] public ProgressStateModel progressStateModel { get; set; } = null!;
    [Inject] public RelationshipsUpdateSignal relationshipsUpdateSignal { get; set; } = null!;

    public int GetFriendCount() => GetAllSharedState().Count();

    public string GetFriendName(string id) => GetSharedStateItem(id)?.name ?? "";

    public int GetFriendMaxLevel(string id) => GetSharedStateItem(id)?.progress?.maxLevel ?? 0;

    public int GetFriendTopScore(string id) => GetSharedStateItem(id) is { } friend ? ScoreOf(friend) : 0;

    /// <summary>The address of the friend's picture.</summary>
    public string GetFriendImage(string id) => GetSharedStateItem(id)?.image?.value ?? "";

    /// <summary>The friend's first account.</summary>
    public string GetFriendFBNetworkId(string id)
    {
        var account = GetSharedStateItem(id)?.socialNetworks?.FirstOrDefault()?.id ?? "";
        Log.Debug($"Friend State {account}");
        return account;
    }

    /// <summary>The one to beat next: the lowest score that isn't below the player's, or else the best below it.</summary>
    public RelationshipStateData? GetNextFriendByScore()
    {
        var own = progressStateModel.GetTopScore();
        var friends = GetAllSharedState().OrderByDescending(ScoreOf).ToList();
        if (friends.Count == 0) Log.Debug("RelationshipStateModel.GetNextFriendByScore - Could not find any friends");
        return friends.FindLast(friend => ScoreOf(friend) >= own) ?? friends.FirstOrDefault();
    }

    protected override void ValidateAfterSync()
    {
        base.ValidateAfterSync();
        Log.Info("Received new relationship data");
        relationshipsUpdateSignal.Dispatch();
    }

    private static int ScoreOf(RelationshipStateData friend) => friend.progress?.topScore ?? 0;
}
