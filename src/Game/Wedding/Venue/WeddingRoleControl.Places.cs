using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Who stands where, who dances, and who has left the stage.</summary>
public sealed partial class WeddingRoleControl
{
    /// <summary>Places of the couple: for both, for her, for him.</summary>
    [Setting] public List<SceneObject> m_MainPalace = [];

    /// <summary>They hang behind the dance floor.</summary>
    [Setting] public List<SceneObject> lanterns = [];

    /// <summary>One for each pair.</summary>
    [Setting] public List<SceneObject> m_ClassicalArray = [];
    [Setting] public List<SceneObject> m_ModernArray = [];

    /// <summary>Where friends stand at the kiss.</summary>
    [Setting] public List<SceneObject> m_OpeningBoyArray = [];
    [Setting] public List<SceneObject> m_OpeningGirlArray = [];

    /// <summary>Room that dancers need: to both sides of their place, or of that which a pair shares; before and behind it; above their necks.</summary>
    private const float ArmLength = 0.5f, PairReach = 0.85f, Depth = 0.3f, HeadHeight = 0.4f;

    /// <summary>How far before a pair's place the hem of a wide gown comes, while they go around each other.</summary>
    private const float HemInFront = 0.8f;

    /// <summary>How much farther to the side arms go than shoes.</summary>
    private const float BeyondShoes = 0.35f;

    /// <summary>
    /// From one dancer of a long row to the next: arms that are spread wide end before the neighbour's face. Friends have more room, so that
    /// neither the newlyweds before them nor the guests behind them are in their way.
    /// </summary>
    private const float CoupleStep = 1.04f, RowStep = 1.05f, ShortRowStep = 1.08f;

    private const int LongRow = 5;

    /// <summary>How much of its depth a row keeps: seen from the side, who stands far behind would come close to a neighbour's hand.</summary>
    private const float RowBend = 0.45f;

    /// <summary>By which the newlyweds stand before their friends: they are to be seen first.</summary>
    private const float StepForward = 0.6f, PairsForward = 0.2f, MiddleForward = 0.4f, AsideForward = 0.35f;

    /// <summary>By which pairs stand nearer to the newlyweds when nobody turns any more.</summary>
    private const float AfterDance = 0.3f;

    /// <summary>Guests keep away from arms that are spread wide, and more so from a row of pairs, which cameras see from both sides.</summary>
    private const float SpreadArm = 0.7f, PairsInRow = 1.4f;

    /// <summary>The floor's painted leaves are a little higher than its boards, and would cut soles into pieces.</summary>
    private const float AboveInlays = 0.011f;

    /// <summary>Of shadows on the bare boards of the dance floor: higher ones would veil a gown's hem.</summary>
    private const float AboveBoards = 0.014f;

    /// <summary>Where the person has been lifted already, so much more brings the shadow above the inlays, and it veils no soles.</summary>
    private const float BelowDancer = 0.006f;

    private static readonly Color NightShade = Color.Hex("#2A1230");

    /// <summary>The same on the aisle's end, where bride and groom stand.</summary>
    private const float AboveCarpet = 0.02f;

    private WeddingStepType m_StepType;
    private int m_DancerIndex = 1;
    private bool m_InShow, _isCoupleInMiddle;
    private readonly List<LumoRoleEntity> m_GirlPlayList = [], m_BoyPlayList = [], m_DancerHideList = [];

    public void SetDancerInfo(WeddingStepType type, int dancerIndex) => (m_StepType, m_DancerIndex) = (type, dancerIndex);

    /// <summary>Friends dance along.</summary>
    public void SetShowEnable(bool show) => m_InShow = show;

    /// <summary>The couple takes its places for the chosen dance; in some only one of them dances. A group that nobody knows moves nobody.</summary>
    public void UpdateMainPalace()
    {
        if (!IsKnownGroup)
        {
            Girl?.Object.SetActive(true);
            Boy?.Object.SetActive(true);
            return;
        }
        var (her, his) = m_StepType == WeddingStepType.Classical ? (0, 0) : m_DancerIndex switch
        {
            2 or 4 => (0, -1),
            3 or 5 => (-1, 0),
            _ => (1, 2),
        };
        PlaceOrHide(Girl, her);
        PlaceOrHide(Boy, his);
    }

    private bool IsKnownGroup => m_StepType == WeddingStepType.Classical || m_DancerIndex is >= 1 and <= 6;

    private void PlaceOrHide(LumoRoleEntity? person, int place)
    {
        if (place < 0) person?.Object.SetActive(false);
        else SetRolePlace(person, m_MainPalace[place]);
    }

    /// <summary>Friends who dance take their places; the others go with <see cref="HideDancer"/>.</summary>
    public void UpdateDancerPalace()
    {
        foreach (var list in (List<LumoRoleEntity>[])[m_GirlPlayList, m_BoyPlayList, m_DancerHideList]) list.Clear();
        if (!IsKnownGroup) return;
        if (m_StepType == WeddingStepType.Classical)
        {
            var pairs = m_ClassicalArray[..Math.Clamp(m_DancerIndex - 1, 0, m_ClassicalArray.Count)];
            Dance(girlList, m_OpeningGirlArray, m_GirlPlayList, pairs);
            Dance(boyList, m_OpeningBoyArray, m_BoyPlayList, pairs);
            return;
        }
        var (girls, boys) = m_DancerIndex switch
        {
            2 => (new[] { 0, 1 }, Array.Empty<int>()),
            3 => ([], [0, 1]),
            4 => ([2, 3, 4, 5], []),
            5 => ([], [2, 3, 4, 5]),
            6 => ([2, 4], [3, 5]),
            _ => ([], []),
        };
        Dance(girlList, m_OpeningGirlArray, m_GirlPlayList, girls.Select(i => m_ModernArray[i]));
        Dance(boyList, m_OpeningBoyArray, m_BoyPlayList, boys.Select(i => m_ModernArray[i]));
    }

    private void Dance(List<LumoRoleEntity> friends, List<SceneObject> opening, List<LumoRoleEntity> dancers, IEnumerable<SceneObject> floor)
    {
        List<SceneObject> places = [.. floor];
        for (var i = 0; i < friends.Count; i++)
        {
            SetRolePlace(friends[i], i < places.Count ? places[i] : opening[i]);
            (i < places.Count ? dancers : m_DancerHideList).Add(friends[i]);
        }
    }

    /// <summary>Those of the couple who dance, and the friends who dance along.</summary>
    internal List<LumoRoleEntity> Dancers => [.. Stars, .. m_GirlPlayList, .. m_BoyPlayList];

    internal bool IsLongRow => Dancers.Count >= LongRow;

    /// <summary>A modern dance: side by side, all turned to the player.</summary>
    internal bool IsRow => m_StepType == WeddingStepType.Modern;

    /// <summary>How far a dancer's arms go to both sides of the place.</summary>
    internal float Reach => m_StepType == WeddingStepType.Classical ? PairReach : ArmLength;

    /// <summary>How far to both sides of a dancer's place no guest is to be seen.</summary>
    internal float FreeOfGuests => m_StepType == WeddingStepType.Classical && m_DancerIndex > 1 ? PairsInRow : Math.Max(Reach, SpreadArm);

    /// <summary>Bride and groom are in the picture's middle with one pair beside them: guests have the other side.</summary>
    internal bool HasFreeSide => _isCoupleInMiddle && AreTwoPairs;

    /// <summary>The picture's middle is between them and a second pair.</summary>
    internal bool IsCoupleAside => !_isCoupleInMiddle && AreTwoPairs;

    /// <summary>A classical dance with friends.</summary>
    internal bool ArePairs => !IsRow && Dancers.Count > 2;

    /// <summary>See <see cref="AfterDance"/>.</summary>
    internal float Closer { get; private set; }

    private bool AreTwoPairs => !IsRow && Dancers.Count == 4;

    /// <summary>Whoever dances is on the floor, and nobody else.</summary>
    /// <param name="isCoupleInMiddle">In any case; otherwise the dancers' middle is there, and all are as large as can be.</param>
    /// <param name="isOver">They have danced, and pairs need less room.</param>
    public void TakePlaces(bool isCoupleInMiddle = false, bool isOver = false)
    {
        _isCoupleInMiddle = isCoupleInMiddle;
        Closer = isOver ? AfterDance : 0;
        UpdateMainPalace();
        UpdateDancerPalace();
        HideDancer();
        if (m_StepType == WeddingStepType.Modern) MakeRoomForArms();
        if (!HasFreeSide) StandInTheMiddle();
        var forward = HasFreeSide ? MiddleForward : IsCoupleAside ? AsideForward : !IsLongRow ? 0 : IsRow ? StepForward : PairsForward;
        foreach (var star in Stars) star.Transform.Position += new Vector3(0, 0, forward);
        var middle = m_MainPalace[0].Transform.Position.X;
        foreach (var friend in Dancers.Except(Stars)) friend.Transform.Position += new Vector3(Closer * Math.Sign(middle - friend.Transform.Position.X), 0, 0);
        foreach (var person in Dancers)
        {
            person.Transform.Position += new Vector3(0, AboveInlays, 0);
            if (person.Shadow is not { } shadow) continue;
            LieOnBoards(shadow);
            shadow.EnableFollowFreezeY(BelowDancer);
        }
    }

    /// <summary>By night the floor is nearly as dark as a shadow elsewhere.</summary>
    internal static void LieOnBoards(LumoRoleShadow shadow)
    {
        shadow.EnableFollowFreezeY(AboveBoards);
        if (shadow.ShadowMaterial is { } look) look.Color = NightShade.WithAlpha(look.Color.A);
    }

    private void MakeRoomForArms()
    {
        var row = Dancers;
        // Bride and groom alone have places that are far enough from each other.
        if (row.Count < 3) return;
        row.Sort(static (a, b) => a.Transform.Position.X.CompareTo(b.Transform.Position.X));
        var front = m_MainPalace[0].Transform.Position.Z;
        var (x, stars) = (0f, Stars);
        for (var i = 0; i < row.Count; i++)
        {
            var place = row[i].Transform.Position;
            if (i > 0) x += stars.Contains(row[i - 1]) && stars.Contains(row[i]) ? CoupleStep : IsLongRow ? RowStep : ShortRowStep;
            row[i].Transform.Position = new Vector3(x, place.Y, float.Lerp(front, place.Z, RowBend));
        }
    }

    /// <summary>A single pair has its place on one side of the couple: all move over, until the picture's middle is between them.</summary>
    private void StandInTheMiddle()
    {
        var floor = Dancers;
        if (floor.Count == 0) return;
        var (left, right) = (floor.Min(static p => p.Transform.Position.X), floor.Max(static p => p.Transform.Position.X));
        var aside = new Vector3(m_MainPalace[0].Transform.Position.X - (left + right) / 2, 0, 0);
        foreach (var person in floor) person.Transform.Position += aside;
    }

    /// <summary>Adds the whole room in which people dance, from the floor to the hair, so that a picture of it is calm while they move.</summary>
    internal GroupFrame AddFloor(GroupFrame frame)
    {
        foreach (var person in Dancers)
        {
            var place = person.Transform.Position;
            var room = new Vector3(Reach, HeadOf(person).Y - place.Y + HeadHeight, Depth);
            frame.AddRoom(place, room);
            if (HasFreeSide) frame.AddRoom(place with { X = 2 * m_MainPalace[0].Transform.Position.X - place.X }, room);
            if (m_StepType == WeddingStepType.Classical) frame.Add(place + new Vector3(0, 0, HemInFront));
            frame.AddShoes(place + new Vector3(Reach - BeyondShoes, 0, 0));
        }
        return frame;
    }

    public void HideDancer() => m_DancerHideList.ForEach(static f => f.Object.SetActive(false));

    /// <summary>All friends leave the stage.</summary>
    public void HideRole()
    {
        foreach (var friend in girlList.Concat(boyList)) friend.Object.SetActive(false);
    }

    /// <summary>The couple leaves it, too.</summary>
    public void HideEverybody()
    {
        foreach (var person in Everybody) person.Object.SetActive(false);
    }

    public void SetRolePlace(LumoRoleEntity? role, SceneObject place) => this.Place(role, place);
}
