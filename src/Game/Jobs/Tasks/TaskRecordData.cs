using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class TaskRecordData : IStateData, ICheckedState
{
    public List<TaskSystem> CurTaskSystems = [];

    public string GetStateName() => "TaskRecordState";

    /// <summary>A job without its bride or groom could never be played, and no day after it.</summary>
    public bool IsPossible => CurTaskSystems?.TrueForAll(static job => job is
    {
        CustomerKey: not null, CustomersRoleData: [{ roleID: GameRoleID.Girl }, { roleID: GameRoleID.Boy }], TaskItemsList: not null, WeddingData: not null,
    }) == true;

    public string ToLogString() => GetStateName();

    public void Reset() => CurTaskSystems.Clear();

    /// <summary>Jobs are shared objects, in a copy too.</summary>
    public IStateData Clone() => new TaskRecordData { CurTaskSystems = [.. CurTaskSystems] };
}
