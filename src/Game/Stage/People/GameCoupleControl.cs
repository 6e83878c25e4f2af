using Engine;
using Game.Jobs;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>
/// Makes people from the records of jobs: a job's couple, which stays the same from scene to scene, and who stands beside them.
/// </summary>
public sealed class GameCoupleControl : GameView
{
    /// <summary>The one coat without sleeves.</summary>
    private const string OpenVest = "boy_outfitter_011";

    /// <summary>Couples by their job, bride first.</summary>
    private readonly Dictionary<string, List<LumoRoleEntity>> _couples = [];

    [Inject] public LumoRoleControl LumoRoleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameDataFactory GameDataFactory { get; set; } = null!;

    /// <summary>Of the job that was asked for last.</summary>
    public IReadOnlyList<LumoRoleEntity> CurCouple { get; private set; } = [];

    public LumoRoleEntity? Girl => Find(GameRoleID.Girl);

    public LumoRoleEntity? Boy => Find(GameRoleID.Boy);

    private LumoRoleEntity? Find(GameRoleID role) => CurCouple.FirstOrDefault(e => Alive(e) && e.Get<CharacterBindInfo>()?.RoleId == role);

    /// <summary>They wait hidden below this control, so that they outlive scenes; <see cref="PeopleOnPlaces"/> borrows them.</summary>
    /// <param name="task">The job.</param>
    /// <param name="useBasicDress">In their clothes of an ordinary day instead of the wedding's.</param>
    public IReadOnlyList<LumoRoleEntity> GetOrCreateCouple(TaskSystem task, bool useBasicDress)
    {
        if (_couples.TryGetValue(task.CustomerKey, out var couple) && couple.TrueForAll(static e => Alive(e)))
        {
            SwitchDress(couple, useBasicDress);
            return CurCouple = couple;
        }
        // One of them went with a scene: the other would be there twice.
        couple?.ForEach(Destroy);
        couple = [.. task.CustomersRoleData.Select(r => CreateRoleEntity(r, Object, useBasicDress)).OfType<LumoRoleEntity>()];
        couple.ForEach(static e => e.Object.SetActive(false));
        _couples[task.CustomerKey] = couple;
        return CurCouple = couple;
    }

    public static void SwitchDress(IEnumerable<LumoRoleEntity> couple, bool useBasicDress)
    {
        foreach (var entity in couple)
            if (entity.Get<CharacterBindInfo>() is { } info) entity.Dress.Queue.Ask(() => SwitchDress(entity, info, useBasicDress));
    }

    private static void SwitchDress(LumoRoleEntity entity, CharacterBindInfo info, bool useBasicDress)
    {
        if (info.UseBasicDress == useBasicDress) return;
        info.UseBasicDress = useBasicDress;
        entity.Dress.Queue.TakeOff([.. OutfitOf(info.GameRoleDB, !useBasicDress)]);
        PutOnOutfit(entity, info.GameRoleDB, useBasicDress);
    }

    private static List<string> OutfitOf(GameRoleDB record, bool isBasic) => isBasic ? record.CharacterBasicDressDatas : record.CharacterDressDatas;

    private static void PutOnOutfit(LumoRoleEntity entity, GameRoleDB record, bool isBasic) =>
        entity.Dress.Queue.Wear([.. OutfitOf(record, isBasic)], _ => ReplaceDoubleMaterials(entity));

    /// <summary>A person as their record tells: clothes, hair, looks and make-up.</summary>
    public LumoRoleEntity? CreateRoleEntity(GameRoleDB roleData, SceneObject? parent, bool isBasicDress)
    {
        var role = GameGlobalData.GetRoleConfigID(roleData.roleID)!;
        if (LumoRoleControl.CreateTempRole(role, role, parent) is not { } entity) return null;
        PutOnOutfit(entity, roleData, isBasicDress);
        entity.Dress.Queue.Wear([.. roleData.CharacterHairDatas]);
        entity.Object.Add<CharacterBindInfo>().InitData(roleData, isBasicDress);
        SetHomeData(roleData.roleID, entity, roleData.CharacterHomeDatas);
        new MakeupRoleUnit(entity, isGirl: roleData.roleID == GameRoleID.Girl).Load(roleData.MakeUpData);
        return entity;
    }

    /// <summary>A designer, or who stands beside the selected job's couple.</summary>
    public LumoRoleEntity? CreateOtherRole(GameRoleID roleID, SceneObject? parent)
    {
        if (roleID is GameRoleID.Designer or GameRoleID.Designer02)
            return LumoRoleControl.CreateTempRole(GameGlobalData.GetRoleConfigID(roleID)!, GameGlobalData.GetRoleConfigID(roleID)!, parent);
        return FriendOf(roleID) is { } friend ? CreateRoleEntity(friend, parent, isBasicDress: false) : null;
    }

    /// <summary>One more bridesmaid or groomsman, with a face and hair of their own, dressed like the job's.</summary>
    /// <param name="roleID">Nobody else can be had.</param>
    /// <param name="parent">They stand at its origin.</param>
    /// <param name="dressData">Instead of what the job's wear.</param>
    public LumoRoleEntity? CreateRanomRoleEntity(GameRoleID roleID, SceneObject? parent, List<string>? dressData = null)
    {
        dressData ??= FriendOf(roleID)?.CharacterDressDatas;
        if (dressData is null || roleID is not (GameRoleID.Bridesmaid or GameRoleID.Groomsman)) return null;
        var record = GameDataFactory.CreateGameRoleDB(roleID == GameRoleID.Bridesmaid ? GameRoleID.Girl : GameRoleID.Boy, isMainRole: true);
        record.CharacterDressDatas = dressData;
        return CreateRoleEntity(record, parent, isBasicDress: false);
    }

    private GameRoleDB? FriendOf(GameRoleID roleID) => roleID switch
    {
        GameRoleID.Bridesmaid => TaskRecordModel.CurSelectTask?.GameSecondaryRoleDb.BridesmaidData,
        GameRoleID.Groomsman => TaskRecordModel.CurSelectTask?.GameSecondaryRoleDb.GroomsmanData,
        _ => null,
    };

    public static void SetHomeData(GameRoleID id, LumoRoleEntity role, IEnumerable<GameCharacterHomeData> homeDatas)
    {
        var (body, head) = (role.Body.GetRenderer(LumoRoleRendererID.Body), role.Body.GetRenderer(LumoRoleRendererID.Head));
        foreach (var pick in homeDatas)
        {
            if (HomeData.GetColors(pick.category) is not null)
            {
                HomeData.SetRenderColor(pick.category, body, pick.index);
                HomeData.SetRenderColor(pick.category, head, pick.index);
                continue;
            }
            HomeData.SetBlendShape(head, pick.index);
            if (role.Body.GetRenderer(LumoRoleRendererID.EyeBall) is { } eyes) HomeData.SetBlendShape(eyes, pick.index);
            if (id == GameRoleID.Girl && role.Body.GetRenderer(LumoRoleRendererID.Eyelash) is { } lashes) HomeData.SetBlendShape(lashes, pick.index);
        }
    }

    /// <summary>Shirts and tops have a second part that would show through a coat: it is drawn only without one. Call it after changes of clothes.</summary>
    public static void ReplaceDoubleMaterials(LumoRoleEntity entity)
    {
        var hasCoat = entity.Dress.GetDressIdsByCategory("jacket").Count > 0 || entity.Dress.GetDressIdsByCategory("outfitter").Exists(static id => id != OpenVest);
        foreach (var set in entity.Dress.GetDressItemsByCategory("shirt").Concat(entity.Dress.GetDressItemsByCategory("top")))
            set.ShowFirstPartOnly(hasCoat);
    }

    /// <summary>Lets all couples go but the current one.</summary>
    public void ClearOtherCouple()
    {
        foreach (var (key, couple) in _couples.Where(c => c.Value != CurCouple).ToList())
        {
            couple.ForEach(Destroy);
            _couples.Remove(key);
        }
    }

    private static void Destroy(LumoRoleEntity entity)
    {
        if (Alive(entity)) SceneObject.Destroy(entity.Object);
    }
}
