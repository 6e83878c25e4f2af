using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>A planner's row in the ranking. The first three are larger and wear a medal; the player can change the own name.</summary>
public sealed class RankItemControl : GameView
{
    internal const float Pitch = 78;
    private const float PencilGap = 32;

    /// <summary>Of the heart beside as many as the player has, and how small and large it gets.</summary>
    private const float HeartSize = 48, SmallestHeart = 30, LargestHeart = 62;

    /// <summary>So many more for everybody: a few hearts don't make much of a difference.</summary>
    private const float HeartsAhead = 20;

    /// <summary>Stands for the player where planners have their names.</summary>
    public const string MainRoleId = "main";

    public const string PlayerFace = "avatar/player";

    private static readonly Color MainRoleTextColor = Color.Hex("#005A17");

    [Setting] public CanvasGroup look = null!;
    [Setting] public Image background = null!;
    [Setting] public Image roleIcon = null!;
    [Setting] public Image medal = null!;
    [Setting] public Text rankText = null!;
    [Setting] public Text roleName = null!;
    [Setting] public Text levelText = null!;
    [Setting] public Text scoreText = null!;
    [Setting] public Image heart = null!;

    /// <summary>Over the name; on the player's row only.</summary>
    [Setting] public SceneObject nameButton = null!;

    [Setting] public SceneObject pencil = null!;

    [Inject] public RoleNameUpdateSignal NameUpdateSingal { get; set; } = null!;
    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;
    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;

    private bool _isMain;

    /// <summary>The place that the row shows.</summary>
    public int Rank { get; private set; }

    protected override void AddListeners() => Listen(NameUpdateSingal, UpdateMainName);

    /// <summary>How far a row's middle lies below the top of the list.</summary>
    public static float DepthOf(int rank) => rank switch
    {
        1 => 48,
        2 => 138,
        _ => 219 + (rank - 3) * Pitch,
    };

    public static RankItemControl Create(GLDLeaderboardRoleRankData data, int rank, SceneObject parent)
    {
        var row = LumoLoad.Instantiate<RankItemControl>("rankItem", parent, TransStayOption.Local)!;
        row.SetData(data, rank);
        return row;
    }

    public void SetData(GLDLeaderboardRoleRankData data, int rank)
    {
        _isMain = data.RoleId == MainRoleId;
        roleIcon.Sprite = Resources.Load<Sprite>(_isMain ? PlayerFace : FaceOf(data));
        levelText.Content = Number(data.Level);
        ShowScore(data.InitScore);
        nameButton.SetActive(_isMain);
        if (_isMain) SetMainName();
        else roleName.Content = data.RoleId;
        UpdateIndex(rank);
    }

    /// <summary>Who can't read numbers sees by the heart who has more.</summary>
    public void ShowScore(int score)
    {
        scoreText.Content = Number(score);
        var share = (score + HeartsAhead) / (GameSaveModule.LevelData.ScoreNum + HeartsAhead);
        heart.Rect.Size = new Vector2(Math.Clamp(HeartSize * MathF.Pow(share, 0.8f), SmallestHeart, LargestHeart));
    }

    /// <summary>A planner keeps the face when others pass by.</summary>
    public static string FaceOf(GLDLeaderboardRoleRankData planner) => $"avatar/head_{planner.Ranking.Padded(2)}";

    private void SetMainName()
    {
        UpdateMainName(RoleStateModel.MainRoleName);
        foreach (var text in (ReadOnlySpan<Text>)[roleName, rankText, scoreText]) text.Color = MainRoleTextColor;
    }

    private static string Number(int number) => number.ToString("N0", CultureInfo.InvariantCulture);

    public void UpdateIndex(int rank)
    {
        Rank = rank;
        var isBest = rank <= 3;
        medal.Object.SetActive(isBest);
        rankText.Object.SetActive(!isBest);
        if (isBest) medal.Sprite = Resources.Load<Sprite>($"rank_{Number(rank)}");
        else rankText.Content = Number(rank);
        background.Sprite = Resources.Load<Sprite>(_isMain ? "bg_01" : isBest ? "bg_03" : "bg_02");
        background.Rect.Size = new Vector2(935 - 15 * Math.Min(rank, 3), GetItemBgHeight(rank));
    }

    private float GetItemBgHeight(int rank) => (rank, _isMain) switch
    {
        (1, true) => 92,
        (1, false) => 85,
        (2, true) => 84,
        (2, false) => 76,
        (_, true) => 76,
        _ => 66,
    };

    private void UpdateMainName(string name)
    {
        if (!_isMain) return;
        roleName.Content = name == GameRoleStateModel.NoName ? LumoLocalization.Get(name) : name;
        var width = Math.Min(roleName.PreferredWidth, roleName.Rect.Size.X);
        pencil.Rect!.AnchoredPosition = new Vector2(width + PencilGap, 0);
    }
}
