namespace Zelvora.Platform;

/// <summary>Builds the reports for the game's own server and sends them.</summary>
public sealed class SdkAnalyticsProvider : ISdkAnalyticsProvider
{
    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType) { }

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) { }

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) { }

    public void CustomReport(string endPoint, string data) { }
}

/// <summary>Kinds of reports, as the server's client numbers them.</summary>
public enum SdkAnalyticsEventType
{
    LevelReport = 0,
    ReviveReport = 1,
    CinemaReport = 2,
    CustomReport = 3,
}
