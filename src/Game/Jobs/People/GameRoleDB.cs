namespace Game.Jobs;

/// <summary>One person of a wedding, as stored with the job: looks, make-up, and the ids of what they wear.</summary>
public sealed class GameRoleDB
{
    public GameRoleID roleID;
    public string name = "Lumo";
    public List<GameCharacterHomeData> CharacterHomeDatas = [];
    public MakeupRoleData MakeUpData = MakeupRoleData.GetDefaultData();

    /// <summary>For the wedding.</summary>
    public List<string> CharacterDressDatas = [];
    public List<string> CharacterHairDatas = [];

    /// <summary>For every day.</summary>
    public List<string> CharacterBasicDressDatas = [];

    public static GameRoleDB CreateRoleDB(GameRoleID roleid) => new() { roleID = roleid };
}
