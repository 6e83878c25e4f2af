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
    /// <summary>To find somebody whose hair nobody else wears.</summary>
    private const int MostTries = 20;

    /// <summary>The one coat without sleeves.</summary>
    private const string OpenVest = "boy_outfitter_011";

    /// <summary>Couples by their job, bride first.</summary>
    private readonly Dictionary<string, List<LumoRoleEntity>> _couples = [];
    private LumoRoleEntity? _girl, _boy;

    [Inject] public LumoRoleControl LumoRoleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameDataFactory GameDataFactory { get; set; } = null!;

    /// <summary>Of the job that was asked for last.</summary>
    public IReadOnlyList<LumoRoleEntity> CurCouple { get; private set; } = [];

    public LumoRoleEntity? Girl => _girl = Living(_girl) ?? Find(GameRoleID.Girl);

    public LumoRoleEntity? Boy => _boy = Living(_boy) ?? Find(GameRoleID.Boy);

    private LumoRoleEntity? Find(GameRoleID role) => CurCouple.FirstOrDefault(e => Alive(e) && e.Get<CharacterBindInfo>()?.RoleId == role);

    /// <summary>Bride and groom are looked up anew at the next question.</summary>
    public void CleanLinkInfo() => (_girl, _boy) = (null, null);

    /// <summary>They wait hidden below this control, so that they outlive scenes; <see cref="PeopleOnPlaces"/> borrows them.</summary>
    /// <param name="task">The job.</param>
    /// <param name="useBasicDress">In their clothes of an ordinary day instead of the wedding's.</param>
    public IReadOnlyList<LumoRoleEntity> GetOrCreateCouple(TaskSystem task, bool useBasicDress)
    {
        CleanLinkInfo();
        if (_couples.TryGetValue(task.CustomerKey, out var couple) && couple.TrueForAll(e => Alive(e) && task.CustomersRoleData.Contains(e.Get<CharacterBindInfo>()!.GameRoleDB)))
        {
            SwitchDress(couple, useBasicDress);
            return CurCouple = couple;
        }
        // One of them went with a scene, and the other would be there twice; or another couple had the name before.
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
        // In this order nobody puts on clothes that only fill a gap until the others come.
        PutOnOutfit(entity, info.GameRoleDB, useBasicDress);
        entity.Dress.Queue.TakeOff([.. OutfitOf(info.GameRoleDB, !useBasicDress).Except(OutfitOf(info.GameRoleDB, useBasicDress))], () => FitTogether(entity));
    }

    private static List<string> OutfitOf(GameRoleDB record, bool isBasic) => isBasic ? record.CharacterBasicDressDatas : record.CharacterDressDatas;

    private static void PutOnOutfit(LumoRoleEntity entity, GameRoleDB record, bool isBasic) =>
        entity.Dress.Queue.Wear([.. OutfitOf(record, isBasic)], _ => FitTogether(entity));

    /// <summary>A person as their record tells: clothes, hair, looks and make-up.</summary>
    public LumoRoleEntity? CreateRoleEntity(GameRoleDB roleData, SceneObject? parent, bool isBasicDress)
    {
        var role = GameGlobalData.GetRoleConfigID(roleData.roleID)!;
        if (LumoRoleControl.CreateTempRole(role, role, parent) is not { } entity) return null;
        PutOnOutfit(entity, roleData, isBasicDress);
        entity.Dress.Queue.Wear([.. roleData.CharacterHairDatas], _ => FitTogether(entity));
        entity.Object.Add<CharacterBindInfo>().InitData(roleData, isBasicDress);
        SetHomeData(roleData.roleID, entity, roleData.CharacterHomeDatas);
        var makeup = new MakeupRoleUnit();
        makeup.SetRole(entity, roleData.MakeUpData);
        makeup.Load();
        return entity;
    }

    /// <summary>A designer, or who stands beside the selected job's couple.</summary>
    public LumoRoleEntity? CreateOtherRole(GameRoleID roleID, SceneObject? parent)
    {
        if (roleID is GameRoleID.Designer or GameRoleID.Designer02)
        {
            var designer = LumoRoleControl.CreateTempRole(GameGlobalData.GetRoleConfigID(roleID)!, GameGlobalData.GetRoleConfigID(roleID)!, parent);
            designer?.Object.GetOrAdd<Eyelids>().HasLongLashes = true;
            return designer;
        }
        if (roleID is GameRoleID.Girl or GameRoleID.Boy) Log.Error($"{roleID} belongs to the couple and can't be made beside it");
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
        return CreateFriend(CreateLooks(roleID), dressData, parent);
    }

    /// <summary>Bridesmaids or groomsmen who stand together, each with a face and hair of their own.</summary>
    /// <param name="roleID">Of all of them.</param>
    /// <param name="count">How many.</param>
    /// <param name="beside">Whose hair none of them wears either.</param>
    /// <param name="parent">They stand at its origin.</param>
    /// <param name="dressData">What they all wear.</param>
    public List<LumoRoleEntity> CreateFriends(GameRoleID roleID, int count, GameRoleDB beside, SceneObject? parent, List<string> dressData)
    {
        List<GameRoleDB> looks = [beside];
        while (looks.Count <= count) looks.Add(CreateLooks(roleID, looks));
        return [.. looks.Skip(1).Select(l => CreateFriend(l, dressData, parent)).OfType<LumoRoleEntity>()];
    }

    /// <summary>A bridesmaid or groomsman of the selected job's wedding: the same one at every visit, dressed like the job's.</summary>
    /// <param name="roleID">Nobody else can be had.</param>
    /// <param name="number">0 is the friend whom the player dressed.</param>
    /// <param name="parent">They stand at its origin.</param>
    public LumoRoleEntity? GetWeddingFriend(GameRoleID roleID, int number, SceneObject? parent)
    {
        if (TaskRecordModel.CurSelectTask is not { WeddingData: var wedding } job || FriendOf(roleID) is not { } dressed) return null;
        if (number == 0) return CreateOtherRole(roleID, parent);
        var others = roleID == GameRoleID.Bridesmaid ? wedding.bridesmaids : wedding.groomsmen;
        if (others.Count < number) TaskRecordModel.Change(() => others.Add(CreateLooks(roleID, [.. job.CustomersRoleData, dressed, .. others])));
        return CreateFriend(others[Math.Min(number, others.Count) - 1], dressed.CharacterDressDatas, parent);
    }

    /// <summary>In a row, the same hair in another colour looks like the same person: nobody wears what one of the others wears.</summary>
    private GameRoleDB CreateLooks(GameRoleID roleID, List<GameRoleDB> others)
    {
        var worn = others.SelectMany(static o => o.CharacterHairDatas).Select(StyleOf).ToHashSet();
        var looks = CreateLooks(roleID);
        for (var i = 0; i < MostTries && looks.CharacterHairDatas.Exists(hair => worn.Contains(StyleOf(hair))); i++) looks = CreateLooks(roleID);
        return looks;
    }

    /// <summary>Without the colour.</summary>
    internal static string StyleOf(string hair) => hair[..Math.Max(0, hair.LastIndexOf('_'))];

    private GameRoleDB CreateLooks(GameRoleID roleID) =>
        GameDataFactory.CreateGameRoleDB(roleID == GameRoleID.Bridesmaid ? GameRoleID.Girl : GameRoleID.Boy, isMainRole: true);

    private LumoRoleEntity? CreateFriend(GameRoleDB record, List<string> dressData, SceneObject? parent)
    {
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
        if (body is null || head is null) Log.Error("body or head is NUll");
        role.Object.GetOrAdd<Eyelids>().HasLongLashes = id == GameRoleID.Girl;
        foreach (var pick in homeDatas)
        {
            if (pick.category.IsSkin())
            {
                pick.category.SetRenderColor(body, pick.index);
                pick.category.SetRenderColor(head, pick.index);
                continue;
            }
            pick.category.SetBlendShape(head, pick.index);
            if (head is not null) Complexion.Show(id, head, pick.index);
            if (role.Body.GetRenderer(LumoRoleRendererID.EyeBall) is { } eyes) pick.category.SetBlendShape(eyes, pick.index);
            if (id == GameRoleID.Girl && role.Body.GetRenderer(LumoRoleRendererID.Eyelash) is { } lashes) pick.category.SetBlendShape(lashes, pick.index);
        }
        Whiskers.Fit(role.Dress);
    }

    /// <summary>
    /// For after changes of clothes. Shirts and tops have a second part that would show through a coat: it is drawn only without one. Veils and
    /// jewels give way to the hair.
    /// </summary>
    public static void FitTogether(LumoRoleEntity entity)
    {
        ReplaceDoubleMaterials(entity);
        ReplaceBasicClothDoubleMaterials(entity);
        FitToHair(entity.Dress);
    }

    private static void FitToHair(LumoRoleDress dress)
    {
        if (dress.GetDressItemsByCategory("hair") is not [{ ItemHolder: var hair }, ..]) return;
        foreach (var set in dress.GetAllDressItems())
        {
            var category = set.ItemHolder.Category?.id ?? "";
            set.SetIsActive(!set.ItemHolder.IsCoverLayerConflicted(dress.CoveredLayers));
            float[] ways = category switch { "veil" => [hair.fullness, hair.overNeck], "earrings" => [hair.overEars, hair.overNeck], "necklaces" => [hair.overNeck], _ => [] };
            foreach (var (shape, way) in ways.Index()) set.ItemRenderers.ForEach(r => r.SetShape(shape, 100 * way));
        }
        Bathrobe.FitToHair(dress);
        Whiskers.Fit(dress);
    }

    /// <summary>The wedding's half of <see cref="FitTogether"/>: shirts.</summary>
    public static void ReplaceDoubleMaterials(LumoRoleEntity entity) => ModifyModelMatrials(entity, "shirt");

    /// <summary>The everyday half of <see cref="FitTogether"/>: tops.</summary>
    public static void ReplaceBasicClothDoubleMaterials(LumoRoleEntity entity) => ModifyModelMatrials(entity, "top");

    private static void ModifyModelMatrials(LumoRoleEntity entity, string category)
    {
        var sets = entity.Dress.GetDressItemsByCategory(category);
        if (sets.Count == 0) return;
        // Only the coat is put aside while shirts are tried. Below a bathrobe everything is hidden, and comes back together.
        var hasCoat = entity.Dress.CoveredLayers != LumoDressCoverLayer.Top_Coat
            && (entity.Dress.GetDressIdsByCategory("jacket").Count > 0 || entity.Dress.GetDressIdsByCategory("outfitter").Exists(static id => id != OpenVest));
        sets.ForEach(s => ModifyModelMatrial(s, hasCoat));
    }

    /// <param name="set">None: nothing happens.</param>
    /// <param name="singleMat">Draws only the first part of each model.</param>
    public static void ModifyModelMatrial(LumoDressItemModelSet? set, bool singleMat) => set?.ShowFirstPartOnly(singleMat);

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
