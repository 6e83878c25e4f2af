namespace Zelvora.Platform;

/// <summary>Kinds of reports, as the server's client numbers them.</summary>
public enum SdkAnalyticsEventType
{
    LevelReport = 0,
    ReviveReport = 1,
    CinemaReport = 2,
    CustomReport = 3,
}
