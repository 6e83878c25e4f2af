using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>Makes the jobs that the schedule hands out: a couple with their clothes and looks, their tasks, and what nobody asks the player to choose.</summary>
public sealed class GameDataFactory
{
    [Inject] public IDressOffers dressOffers = null!;
    [Inject] public GameSaveModule gameSaveModule = null!;
    [Inject] public TaskRecordModel taskRecordModel = null!;

    /// <summary>Far more than it takes.</summary>
    private const int MostInvitations = 50;

    /// <summary>The people of the job under way, which isn't stored yet.</summary>
    private readonly List<GameRoleDB> _people = [];

    private static readonly LumoLockType[] Open = [LumoLockType.Non, LumoLockType.Unlocked];

    /// <summary>The scripted first weddings: venue (0 leaves it) and game after the dance (none leaves it).</summary>
    private static readonly (int Venue, string? Game)[] Script =
    [
        (1, WeddingSaveData.Skip), (2, "WeddingGuessing"), (0, "WeddingPhoto"), (1, "WeddingFlower"), (3, WeddingSaveData.Skip),
        (0, null), (0, null), (0, WeddingSaveData.Skip),
    ];

    public TaskSystem CreateTaskSystem(string name, DaylInfo day, int count)
    {
        TaskDebug.Log("------create Task  start------");
        var number = gameSaveModule.LevelData.CreateTaskNum;
        var job = new TaskSystem { CustomerKey = name, EnvelopeIndex = Chance.Next(1, 4), TaskItemsList = TaskLists.CreateFirst(number, day, count) };
        InitChildList(job);
        InvitePeople(job);
        job.AddHeardNum = job.TaskItemsList.Sum(t => t.TaskType.IsBounsTask() ? 25 : 10);
        job.WeddingData.Init();
        foreach (var type in new[] { TaskType.Cake, TaskType.Venue, TaskType.ThanksCard, TaskType.DJs })
            if (!job.TaskItemsList.Exists(t => t.TaskType == type)) job.WeddingData.SetRandom(type);
        if (number < Script.Length)
        {
            if (Script[number].Venue > 0) job.WeddingData.index_Venue = Script[number].Venue;
            job.WeddingData.miniGameType = Script[number].Game ?? "";
        }
        gameSaveModule.LevelData.CreateTaskNum++;
        gameSaveModule.SaveState();
        TaskDebug.Log("------create Task  over------");
        return job;
    }

    /// <summary>A name that no current job has.</summary>
    public static string GetAviableName(IReadOnlyCollection<TaskSystem> jobs)
    {
        var free = BasicDataConfig.coupleNames.Where(name => jobs.All(j => j.CustomerKey != name)).ToList();
        return free.Count > 0 ? Pick.One(free) : $"{Pick.One(BasicDataConfig.coupleNames)} {jobs.Count}";
    }

    /// <summary>True when the job had no second list and got one.</summary>
    public static bool InitChildList(TaskSystem job)
    {
        if (job.TaskItemsChildList is not null) return false;
        job.TaskItemsChildList = TaskLists.CreateSecond(job.TaskItemsList);
        return true;
    }

    /// <param name="isMainRole">One of the couple; otherwise who stands beside them.</param>
    public GameRoleDB CreateGameRoleDB(GameRoleID role, bool isMainRole)
    {
        var isGirl = role == GameRoleID.Girl;
        var task = isGirl ? TaskType.BridalSaloon : TaskType.GroomSaloon;
        var person = GameRoleDB.CreateRoleDB(role);
        if (isMainRole)
        {
            AddDress(person.CharacterBasicDressDatas, task, "shoes");
            person.CharacterBasicDressDatas.AddRange(PickNew(isGirl ? BasicDataConfig.BasicSuit_girl : BasicDataConfig.BasicSuit_boy));
            DressForWedding(person.CharacterDressDatas, isGirl, task);
        }
        else
            foreach (var category in isGirl ? new[] { "shoes", "dress" } : ["shoes", "pants", "shirt"])
                AddDress(person.CharacterDressDatas, isGirl ? TaskType.Bridesmaids : TaskType.BestMan, category);
        person.CharacterHomeDatas = HomeServer.RandomHomeData(HomeCategory.Head, isGirl ? HomeCategory.SkinColor : HomeCategory.SkinColor_Boy);
        person.MakeUpData = MakeupRoleData.GetRandomData();
        AddDress(person.CharacterHairDatas, task, "hair");
        return person;
    }

    public GameSecondaryRoleDb CreateGameSecondaryRoleDb() => new()
    {
        BridesmaidData = Invite(GameRoleID.Girl, false),
        GroomsmanData = Invite(GameRoleID.Boy, false),
    };

    /// <summary>Who already has what they wish for would leave the player nothing to do: others come instead.</summary>
    private void InvitePeople(TaskSystem job)
    {
        var tasks = job.TaskItemsList.Concat(job.TaskItemsChildList!).ToList();
        for (var tries = 0; tries < MostInvitations; tries++)
        {
            _people.Clear();
            job.CustomersRoleData = [Invite(GameRoleID.Girl, true), Invite(GameRoleID.Boy, true)];
            job.GameSecondaryRoleDb = CreateGameSecondaryRoleDb();
            UncoverHair(job, tasks);
            if (!tasks.Exists(t => t.TaskTargetItems.Exists(w => TargetCheck.CameTrueBefore(job, t.TaskType, w.TargetItem)))) return;
        }
    }

    /// <summary>Nobody in a headscarf or a turban wishes for another hair style: then the friend beside them wears it.</summary>
    private static void UncoverHair(TaskSystem job, List<TaskItem> tasks)
    {
        Uncover(TaskType.BeautyArtist, GameMakeupCategory.Hair, job.GetRole(GameRoleID.Girl)!, job.GameSecondaryRoleDb.BridesmaidData);
        Uncover(TaskType.BeautyArtist_boy, GameMakeupCategory.HairBoy, job.GetRole(GameRoleID.Boy)!, job.GameSecondaryRoleDb.GroomsmanData);

        void Uncover(TaskType type, GameMakeupCategory hair, GameRoleDB person, GameRoleDB friend)
        {
            if (!person.CharacterHairDatas.Exists(BasicDataConfig.CoveredHair.Contains)) return;
            if (tasks.Exists(t => t.TaskType == type && t.TaskTargetItems.Exists(w => w.TargetItem == hair.ToString())))
                (person.CharacterHairDatas, friend.CharacterHairDatas) = (friend.CharacterHairDatas, person.CharacterHairDatas);
        }
    }

    private GameRoleDB Invite(GameRoleID role, bool isMainRole)
    {
        var person = CreateGameRoleDB(role, isMainRole);
        _people.Add(person);
        return person;
    }

    /// <summary>Wholly, for the player may have no time for them: a wish for a jacket is one for another jacket.</summary>
    private void DressForWedding(List<string> dress, bool isGirl, TaskType task)
    {
        string[] categories = isGirl ? ["dress", "shoes"] : ["jacket", "pants", "shirt", "shoes", "tie"];
        var open = categories.SelectMany(c => Offers(task, c, Open)).ToHashSet();
        var suits = (isGirl ? BasicDataConfig.WeddingSuit_girl : BasicDataConfig.WeddingSuit_boy).Where(s => open.IsSupersetOf(s)).ToList();
        if (suits.Count > 0) dress.AddRange(PickNew(suits));
        else
            foreach (var category in categories) AddDress(dress, task, category);
    }

    private void AddDress(List<string> dress, TaskType type, string category)
    {
        if (GetRandomDress(type, category) is { } item) dress.Add(item);
        else Log.Error($"{category}---------null");
    }

    /// <summary>By chance, but nothing whose largest piece, the first one, the last people wore: a child would take them for the same ones.</summary>
    private IReadOnlyList<string> PickNew(IReadOnlyList<IReadOnlyList<string>> suits)
    {
        var latest = taskRecordModel.CurTaskSystems.SelectMany(static j => (GameRoleDB[])[.. j.CustomersRoleData, j.GameSecondaryRoleDb.BridesmaidData, j.GameSecondaryRoleDb.GroomsmanData])
            .Concat(_people).Reverse().Select(static p => (string[])[.. p.CharacterDressDatas, .. p.CharacterBasicDressDatas, .. p.CharacterHairDatas]);
        var known = latest.SelectMany(worn => suits.Where(s => worn.Contains(s[0]))).Distinct().Take(suits.Count / 2);
        return Pick.One([.. suits.Except(known)]);
    }

    /// <summary>Nothing that the last people wore. None when the wardrobe has nothing with such a lock.</summary>
    /// <param name="type">The task in which this person is dressed.</param>
    /// <param name="category">Of the clothes.</param>
    /// <param name="lockTypes">Without any: what everybody may wear.</param>
    public string? GetRandomDress(TaskType type, string category, params IReadOnlyCollection<LumoLockType> lockTypes)
    {
        var items = Offers(type, category, lockTypes);
        if (items.Count == 0)
        {
            Log.Error($"{type}------ error -------{category}");
            return null;
        }
        return PickNew(items.ConvertAll(static id => (string[])[id]))[0];
    }

    private List<string> Offers(TaskType type, string category, IReadOnlyCollection<LumoLockType> lockTypes) =>
        [.. (lockTypes.Count > 0 ? lockTypes : Open).SelectMany(l => dressOffers.GetTargetTypeDressItemsList(type, category, l))];

    /// <summary>A wish for one certain thing that everybody may wear; none when all are excluded.</summary>
    public TaskTargetItem? GetTaskAviableTarget(TaskType type, string category, IReadOnlyCollection<string> excluded) =>
        Offers(type, category, Open).Except(excluded).ToList() is { Count: > 0 } items ? CreateDressTargetItem(Pick.One(items)) : null;

    public static TaskTargetItem CreateDressTargetItem(string itemId) =>
        LumoRoot.GetInstance<LumoAssetControl>().ConfigHolder?.GetItemHolder(itemId) is { } item ? dressItemToTargetItem(item) : new() { TargetItem = itemId };

    /// <summary>Shown with the item's own picture.</summary>
    public static TaskTargetItem dressItemToTargetItem(LumoDressItemHolder item)
    {
        var picture = item.spriteHolders.FirstOrDefault();
        return new TaskTargetItem
        {
            TargetItem = item.id,
            IconName = Path.ChangeExtension(picture?.assetPath, null) ?? "",
            IconMaterial = Path.ChangeExtension(picture?.materialHolder?.assetPath, null) ?? "",
            ExtraSprite = true,
        };
    }

    /// <summary>The bride of the intro.</summary>
    public static GameRoleDB createIntroBrideGameRoleDb() => CreateIntroRole(GameRoleID.Girl, "bride_hair_004_001",
        "bride_dress_006_01", "bride_shoes_002_01", "bride_veil_001_01");

    public static GameRoleDB createIntroGroomGameRoleDb() => CreateIntroRole(GameRoleID.Boy, "boy_hair_003_001",
        "bridegroom_shirt_009", "bridegroom_pants_001_01", "bridegroom_shoes_008_01", "bridegroom_tie_006_01");

    private static GameRoleDB CreateIntroRole(GameRoleID role, string hair, params string[] dress) => new()
    {
        roleID = role,
        CharacterDressDatas = [.. dress],
        CharacterHairDatas = [hair],
        CharacterHomeDatas = [new GameCharacterHomeData(HomeCategory.SkinColor, 0), new GameCharacterHomeData(HomeCategory.SkinColor_Boy, 0)],
    };
}
