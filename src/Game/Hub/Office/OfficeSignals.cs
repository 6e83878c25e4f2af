using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>A couple was chosen in the calendar.</summary>
public sealed class MeetingSignal : Signal<TaskSystem>;

/// <summary>Opens the preparation of a type.</summary>
public sealed class ScreenTaskOpenSignal : Signal<TaskType>;

/// <summary>A preparation of a type is over without its pop-up having told the office; the meeting goes on.</summary>
public sealed class ScreenTaskCloseSignal : Signal<TaskType>;
