namespace Zelvora.Platform;

/// <summary>Takes reports for the game's own server.</summary>
public interface ISdkAnalyticsProvider
{
    void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType);

    void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score);

    void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus);

    /// <param name="data">The report's whole text.</param>
    void CustomReport(string endPoint, string data);
}
