/*
 * Tells the player at this machine from the others.
 */
namespace Zelvora.Economy;

public enum PlayerType
{
    /// <summary>
    /// The default value, so a new PlayerMatchData is the local player.
    /// </summary>
    Local,
    Remote,
}
