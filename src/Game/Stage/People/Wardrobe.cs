using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Changes what a job's people wear, with all that belongs to it and in this order: second parts that depend on each other, the job's
/// record, saving, telling the job's task. Nothing asked for is lost, and everybody is answered. For what a scene puts on for itself,
/// such as a bathrobe, see <see cref="LumoRoleDress.PutOver"/>.
/// </summary>
public sealed class Wardrobe
{
    /// <summary>How a task hears that something came off.</summary>
    private const string Cancel = "itemcancel";

    /// <summary>
    /// What the job's record keeps of the couple and of their friends, in this order: the couple's is that of their lists. Hair has a list of
    /// its own. The last ones are offered nowhere: they come back when what was worn over them is taken off.
    /// </summary>
    private static readonly string[]
        OfCouple = ["dress", "earrings", "necklaces", "jacket", "pants", "shirt", "shoes", "veil", "tie", LooseTies.Category, "top", "bottom", "suit"],
        OfFriends = ["dress", "earrings", "shoes", "bouquets", "necklaces", "jacket", "pants", "shirt", "tie", LooseTies.Category, "top", "bottom", "suit"];

    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;

    public void Wear(LumoRoleEntity person, string itemId, Action? answer = null) => Wear(person, [itemId], answer);

    /// <param name="person">Anybody; only people of a job have a record.</param>
    /// <param name="itemIds">Of two that conflict the later one wins.</param>
    /// <param name="answer">Also when something could not be put on: ask the person what they wear.</param>
    public void Wear(LumoRoleEntity person, IReadOnlyList<string> itemIds, Action? answer = null) =>
        person.Dress.Queue.Wear(itemIds, sets => LooseTies.Fit(person, () =>
        {
            var worn = sets.ConvertAll(static s => s.ItemHolder).FindAll(i => itemIds.Contains(i.id));
            Settle(person, worn.Select(static i => i.Category?.id).OfType<string>().Distinct());
            answer?.Invoke();
        }));

    public void TakeOff(LumoRoleEntity person, string itemId, Action? answer = null) => TakeOff(person, [itemId], answer);

    /// <summary>What must not be bare gets what was worn there before, or stays on.</summary>
    public void TakeOff(LumoRoleEntity person, IReadOnlyList<string> itemIds, Action? answer = null) =>
        person.Dress.Queue.TakeOff(LooseTies.WithVariants(itemIds), () => LooseTies.Fit(person, () =>
        {
            Settle(person, [Cancel]);
            answer?.Invoke();
        }));

    private void Settle(LumoRoleEntity person, IEnumerable<string> changes)
    {
        GameCoupleControl.FitTogether(person);
        Record(person, changes);
    }

    private void Record(LumoRoleEntity person, IEnumerable<string> changes)
    {
        if (person.Get<CharacterBindInfo>() is not { } info || JobOf(info.GameRoleDB) is not { } job) return;
        TaskRecordModel.Change(job, () => Store(person.Dress, info, IsFriend(info.GameRoleDB, job) ? OfFriends : OfCouple));
        if (job != TaskRecordModel.CurSelectTask) return;
        foreach (var change in changes) Report(info.GameRoleDB, job, change);
    }

    private TaskSystem? JobOf(GameRoleDB record) =>
        TaskRecordModel.CurTaskSystems.Find(j => j.CustomersRoleData.Contains(record) || IsFriend(record, j));

    private static bool IsFriend(GameRoleDB record, TaskSystem job) =>
        record == job.GameSecondaryRoleDb.BridesmaidData || record == job.GameSecondaryRoleDb.GroomsmanData;

    /// <summary>The lists stay the same objects, for others share them. Clothes of an ordinary day never take the place of the wedding's.</summary>
    private static void Store(LumoRoleDress worn, CharacterBindInfo info, string[] categories)
    {
        if (!info.UseBasicDress) Refill(info.GameRoleDB.CharacterDressDatas, categories.SelectMany(worn.GetDressIdsByCategory));
        Refill(info.GameRoleDB.CharacterHairDatas, worn.GetDressIdsByCategory("hair"));
    }

    private static void Refill(List<string> list, IEnumerable<string> ids)
    {
        list.Clear();
        list.AddRange(ids);
    }

    private void Report(GameRoleDB record, TaskSystem job, string change)
    {
        var isGirl = record.roleID == GameRoleID.Girl;
        var (task, key) = (change, IsFriend(record, job), isGirl) switch
        {
            ("hair", false, true) => (TaskType.BeautyArtist, nameof(GameMakeupCategory.Hair)),
            ("hair", false, false) => (TaskType.BeautyArtist_boy, nameof(GameMakeupCategory.HairBoy)),
            (_, true, true) => (TaskType.Bridesmaids, change),
            (_, true, false) => (TaskType.BestMan, change),
            (_, false, true) => (TaskType.BridalSaloon, change),
            _ => (TaskType.GroomSaloon, change),
        };
        UseItemSignal.Dispatch(task, key);
    }
}
