namespace Game.Hub;

/// <summary>Where the player is in the office.</summary>
public enum MeetingState
{
    /// <summary>At the desk with the designer.</summary>
    Start = 0,

    /// <summary>Today's couples are listed.</summary>
    SelectTask = 1,

    /// <summary>A couple sits at the desk.</summary>
    Meeting = 2,

    /// <summary>One of their preparations is open.</summary>
    Screen = 3,
}
