using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>
/// The ranking of all planners. When the player's rank has changed since it showed last, the player's row first stands at the old
/// place and then moves to the new one.
/// </summary>
public sealed class RankPopupControl : FlyingPopup
{
    /// <summary>Free room above the first row and below the last.</summary>
    internal const float End = 20;
    private const double SecondsPerPlace = 0.2;

    [Setting] public ScrollView scroll = null!;

    /// <summary>In what scrolls; holds the rows.</summary>
    [Setting] public SceneObject grid = null!;

    /// <summary>Thrown when the player has risen.</summary>
    [Setting] public SceneObject rankUpEffect = null!;

    /// <summary>Thrown from the player's row when it has climbed to its place.</summary>
    [Setting] public SceneObject landingEffect = null!;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public RankSaveModule RankSaveModule { get; set; } = null!;
    [Inject] public RankUIUpdateSignal RankUIUpdateSignal { get; set; } = null!;

    private readonly List<RankItemControl> _rows = [];
    private RankItemControl _mainRow = null!;
    private int _lastRank, _curRank;

    private SceneObject List => scroll.Content!;

    /// <summary>One that closes still counts.</summary>
    public static bool isShowing => SceneObject.FindFirst<RankPopupControl>() is not null;

    /// <summary>Opens the ranking; none when it can't.</summary>
    public static RankPopupControl? Create() => LumoMainController.ShowPopup<RankPopupControl>("RankPopup");

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Object.Add<NextStepGuide>(g => g.Next = () => closeButton);
    }

    protected override void ShowPopup()
    {
        FirstWedding.RankingShown();
        InitRankItemList();
        base.ShowPopup();
    }

    /// <summary>The new rank is stored before any row moves, so that it is announced once.</summary>
    private void StoreRank()
    {
        var rank = calculateRank();
        if (rank == GameSaveModule.LevelData.CurRank) return;
        GameSaveModule.LevelData.CurRank = rank;
        GameSaveModule.SaveState();
        RankUIUpdateSignal.Dispatch();
    }

    /// <summary>The player's place among the planners now.</summary>
    public int calculateRank() => ScheduleManager.getRank(GameSaveModule.LevelData.ScoreNum);

    private void InitRankItemList()
    {
        grid.Transform.RemoveAllChildren();
        _rows.Clear();
        var planners = RankSaveModule.RankData.items.ToList();
        // The list may be shorter than the ranks.
        (_lastRank, _curRank) = (Math.Clamp(GameSaveModule.LevelData.CurRank, 1, planners.Count + 1), Math.Clamp(calculateRank(), 1, planners.Count + 1));
        planners.Insert(_lastRank - 1, new GLDLeaderboardRoleRankData
        {
            RoleId = RankItemControl.MainRoleId,
            Ranking = _curRank,
            Level = GameSaveModule.ScheduleData.CurDayNum,
            InitScore = GameSaveModule.LevelData.ScoreNum,
        });
        for (var rank = 1; rank <= planners.Count; rank++)
        {
            var row = RankItemControl.Create(planners[rank - 1], rank, grid);
            row.Object.Rect!.AnchoredPosition = PlaceOf(rank);
            _rows.Add(row);
        }
        _mainRow = _rows[_lastRank - 1];
        ShowHearts(_lastRank);
        List.Rect!.Size = List.Rect.Size with { Y = RankItemControl.DepthOf(_rows.Count) + RankItemControl.Pitch / 2 + 2 * End };
    }

    private static Vector2 PlaceOf(float place) => new(0, -DepthOf(place));

    private static float DepthOf(float place)
    {
        var rank = (int)place;
        return float.Lerp(RankItemControl.DepthOf(rank), RankItemControl.DepthOf(rank + 1), place - rank);
    }

    protected override IEnumerator ShowNews()
    {
        StoreRank();
        // Of news that were broken off.
        Tweens.Cancel(this);
        if (_curRank < _lastRank)
        {
            LumoAudio.PlaySound(LumoAudioID.Button_Click_03);
            rankUpEffect.SetActive(true);
        }
        var seconds = Math.Max(0.1f, ScrollFor(_lastRank) / List.Rect!.Size.Y);
        Tweens.MoveAnchored(List, List.Rect.AnchoredPosition with { Y = ScrollFor(_lastRank) }, seconds).With(Ease.OutQuad);
        yield return new WaitSeconds(seconds);
        if (_curRank != _lastRank) yield return ShowRankAnim();
    }

    private IEnumerator ShowRankAnim()
    {
        yield return new WaitSeconds(0.2);
        if (_curRank > _lastRank) LumoAudio.PlaySound(LumoAudioID.Button_Click_06);
        Tweens.Scale(_mainRow.Object, new Vector3(1.05f), 0.3);
        yield return new WaitSeconds(0.3);
        var inList = _mainRow.Object.Transform;
        inList.SiblingIndex = _rows.Count - 1;
        var seconds = Math.Abs(_curRank - _lastRank) * SecondsPerPlace;
        Tweens.Value(_lastRank, _curRank, seconds, PassBy, this).With(Ease.InOutQuart);
        yield return new WaitSeconds(seconds);
        PassBy(_curRank);
        inList.SiblingIndex = _curRank - 1;
        Tweens.Scale(_mainRow.Object, Vector3.One, 0.06);
        if (_curRank < _lastRank)
        {
            landingEffect.Transform.Position = _mainRow.Object.Transform.Position;
            landingEffect.SetActive(true);
        }
        yield return new WaitSeconds(0.5);
    }

    /// <summary>
    /// The player's row is at a place, or between two. Whomever it passes slides below it to where it comes from: the list stays whole,
    /// and no number is there twice.
    /// </summary>
    private void PassBy(float place)
    {
        var rank = (int)MathF.Round(place);
        var way = Math.Sign(_curRank - _lastRank);
        for (var old = _lastRank + way; old != _curRank + way; old += way)
        {
            var (first, last) = (Math.Min(old, old - way), Math.Max(old, old - way));
            Put(_rows[old - 1], Math.Clamp(first + last - place, first, last), Math.Clamp(first + last - rank, first, last));
        }
        if (rank != _mainRow.Rank) ShowHearts(rank);
        Put(_mainRow, place, rank);
        List.Rect!.AnchoredPosition = List.Rect.AnchoredPosition with { Y = ScrollFor(place) };
    }

    private static void Put(RankItemControl row, float place, int rank)
    {
        row.Object.Rect!.AnchoredPosition = PlaceOf(place);
        if (row.Rank != rank) row.UpdateIndex(rank);
    }

    /// <summary>Who rises counts the hearts, too: on the way between those of the planners below and above.</summary>
    private void ShowHearts(int rank)
    {
        var planners = RankSaveModule.RankData.items;
        var between = rank > _curRank ? ((planners.ElementAtOrDefault(rank - 1)?.InitScore ?? 0) + planners[rank - 2].InitScore) / 2 : int.MaxValue;
        _mainRow.ShowScore(Math.Min(between, GameSaveModule.LevelData.ScoreNum));
    }

    /// <summary>Brings a rank to the middle of the window, as far as the list allows.</summary>
    private float ScrollFor(float place)
    {
        var window = scroll.Object.Rect!.Size.Y;
        return Math.Clamp(DepthOf(place) + End - window / 2, 0, Math.Max(0, List.Rect!.Size.Y - window));
    }

    /// <summary>Rows fade as they leave the window: its edges cut no face and no name.</summary>
    public override void OnAfterFrame()
    {
        var window = scroll.Object.Rect!.Size.Y;
        foreach (var row in _rows)
        {
            var below = -row.Object.Rect!.AnchoredPosition.Y + End - List.Rect!.AnchoredPosition.Y;
            row.look.Alpha = Math.Clamp((Math.Min(below, window - below) - 4) / 30, 0, 1);
        }
    }

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "popup_close_rank") CloseBtnClick();
        else if (buttonName == "setRoleName") RoleNameSetPopupView.Create();
        else return false;
        return true;
    }
}
