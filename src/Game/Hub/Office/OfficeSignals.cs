using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>A couple was chosen in the calendar.</summary>
public sealed class MeetingSignal : Signal<TaskSystem>;

/// <summary>Opens the preparation of a type.</summary>
public sealed class ScreenTaskOpenSignal : Signal<TaskType>;
