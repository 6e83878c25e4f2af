using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>The couple in bathrobes. Whoever is made up shows how it feels, and the job's task hears of it.</summary>
public sealed class MakeupRoleControl : GameView
{
    /// <summary>After a reaction, before the next one.</summary>
    private const float Pause = 0.5f;

    /// <summary>With so many picks for somebody, powder gets into their nose once.</summary>
    private const int TicklingPicks = 3;

    [Setting] public SceneObject _girlRoot = null!;
    [Setting] public SceneObject _boyRoot = null!;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public GameMakeupItemClickSignal MakeupItemClickSignal { get; set; } = null!;
    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;
    [Inject] public GameTaskManager TaskManager { get; set; } = null!;

    private MakeupAnimationData? _dressupAnimData_girl, _dressupAnimData_boy;
    private bool _isNowGirlPlayer, _isPlaying;
    private int _picksLeft = TicklingPicks;

    /// <summary>What the groom wishes for, if anything.</summary>
    private string? _targetDressId;

    /// <summary>None when nobody is left to marry.</summary>
    public LumoRoleEntity? GirlPlayer { get; private set; }

    public LumoRoleEntity? BoyPlayer { get; private set; }

    protected override void AddListeners() => Listen(MakeupItemClickSignal, PlayAnimation);

    public void InitCharacter()
    {
        (GirlPlayer, BoyPlayer) = (CoupleControl.Girl, CoupleControl.Boy);
        _dressupAnimData_girl = Lay(GirlPlayer, _girlRoot, RoleGender.Female);
        _dressupAnimData_boy = Lay(BoyPlayer, _boyRoot, RoleGender.Male);
        _targetDressId = TaskManager.GetCurSceneTaskItem(isgirl: false)?.TaskTargetItems.FirstOrDefault()?.TargetItem;
        SetGirlAndBoyDress(false);
    }

    private MakeupAnimationData Lay(LumoRoleEntity? person, SceneObject place, RoleGender gender)
    {
        var clips = new MakeupAnimationData(gender);
        if (person is null) return clips;
        this.Place(person, place);
        // Below the bed nobody sees it, and what is to be dragged onto a face would be led to the floor.
        person.Shadow?.Object.SetActive(false);
        person.Animation.SetAnimatorController(gender == RoleGender.Male ? "makeup_animator_boy" : "makeup_animator_girl");
        (person.Animation.SceneAnimData, person.Animation.AutoSwitchEnable) = (clips, false);
        MakeupClips.Play(person, "spa_lying");
        RoleTouch.InitPlayerCollider(person);
        person.Object.GetOrAdd<MakeupSneeze>();
        return clips;
    }

    /// <param name="active">Their own clothes; otherwise bathrobes, below which they stay on unseen.</param>
    public void SetGirlAndBoyDress(bool active)
    {
        foreach (var person in new[] { GirlPlayer, BoyPlayer }.OfType<LumoRoleEntity>())
            if (active) Bathrobe.TakeOff(person);
            else Bathrobe.PutOn(person);
    }

    /// <summary>Whom the player makes up; with nobody it stays who it was.</summary>
    public void SetCurRole(RoleGender gender)
    {
        if (gender == RoleGender.None) return;
        (_isNowGirlPlayer, _picksLeft) = (gender == RoleGender.Female, TicklingPicks);
        RoleControl.CurRole = _isNowGirlPlayer ? GirlPlayer : BoyPlayer;
    }

    /// <summary>Both sit up, or lie down again.</summary>
    /// <returns>How long it takes.</returns>
    public float SitUp(bool up)
    {
        var seconds = 0f;
        foreach (var person in new[] { GirlPlayer, BoyPlayer }.OfType<LumoRoleEntity>())
        {
            person.Animation.AutoSwitchEnable = up;
            string[] clips = up ? ["spa_lie_up"] : ["spa_up_lie", "spa_lying"];
            person.Animation.PlayList([.. clips.Select(c => MakeupClips.Of(person, c))]);
            seconds = person.Animation.GetCurAnimationClipLength();
        }
        return seconds;
    }

    private void PlayAnimation(MakeupRoleItemData item)
    {
        _picksLeft--;
        UseItemSignal.Dispatch(_isNowGirlPlayer ? TaskType.BeautyArtist : TaskType.BeautyArtist_boy, item.category.ToString());
        if (RoleControl.CurRole is not { } person || _targetDressId is null && _isPlaying && !IsWished(item)) return;
        List<string?> clips = [TouchClip(item.category), Reaction(person, item), _picksLeft <= 0 ? MakeupSneeze.Clip : null];
        if (_picksLeft <= 0) _picksLeft = int.MaxValue;
        person.Animation.PlayList([.. clips.OfType<string>().Select(c => MakeupClips.Of(person, c))]);
        (_isNowGirlPlayer ? _dressupAnimData_girl : _dressupAnimData_boy)?.HavePlayedPoseData();
        StartRoutine(DelayPlayNext(person.Animation.GetCurAnimationClipLength()));
    }

    /// <summary>How it feels while the brush is there.</summary>
    private static string? TouchClip(GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Lipstick => "face_lips",
        GameMakeupCategory.Eyelash or GameMakeupCategory.Eyebrow => "face_stop",
        GameMakeupCategory.Beard or GameMakeupCategory.Moustache => "face_tickle",
        _ => null,
    };

    /// <summary>Nobody shakes their head at what they wished for. With a wish of his open, both keep what they think of the rest to themselves.</summary>
    private string? Reaction(LumoRoleEntity person, MakeupRoleItemData item)
    {
        if (IsWished(item)) return person.Animation.CurPlayingClip?.Name == MakeupClips.Yes ? null : MakeupClips.Yes;
        return _targetDressId is null ? MakeupClips.Opinion() : null;
    }

    private bool IsWished(MakeupRoleItemData item) =>
        TaskManager.GetCurSceneTaskItem(_isNowGirlPlayer)?.TaskTargetItems.Exists(w => w.TargetItem == item.category.ToString() || w.TargetItem == item.GetItemOnlyId()) == true;

    private IEnumerator DelayPlayNext(float time)
    {
        _isPlaying = true;
        yield return new WaitSeconds(time + Pause);
        _isPlaying = false;
    }

    /// <summary>They get home in their own clothes.</summary>
    public void PlayEnd()
    {
        SetGirlAndBoyDress(true);
        this.GiveBackPeople();
    }
}
