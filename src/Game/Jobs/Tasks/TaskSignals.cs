using Engine;

namespace Game.Jobs;

/// <summary>How scenes report a used item: the task's type and the category, step or item that its targets list; "itemcancel" takes one off.</summary>
public sealed class UseItemSignal : Signal<TaskType, string>;

public sealed class TaskCompleteSignal : Signal<TaskItem>;

/// <summary>Jobs or tasks changed; the office's lists refresh.</summary>
public sealed class UpdateTaskSystemSignal : Signal;

/// <summary>A used item was one that the task asks for.</summary>
public sealed class TargetItemUsedSignal : Signal;

/// <summary>A fulfilled wish is open again.</summary>
public sealed class CancelTargetItemSignal : Signal<TaskTargetItem>;

/// <summary>After a wedding; carries its score.</summary>
public sealed class AddScoreSignal : Signal<int>;

public sealed class LevelUpSignal : Signal;

public sealed class LevelUpUIUpdateSignal : Signal;

/// <summary>A wedding was played; the schedule advances.</summary>
public sealed class MissionCompleteSignal : Signal;

/// <summary>The schedule has advanced by a day or finished its cycle.</summary>
public sealed class ScheduleUpdateSignal : Signal;

/// <summary>The player's rank differs from the one last shown.</summary>
public sealed class RankUpdateSignal : Signal;
