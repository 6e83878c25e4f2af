using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>
/// One wedding job of a couple. Jobs are shared: the record's list, the selected job, the schedule and the scenes hold the same
/// objects, change them in place and save.
/// </summary>
public sealed class TaskSystem : IConfigData
{
    /// <summary>The couple's name; the job's id.</summary>
    public string CustomerKey = "";

    /// <summary>The hearts it is worth.</summary>
    public int AddHeardNum;
    public int EnvelopeIndex = 1;
    public WeddingSaveData WeddingData = new();

    /// <summary>The bride, then the groom.</summary>
    public List<GameRoleDB> CustomersRoleData = [];
    public List<TaskItem> TaskItemsList = [];

    /// <summary>More tasks, offered once the first list is complete.</summary>
    public List<TaskItem>? TaskItemsChildList;

    /// <summary>One more outside both lists; none as a rule.</summary>
    public TaskItem? BonusTaskItem;
    public GameSecondaryRoleDb GameSecondaryRoleDb = new();

    /// <summary>The bridesmaid's, 0 for none.</summary>
    public int BouquetIndex;

    /// <summary>Tools of the spa that have done their work on the bride's or the groom's face. No tool is for both.</summary>
    public List<SpaCategory> SpaDone = [];

    /// <summary>Those whose cream has covered all of the face.</summary>
    public List<SpaCategory> SpaCreamed = [];

    /// <summary>Every task of the first list that counts is finished.</summary>
    public bool TaskComplete;

    /// <summary>The wedding was played to its end, though its result may not have been seen yet.</summary>
    public bool WeddingPlayed;

    /// <summary>The result was seen as well: the job is done.</summary>
    public bool MissionComplete;

    /// <summary>-1 until the player first opens the job.</summary>
    public int missionID = -1;

    /// <summary>The office shows the second list.</summary>
    public bool FirstListComplete;
    public bool JustCompleteTip;
    public bool JustCompleteMission;

    /// <summary>Both names as people read them.</summary>
    public string CoupleName() => CustomerKey.Replace("-", " & ", StringComparison.Ordinal);

    public GameRoleDB? GetRole(GameRoleID role) => CustomersRoleData.Find(r => r.roleID == role);

    /// <summary>The job's task of a type; those of the second list only once the first is complete.</summary>
    public TaskItem? GetTaskItem(TaskType type) => BonusTaskItem?.TaskType == type
        ? BonusTaskItem
        : TaskItemsList.Find(t => t.TaskType == type) ?? (TaskComplete ? TaskItemsChildList?.Find(t => t.TaskType == type) : null);

    private bool IsCakeFinished => GetTaskItem(TaskType.Cake) is { TaskCompleteState: true };

    /// <summary>Somebody has made something at a cake shop; every job begins with the first shop's bare dough.</summary>
    public bool HasCake => IsCakeFinished || WeddingData.cakeData.IsBegun;

    /// <summary>Another cake shop begins with a cake of its own. What was made so far waits.</summary>
    public void BeginCake(int shop)
    {
        if (HasCake) WeddingData.finishedCake ??= WeddingData.cakeData;
        WeddingData.cakeData = CakeData.GetShopData(shop);
    }

    /// <summary>
    /// The other shop is left without a finished cake: the one that waits counts again, with the wishes that it fulfils; but what was begun in
    /// the other shop comes before one that wasn't finished either. False when none waits.
    /// </summary>
    public bool BringBackCake()
    {
        if (WeddingData.finishedCake is not { } cake) return false;
        WeddingData.finishedCake = null;
        if (!IsCakeFinished && WeddingData.cakeData.IsBegun) return true;
        WeddingData.cakeData = cake;
        foreach (var wish in GetTaskItem(TaskType.Cake)?.TaskTargetItems ?? []) wish.Complete = cake.ContainItem(wish.TargetItem);
        return true;
    }

    public bool TasksComplete() => TaskItemsList.TrueForAll(t => t.TaskCompleteState || t.TaskType.IsBounsTask());

    /// <summary>Scoring units: a task without targets counts as one.</summary>
    public int GetTaskCount() => TaskItemsList.Sum(t => Math.Max(1, t.TaskTargetItems.Count));

    public bool IsSecondListEnable => TaskItemsChildList is not null && TaskComplete && !TaskItemsList.Exists(t => t.JustComplete);

    public string GetTableName() => "tasksystem_config";

    public string GetId() => CustomerKey;

    public string ToLogString() => $"{{ CustomerKey: id:{CustomerKey} AddHeardNum:{AddHeardNum}";

    /// <summary>A new job for the same people and tasks; nothing of it is done yet.</summary>
    public IConfigData Clone() => new TaskSystem
    {
        CustomerKey = CustomerKey,
        AddHeardNum = AddHeardNum,
        CustomersRoleData = CustomersRoleData,
        TaskItemsList = TaskItemsList,
    };
}
