using Engine;
using static Game.Jobs.TaskWishes;

namespace Game.Jobs;

/// <summary>Which tasks a job has: the first eleven introduce the kinds of task one by one, later ones are drawn by the day's weights.</summary>
public static class TaskLists
{
    /// <summary>A job of this many tasks gets no bonus task.</summary>
    private const int MaxTaskNum = 5;

    /// <summary>In the order of the day's weights.</summary>
    private static readonly TaskType[] NormalTaskTypes =
    [
        TaskType.GroomSaloon, TaskType.BridalSaloon, TaskType.BestMan, TaskType.Bridesmaids, TaskType.BeautyArtist,
        TaskType.BeautyArtist_boy, TaskType.Venue, TaskType.ThanksCard, TaskType.DJs,
    ];

    /// <summary>Of a cake, a spa, and no bonus task.</summary>
    private static readonly int[] BounWeight = [65, 35, 10];

    private static readonly TaskType[][] Pairs =
    [
        [TaskType.BeautyArtist, TaskType.BeautyArtist_boy],
        [TaskType.BridalSaloon, TaskType.GroomSaloon],
        [TaskType.Bridesmaids, TaskType.BestMan],
    ];

    public static List<TaskItem> CreateFirst(int jobNumber, DaylInfo day, int count) => Sort(jobNumber switch
    {
        0 => [Plain(TaskType.BridalSaloon)],
        1 => [Plain(TaskType.BeautyArtist), Plain(TaskType.ThanksCard)],
        2 => [Plain(TaskType.GroomSaloon), Plain(TaskType.Venue), Plain(TaskType.Cake)],
        3 => [Dress(true, "earrings"), Plain(TaskType.ThanksCard), Plain(TaskType.BeautyArtist_boy)],
        4 => [Dress(false, "shoes"), Plain(TaskType.DJs), Plain(TaskType.Spa)],
        5 => [Dress(true, "veil"), Plain(TaskType.BeautyArtist)],
        6 => [Dress(true, "dress"), CreateDressUpTaskItem(false, true, "jacket"), Plain(TaskType.Venue), Plain(TaskType.Cake)],
        7 => [Plain(TaskType.ThanksCard), Dress(false, "pants")],
        8 => [Dress(true, "shoes"), Plain(TaskType.Bridesmaids), Plain(TaskType.DJs)],
        9 => [Dress(false, "jacket"), Plain(TaskType.Venue), Plain(TaskType.ThanksCard), Plain(TaskType.Cake)],
        10 => [CreateMakeUpTaskItem(true, GameMakeupCategory.Hair), CreateMakeUpTaskItem(false, GameMakeupCategory.Beard)],
        _ => [.. GetRandomTaskTypes(day.TaskWeight, count).Select(CreateTaskItem)],
    });

    private static TaskItem Plain(TaskType type) => new(type);

    private static TaskItem Dress(bool isGirl, string category) => CreateDressUpTaskItem(isGirl, false, category);

    private static List<TaskType> GetRandomTaskTypes(IReadOnlyList<int> weights, int count)
    {
        var types = new List<TaskType>();
        var left = weights.ToArray();
        for (var i = Math.Min(count, left.Count(w => w > 0)); i > 0; i--)
        {
            var index = Pick.Weighted(left);
            left[index] = 0;
            types.Add(NormalTaskTypes[index]);
        }
        var bonus = Pick.Weighted(BounWeight);
        if (count < MaxTaskNum && bonus < 2) types.Add(bonus == 0 ? TaskType.Cake : TaskType.Spa);
        return types;
    }

    /// <summary>What the first list leaves out: two or three tasks, one of each pair, and the other kind of bonus.</summary>
    public static List<TaskItem> CreateSecond(List<TaskItem> first)
    {
        var types = new List<TaskType>();
        foreach (var pair in Pairs)
        {
            var open = pair.Where(t => !first.Exists(f => f.TaskType == t)).ToList();
            if (open.Count == 2) open.RemoveAt(Pick.Coin() ? 0 : 1);
            types.AddRange(open);
        }
        var count = types.Count > 2 ? Chance.Next(2, 4) : types.Count;
        var list = Pick.Some(types, count).ConvertAll(CreateTaskItem);
        var hadCake = first.Exists(f => f.TaskType == TaskType.Cake);
        list.Add(hadCake ? CreateTaskItem(TaskType.Spa) : Plain(TaskType.Cake));
        return Sort(list);
    }

    /// <summary>Takes turns between tasks and bonus tasks, so that a single bonus comes second.</summary>
    private static List<TaskItem> Sort(List<TaskItem> list)
    {
        var normal = new Queue<TaskItem>(list.Where(t => !t.TaskType.IsBounsTask()));
        var bonus = new Queue<TaskItem>(list.Where(t => t.TaskType.IsBounsTask()));
        var sorted = new List<TaskItem>();
        while (normal.Count + bonus.Count > 0)
        {
            if (normal.TryDequeue(out var task)) sorted.Add(task);
            if (bonus.TryDequeue(out task)) sorted.Add(task);
        }
        return sorted;
    }
}
