/*
 * Holds the player's ids, names, address and picture as one stored record. The two switches
 * translate between networks and this record: a name becomes a SocialNetwork, and a SocialNetwork
 * picks the id field that belongs to it.
 */
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Who the player is among others.</summary>
public sealed class SocialStateData : IStateData
{
    /// <summary>
    /// Ids stay null until they are set; SocialSync takes a null or empty network id as a first
    /// connection.
    /// </summary>
    public string? playerId;
    public string? playerName;
    public string? facebookId;
    public string? facebookName;
    public string? gameCenterId;
    public string? googlePlayId;
    public string? email;

    /// <summary>The player's picture; without an address there is none.</summary>
    public AssetData profileImage = new("", AssetType.String, "");

    public List<GenericPropertyData> properties = [];

    /// <summary>
    /// SocialSync writes the server's answer under this same text, so both must change together.
    /// </summary>
    public string GetStateName() => "socialState";

    public string ToLogString() =>
        $"SocialStateData: PlayerID: {playerId}, PlayerName: {playerName}, FacebookId: {facebookId}, FacebookName: {facebookName}, " +
        $"GameCenterId: {gameCenterId}, GooglePlayeId:{googlePlayId}, Properties: {properties.ArrayString()}";

    /// <summary>Empty for a network that has no accounts here.</summary>
    public string? GetNetworkUserId(SocialNetwork network) => network switch
    {
        SocialNetwork.Facebook => facebookId,
        SocialNetwork.GameCenter => gameCenterId,
        SocialNetwork.PlayServices => googlePlayId,
        _ => "",
    };

    /// <summary>
    /// Matches the exact spelling, case included: "facebook" gives NoNetwork, for which
    /// GetNetworkUserId answers an empty text.
    /// </summary>
    public static SocialNetwork GetNetworkFromString(string name) => name switch
    {
        "Facebook" => SocialNetwork.Facebook,
        "GameCenter" => SocialNetwork.GameCenter,
        "PlayServices" => SocialNetwork.PlayServices,
        _ => SocialNetwork.NoNetwork,
    };
}
