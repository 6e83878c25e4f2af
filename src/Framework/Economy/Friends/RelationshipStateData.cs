using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>A friend of the player's, as the server has sent them. What it leaves out may be missing.</summary>
public sealed class RelationshipStateData : ISharedData
{
    /// <summary>The friend's own on the game server.</summary>
    public string id = "";

    public List<SocialNetworkData>? socialNetworks = [];
    public string? name = "";
    public ProgressStateData? progress = new();

    /// <summary>Its value is the picture's address.</summary>
    public AssetData? image;

    /// <summary>For the server alone, as <see cref="timeFromLastRequest"/>.</summary>
    public int requestCount;

    public string? timeFromLastRequest = "";

    public string GetTableName() => "relationship_state";

    public string GetId() => id;

    public string ToLogString() =>
        $"[RelationshipStateData: id={id}, socialNetworks={(socialNetworks ?? []).ArrayString()}, name={name}, " +
        $"progress={progress?.ToLogString()}, image={image}, requestCount={requestCount}, timeFromLastRequest={timeFromLastRequest}]";
}

/// <summary>An account of a friend's.</summary>
public sealed class SocialNetworkData
{
    public SocialNetwork type;
    public string id = "";

    public SocialNetworkData Clone() => new() { type = type, id = id };

    public override string ToString() => $"{type} {id}";
}
