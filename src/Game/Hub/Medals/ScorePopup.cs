using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>The three best planners on their steps, and below them the player's own best score.</summary>
public sealed class ScorePopup : LumoGenericPopupBase
{
    /// <summary>Of the first three, in their order.</summary>
    [Setting] public List<Image> best = [];

    [Setting] public Text score = null!;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;
    [Inject] public RankSaveModule RankSaveModule { get; set; } = null!;

    protected override void ShowPopup()
    {
        base.ShowPopup();
        score.Content = LocalGames.BestScore(GameCenterData.Leaderboard).ToString("N0", CultureInfo.InvariantCulture);
        var faces = RankSaveModule.RankData.items.Select(RankItemControl.FaceOf).ToList();
        faces.Insert(Math.Min(ScheduleManager.getRank(GameSaveModule.LevelData.ScoreNum) - 1, faces.Count), RankItemControl.PlayerFace);
        foreach (var (image, face) in best.Zip(faces)) image.Sprite = Resources.Load<Sprite>(face);
    }
}
