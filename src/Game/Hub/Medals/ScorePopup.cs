using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>The player's own best score. There is nobody to compare with.</summary>
public sealed class ScorePopup : LumoGenericPopupBase
{
    [Setting] public Text score = null!;

    protected override void ShowPopup()
    {
        base.ShowPopup();
        score.Content = LocalGames.BestScore(GameCenterData.Leaderboard).ToString("N0", CultureInfo.InvariantCulture);
    }
}
