using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The player's day, hearts and rank; won hearts count up.</summary>
public sealed class ScorePanleControl : GameView
{
    [Setting] public Text levelText = null!;
    [Setting] public Text scoreText = null!;
    [Setting] public Text rankText = null!;

    /// <summary>Rises with the hearts just won.</summary>
    [Setting] public Text scoreTip = null!;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;
    [Inject] public ScheduleUpdateSignal ScheduleUpdateSignal { get; set; } = null!;
    [Inject] public LevelUpUIUpdateSignal LevelUpUIUpdateSignal { get; set; } = null!;
    [Inject] public AddScoreSignal AddScoreSignal { get; set; } = null!;
    [Inject] public RankUIUpdateSignal RankUIUpdateSignal { get; set; } = null!;

    private int _shownScore;

    protected override void AddListeners()
    {
        Listen(LevelUpUIUpdateSignal, ShowNumbers);
        Listen(ScheduleUpdateSignal, ShowNumbers);
        Listen(RankUIUpdateSignal, ShowNumbers);
        Listen(AddScoreSignal, AddScore);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _shownScore = GameSaveModule.LevelData.ScoreNum;
        scoreText.Content = Number(_shownScore);
        scoreTip.Object.SetActive(false);
        ShowNumbers();
    }

    /// <summary>The rank is that of the ranking, also when others have passed the player since it showed last.</summary>
    private void ShowNumbers()
    {
        levelText.Content = Number(GameSaveModule.ScheduleData.CurDayNum);
        rankText.Content = RankOf(ScheduleManager.getRank(GameSaveModule.LevelData.ScoreNum));
    }

    /// <summary>As the player's language counts; the first place has a form of its own in some.</summary>
    private static string RankOf(int rank) => LumoLocalization.Format(rank == 1 ? "txt_ordinal_first" : "txt_ordinal", rank, QVTool.RankSuffix(rank));

    private void AddScore(int score)
    {
        var from = _shownScore;
        _shownScore += score;
        Tweens.Value(from, _shownScore, 1, v => scoreText.Content = Number((int)v), this);
        scoreTip.Content = "+" + Number(score);
        scoreTip.Object.SetActive(true);
        scoreTip.Color = scoreTip.Color.WithAlpha(1);
        scoreTip.Transform.LocalPosition = default;
        Tweens.MoveLocalY(scoreTip.Object, 20, 1);
        Tweens.Fade(scoreTip, 0, 1).OnComplete(() => scoreTip.Object.SetActive(false));
    }

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
