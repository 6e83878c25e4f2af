using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class TaskRecordData : IStateData
{
    public List<TaskSystem> CurTaskSystems = [];

    public string GetStateName() => "TaskRecordState";

    /// <summary>Jobs are shared objects, in a copy too.</summary>
    public IStateData Clone() => new TaskRecordData { CurTaskSystems = [.. CurTaskSystems] };
}
