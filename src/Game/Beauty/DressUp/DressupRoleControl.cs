/*
 * Init stands two people on the stage, makes one the current role and lights the other. SetCurRole
 * changes them over: wish and pastimes follow at once, then Focus walks both and reports the end
 * through WalkEndSignal. A click on an item leads through PlayAnimation to Play, which starts
 * clips for the current one and lets the other admire. Who is current isn't stored here but read
 * from RoleControl.CurRole, so that must be set before Current, Waiting or anything built on them
 * is used.
 */
using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// Puts the two on stage who are dressed: one in front of the wardrobe, the other at the side, in a light that says "tap me". They change
/// places, and show how they like what they get.
/// </summary>
public sealed class DressupRoleControl : GameView
{
    private const double WalkSeconds = 0.8, ArriveSeconds = 0.9, ReactionPause = 0.5;

    /// <summary>Of what paper and cakes do: people would look like dwarfs.</summary>
    private const float Softness = 0.3f;

    /// <summary>
    /// A pair that isn't listed, such as (false, "earrings"), gives no look, though a wished item
    /// can still bring the clip of joy. For her shoes the entry gives way to a lifted hem when the
    /// gown hides them.
    /// </summary>
    private static readonly Dictionary<(bool IsGirl, string Category), QVAnimationData> Reactions = new()
    {
        [(true, "earrings")] = AnimationConfig.DU_HEAD_PLAYER01,
        [(true, "necklaces")] = AnimationConfig.DU_HEAD_PLAYER01,
        [(true, "veil")] = AnimationConfig.DU_HEAD_PLAYER01,
        [(true, "dress")] = AnimationConfig.DU_TOP_PLAYER01,
        [(true, "shoes")] = AnimationConfig.DU_SHOES_PLAYER01,
        [(false, "jacket")] = AnimationConfig.DU_TOP_PLAYER02,
        [(false, "shirt")] = AnimationConfig.DU_TOP_PLAYER02,
        [(false, "tie")] = AnimationConfig.Get("player02@du_tie"),
        [(false, "pants")] = AnimationConfig.DU_BOTTOM_PLAYER02,
        [(false, "shoes")] = AnimationConfig.DU_SHOES_PLAYER02,
    };

    private DressedRole? _girlPlayer, _boyPlayer;
    /// <summary>
    /// True while a reaction runs and for ReactionPause after it. Meanwhile further clicks start no
    /// clips, and FaceFront isn't called, so the reaction plays to its end.
    /// </summary>
    private bool _isPlaying;
    /// <summary>
    /// A category or the id of a single item, see IsWished; null when the current one has no task
    /// here.
    /// </summary>
    private string? _targetDressId;

    /// <summary>Bridesmaid and best man instead of the couple.</summary>
    [Setting] public bool _isSecondaryRole;

    /// <summary>
    /// Origin is where the current one stands at first, Hide where the other waits.
    /// </summary>
    [Setting] public SceneObject _girlOriginPos = null!;
    [Setting] public SceneObject _girlHidePos = null!;
    [Setting] public SceneObject _boyOriginPos = null!;
    [Setting] public SceneObject _boyHidePos = null!;

    /// <summary>Her way and his when she comes to the front, and the ways back.</summary>
    [Setting] public List<SceneObject> _pointList1 = [];
    [Setting] public List<SceneObject> _pointList2 = [];
    [Setting] public List<SceneObject> _pointList1Reverse = [];
    [Setting] public List<SceneObject> _pointList2Reverse = [];

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameTaskManager TaskManager { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClick { get; set; } = null!;
    [Inject] public GameDressupWalkEndSignal WalkEndSignal { get; set; } = null!;
    [Inject] public DressupTools DressupTools { get; set; } = null!;

    /// <summary>
    /// False also when there is no girl or CurRole is neither of the two; Current is then the boy,
    /// who may be null himself.
    /// </summary>
    private bool IsNowGirlPlayer => _girlPlayer is not null && RoleControl.CurRole == _girlPlayer.Person;

    private DressedRole? Current => IsNowGirlPlayer ? _girlPlayer : _boyPlayer;

    private DressedRole? Waiting => IsNowGirlPlayer ? _boyPlayer : _girlPlayer;

    protected override void AddListeners() => Listen(DressupItemBtnClick, PlayAnimation);

    public void Init(RoleGender gender)
    {
        var isGirl = gender == RoleGender.Female;
        var (girl, boy) = _isSecondaryRole
            ? (CoupleControl.CreateOtherRole(GameRoleID.Bridesmaid, Object), CoupleControl.CreateOtherRole(GameRoleID.Groomsman, Object))
            : (CoupleControl.Girl, CoupleControl.Boy);
        _girlPlayer = Stand(girl, RoleGender.Female, isGirl ? _girlOriginPos : _girlHidePos);
        _boyPlayer = Stand(boy, RoleGender.Male, isGirl ? _boyHidePos : _boyOriginPos);
        // Each one's clips know the other's, which takes both people; somebody alone keeps no
        // neighbour.
        if (_girlPlayer is not null && _boyPlayer is not null) (_girlPlayer.Clips.Neighbour, _boyPlayer.Clips.Neighbour) = (_boyPlayer.Clips, _girlPlayer.Clips);
        // Only the bridesmaid gets flowers, and a task must be selected by now. This comes before
        // LetWatch, which looks for a bouquet to choose the pastime.
        if (_isSecondaryRole && girl is not null) DressupTools.AddBouquets(girl, TaskRecordModel.CurSelectTask!.BouquetIndex, null);
        // Lights, wish and pastimes below all ask who is current, so this has to be set first.
        RoleControl.CurRole = isGirl ? girl : boy;
        ShowLights();
        HearWish();
        LetWatch();
        Waiting?.Person.Animation.SwitchAnimation();
    }

    /// <summary>Each has wishes of their own.</summary>
    private void HearWish() => _targetDressId = TaskManager.GetCurSceneTaskItem(IsNowGirlPlayer)?.TaskTargetItems.FirstOrDefault()?.TargetItem;

    /// <summary>Hands with flowers can't clap.</summary>
    private void LetWatch()
    {
        // After a change of places the current one is whoever waited until now, and would go on
        // watching if the pastime stayed.
        if (Current is { } role) role.Clips.Pastime = null;
        if (Waiting is not { } other) return;
        other.Clips.Pastime = DressupTools.BouquetOf(other.Person) is null ? other.Watching : null;
        other.Clips.HavePlayedPoseData();
    }

    private DressedRole? Stand(LumoRoleEntity? person, RoleGender gender, SceneObject start)
    {
        if (person is null) return null;
        var role = new DressedRole(person, gender, new SceneObject($"{gender} place", Object));
        // The place gets its position before LayShadows, which tells step from rug by the height
        // of the place.
        role.Place.Transform.Position = start.Transform.Position;
        this.Place(person, role.Place);
        role.LayShadows();
        person.Animation.SetAnimatorController(gender == RoleGender.Female ? "dressup_animator_girl" : "dressup_animator_boy");
        person.Animation.CrossEnable = true;
        this.Place(person, role.Place, role.Clips);
        RoleTouch.InitPlayerCollider(person);
        return role;
    }

    /// <summary>With nobody, the current one stays.</summary>
    public void SetCurRole(RoleGender gender)
    {
        // If the wanted person is missing, CurRole stays too. The rest runs in any case, so even
        // None sends both on their walk again.
        if ((gender == RoleGender.Female ? _girlPlayer : gender == RoleGender.Male ? _boyPlayer : Current) is { } role) RoleControl.CurRole = role.Person;
        HearWish();
        LetWatch();
        StartRoutine(Focus());
    }

    /// <summary>Seen from near, nobody turns away to look at their back.</summary>
    public void StandStill(bool isSeenFromNear)
    {
        Current?.Clips.SetEnableSwitch(!isSeenFromNear);
        Current?.BeSeen(isSeenFromNear);
        // A reaction that is running isn't cut off; only an idle pose that begins with a turn is.
        if (isSeenFromNear && !_isPlaying) Current?.FaceFront();
        Waiting?.MakeRoom(isSeenFromNear, WalkSeconds);
    }

    /// <summary>Most of a shirt is below the jacket, which stays off while shirts are tried.</summary>
    public void WearJacket(bool isWorn)
    {
        if (Current is not { } role) return;
        var covered = isWorn ? LumoDressCoverLayer.None : LumoDressCoverLayer.Top_Coat;
        // Without a change nothing is fitted again and nobody is squashed. For example, a second
        // WearJacket(false) ends here.
        if (role.Person.Dress.CoveredLayers == covered) return;
        role.Person.Dress.CoveredLayers = covered;
        GameCoupleControl.FitTogether(role.Person);
        // The squash goes with a coat that appears or vanishes; without one there is nothing to
        // see.
        if (role.Person.Dress.GetDressItemsByCoverLayer(LumoDressCoverLayer.Top_Coat).Count > 0) Squash.Play(role.Place, share: Softness);
    }

    /// <summary>Nobody turns away from what is being brought to them.</summary>
    public void Expect()
    {
        if (Current is not { } role) return;
        role.Clips.HavePlayedPoseData();
        if (!_isPlaying) role.FaceFront();
    }

    private IEnumerator Focus()
    {
        var isGirl = IsNowGirlPlayer;
        _girlPlayer?.Walk(isGirl ? _pointList1 : _pointList1Reverse, WalkSeconds);
        _boyPlayer?.Walk(isGirl ? _pointList2 : _pointList2Reverse, WalkSeconds);
        // Walking puts the lights out, and arrival comes after 0.8 s. Waiting 0.9 s lets both
        // stand before the light returns and the signal goes out.
        yield return new WaitSeconds(ArriveSeconds);
        ShowLights();
        WalkEndSignal.Dispatch(DressupStaticData.CurPpState);
    }

    /// <summary>Whoever waits can be tapped.</summary>
    private void ShowLights()
    {
        _girlPlayer?.Light?.SetActive(!IsNowGirlPlayer);
        _boyPlayer?.Light?.SetActive(IsNowGirlPlayer);
    }

    private QVAnimationData? Reaction(GameDressupItemButton button) => Reactions.GetValueOrDefault((IsNowGirlPlayer, button.CategoryId));

    /// <summary>
    /// A wish for "shoes" is met by any pair, a wish for an item's id by that item alone.
    /// </summary>
    private bool IsWished(GameDressupItemButton button) => _targetDressId is not null && (_targetDressId == button.CategoryId || _targetDressId == button.DressupItemData.id);

    /// <summary>The wardrobe has stored the change and told the task.</summary>
    private void PlayAnimation(GameDressupItemButton button)
    {
        if (button.IsSelect || Current is not { } role) return;
        // Hearts come before the check of _isPlaying, so a wished item gets them even while an
        // earlier reaction still runs.
        if (IsWished(button)) role.ShowHeart(button.CategoryId == GameDressupPopupView.Shoes, GameDressupPopupView.IsSeenFromNear(button.CategoryId));
        if (!_isPlaying) Play(Reaction(button), button);
    }

    /// <summary>They look at it, and what they wished for makes them happy besides.</summary>
    private void Play(QVAnimationData? clip, GameDressupItemButton button)
    {
        // A wished veil, for a girl without flowers, gives two clips: DU_HEAD_PLAYER01, then
        // DU_LIKE_PLAYER01. Shoes never bring the clip of joy. If the hem hides them, lifting it
        // replaces the look; if it doesn't, a girl's hem is kept down.
        if (Current is not { } role) return;
        var clips = new List<QVAnimationData?>();
        if (clip is not null) clips.Add(clip);
        if (button.CategoryId != "shoes")
        {
            if (IsWished(button)) clips.Add(Joy(role));
        }
        else if (Hem.HidesShoes(role.Person)) clips = [Hem.Lifted(role.Person)];
        else if (role.IsGirl) Hem.KeepDown(role.Person);
        role.PlayAtOnce(clips);
        role.Clips.HavePlayedPoseData();
        // Asked only after PlayAtOnce, or it would be the length of the clip before. It times both
        // the other one's gaze and the block on new reactions.
        var seconds = role.Person.Animation.GetCurAnimationClipLength();
        // Delight needs free hands and either a wished item or a clip that begins with a turn.
        // Otherwise the other one only turns and looks.
        if (Waiting is { } other) other.Admire(role, (IsWished(button) || clip is not null && DressupAnimationData.BeginsWithTurn(clip)) && DressupTools.BouquetOf(other.Person) is null, seconds);
        StartRoutine(DelayPlayNext(seconds));
    }

    /// <summary>Fists before the chin have no room for flowers, which are smelled at instead.</summary>
    private QVAnimationData Joy(DressedRole role) =>
        !role.IsGirl ? AnimationConfig.DU_LIKE_PLAYER02
        : DressupTools.BouquetOf(role.Person) is null ? AnimationConfig.DU_LIKE_PLAYER01
        : AnimationConfig.DU_BOUQUET_PLAYER01;

    private IEnumerator DelayPlayNext(double seconds)
    {
        _isPlaying = true;
        yield return new WaitSeconds(seconds + ReactionPause);
        _isPlaying = false;
    }
}
