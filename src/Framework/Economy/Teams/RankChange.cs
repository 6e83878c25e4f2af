/*
 * Pairs each current rank with the one before it, so that a move shows as a difference between the
 * two. The constructor takes the player's ranks first, while the fields list the team's first.
 */
using Engine;

namespace Zelvora.Economy;

/// <summary>How the player and the team have moved on their boards.</summary>
public sealed class RankChange(int playerRank, int previousPlayerRank, int teamRank, int previousTeamRank)
{
    public int teamRank = teamRank;
    public int previousTeamRank = previousTeamRank;
    public int playerRank = playerRank;
    public int previousPlayerRank = previousPlayerRank;

    public bool IsPlayerRankChanged() => playerRank != previousPlayerRank;

    public bool IsTeamRankChanged() => teamRank != previousTeamRank;

    public override string ToString() => JsonMapper.ToJson(this);
}
