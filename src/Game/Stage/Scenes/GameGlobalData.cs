using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>The game's global data; answers as the brand's too.</summary>
public sealed class GameGlobalData : LumoGlobalData
{
    /// <summary>Whether the player was asked for a rating lately, and how many weddings ended since.</summary>
    public bool haveShowRateUs;
    public int haveShowCount;

    /// <summary>The name of a role in the asset configuration; none for those who stand beside the couple.</summary>
    public static string? GetRoleConfigID(GameRoleID roleId) => roleId switch
    {
        GameRoleID.Lumo => "lumo",
        GameRoleID.Girl or GameRoleID.Boy or GameRoleID.Designer or GameRoleID.Designer02 => roleId.ToString(),
        _ => null,
    };
}
