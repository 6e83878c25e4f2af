namespace Zelvora.Economy;

/// <summary>Ids of the best.</summary>
public sealed class TopData
{
    public List<string>? topPlayers;
    public List<string>? topTeams;
}
