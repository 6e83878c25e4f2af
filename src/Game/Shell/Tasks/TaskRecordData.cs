using Zelvora.Persistence;

namespace Game.Shell;

public sealed class TaskRecordData : IStateData
{
    public List<TaskSystem> CurTaskSystems = [];

    public string GetStateName() => "TaskRecordState";

    /// <summary>Jobs are shared objects, in a copy too.</summary>
    public IStateData Clone() => new TaskRecordData { CurTaskSystems = [.. CurTaskSystems] };
}
