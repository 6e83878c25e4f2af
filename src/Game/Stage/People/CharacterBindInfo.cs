using Engine;
using Game.Jobs;

namespace Game.Stage;

/// <summary>Tells whose record a character was made from, and which of its two outfits they wear.</summary>
public sealed class CharacterBindInfo : Component
{
    /// <summary>Shared with the job.</summary>
    public GameRoleDB GameRoleDB { get; private set; } = null!;

    public bool UseBasicDress { get; set; }

    public GameRoleID RoleId => GameRoleDB.roleID;

    internal void InitData(GameRoleDB roleInfo, bool basicDress) => (GameRoleDB, UseBasicDress) = (roleInfo, basicDress);
}
