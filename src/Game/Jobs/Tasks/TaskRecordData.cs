using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class TaskRecordData : IStateData, ICheckedState
{
    public List<TaskSystem> CurTaskSystems = [];

    public string GetStateName() => "TaskRecordState";

    public bool IsPossible => CurTaskSystems?.TrueForAll(static job => job is { CustomerKey: not null, CustomersRoleData: not null, TaskItemsList: not null }) == true;

    public string ToLogString() => GetStateName();

    public void Reset() => CurTaskSystems.Clear();

    /// <summary>Jobs are shared objects, in a copy too.</summary>
    public IStateData Clone() => new TaskRecordData { CurTaskSystems = [.. CurTaskSystems] };
}
