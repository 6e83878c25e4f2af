using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>A friend of the player's.</summary>
public sealed class RelationshipStateData : ISharedData
{
    /// <summary>The friend's own on the game server.</summary>
    public string id = "";

    public List<SocialNetworkData> socialNetworks = [];
    public string name = "";

    /// <summary>For the server alone, as <see cref="timeFromLastRequest"/>.</summary>
    public int requestCount;

    public string timeFromLastRequest = "";

    public string GetTableName() => "relationship_state";

    public string GetId() => id;
}

/// <summary>An account of a friend's.</summary>
public sealed class SocialNetworkData
{
    public SocialNetwork type;
    public string id = "";

    public SocialNetworkData Clone() => new() { type = type, id = id };

    public override string ToString() => $"{type} {id}";
}
