namespace Game.Hub;

/// <summary>The state of one visit to the office.</summary>
public sealed class MapSceneData
{
    private MeetingState _current;

    /// <summary>Every write, also of the same value, moves the old one to <see cref="LastMeetingState"/>; the camera's way depends on it.</summary>
    public MeetingState CurMeetingState
    {
        get => _current;
        set => (LastMeetingState, _current) = (_current, value);
    }

    public MeetingState LastMeetingState { get; private set; }
}
