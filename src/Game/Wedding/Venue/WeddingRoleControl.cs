using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>The people on a wedding's stage: the couple, four bridesmaids and four groomsmen. They kiss, dance, cheer and pose.</summary>
public sealed partial class WeddingRoleControl : GameView
{
    private const int FriendsOfEach = 4;

    /// <summary>Of a change from one clip to another, as a share of the first.</summary>
    private const float Softness = 0.1f;

    /// <summary>Who waits side by side looks around in a moment of their own.</summary>
    private const float StandingLead = 0.37f;

    /// <summary>Pairs do three things while they wait, and no two do the same.</summary>
    private const float PairsLead = 1 / 3f;

    /// <summary>Five of a cheer's twelve beats: friends keep time together, and each does something else.</summary>
    private const float CheeringLead = 5 / 12f;

    /// <summary>Seconds into the end of a dance, modern or classical: what the couple does then draws all eyes.</summary>
    private const float HandsMeetAfter = 1.9f, EmbraceAfter = 3.5f;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;

    /// <summary>Holds the bride's bouquet while her hands are needed.</summary>
    [Setting] public SceneObject m_Flower = null!;

    public List<LumoRoleEntity> girlList { get; } = [];

    public List<LumoRoleEntity> boyList { get; } = [];

    public LumoRoleEntity? Girl { get; private set; }

    public LumoRoleEntity? Boy { get; private set; }

    /// <summary>Of the move that was played last, in seconds.</summary>
    public float AnimationLength { get; private set; }

    /// <summary>How fast moves are danced, so that steps fall on beats.</summary>
    public float Speed
    {
        get;
        set
        {
            field = value;
            foreach (var person in Everybody) person.Animation.animator.Speed = value;
        }
    } = 1;

    private string GirlAnimationName => $"animator/wedding_{m_StepType.GetName()}_girl";

    private string BoyAnimationName => $"animator/wedding_{m_StepType.GetName()}_boy";

    private IEnumerable<LumoRoleEntity> Everybody => girlList.Concat(boyList).Concat(Couple);

    private IEnumerable<LumoRoleEntity> Couple => new[] { Girl, Boy }.OfType<LumoRoleEntity>();

    public void LoadFlower() => LoadFlower(m_Flower);

    private SceneObject LoadFlower(SceneObject holder)
    {
        var bouquet = TaskModule.CurSelectTask?.BouquetIndex is > 0 and var index ? index : 1;
        return LumoLoad.Instantiate($"flower/bouquets_{bouquet.Padded(3)}", holder, TransStayOption.Local)!;
    }

    public void HideFlower() => m_Flower.SetActive(false);

    /// <summary>The couple, both at one place: the clips keep them apart.</summary>
    public void LoadMainRole()
    {
        LoadBride(m_MainPalace[0]);
        LoadGroom(m_MainPalace[0]);
    }

    public void LoadBride(SceneObject place)
    {
        Girl = CoupleControl.Girl;
        SetRolePlace(Girl, place);
        Girl?.Animation.SetAnimatorController(GirlAnimationName);
        Girl?.Shadow?.EnableFollowFreezeY(AboveCarpet);
    }

    public void LoadGroom(SceneObject place)
    {
        Boy = CoupleControl.Boy;
        SetRolePlace(Boy, place);
        Boy?.Animation.SetAnimatorController(BoyAnimationName);
        Boy?.Shadow?.EnableFollowFreezeY(AboveCarpet);
    }

    /// <summary>A routine: each friend takes a frame, so that the curtain goes on moving.</summary>
    public IEnumerator LoadDancer()
    {
        for (var i = 0; i < FriendsOfEach; i++)
        {
            AddBoy(m_OpeningBoyArray[i]);
            yield return null;
            AddGirl(m_OpeningGirlArray[i]);
            yield return null;
        }
    }

    public void AddBoy(SceneObject parent) => AddFriend(GameRoleID.Groomsman, parent, BoyAnimationName, boyList);

    public void AddGirl(SceneObject parent) => AddFriend(GameRoleID.Bridesmaid, parent, GirlAnimationName, girlList);

    private void AddFriend(GameRoleID role, SceneObject parent, string controller, List<LumoRoleEntity> friends)
    {
        if (CoupleControl.GetWeddingFriend(role, friends.Count, parent) is not { } friend) return;
        friend.Animation.SetAnimatorController(controller);
        friend.Shadow?.EnableFollowFreezeY(AboveBoards);
        friends.Add(friend);
    }

    /// <summary>Bride and groom, who move as the style asks.</summary>
    public void LoadRoleAnimator()
    {
        Girl?.Animation.SetAnimatorController(GirlAnimationName);
        Boy?.Animation.SetAnimatorController(BoyAnimationName);
    }

    public void LoadDancerAnimator()
    {
        foreach (var groomsman in boyList) groomsman.Animation.SetAnimatorController(BoyAnimationName);
        foreach (var bridesmaid in girlList) bridesmaid.Animation.SetAnimatorController(GirlAnimationName);
    }

    /// <summary>At once, without a soft change.</summary>
    public static void Pose(IEnumerable<LumoRoleEntity?> people, QVAnimationData? move, float share)
    {
        if (move is null) return;
        foreach (var person in people)
        {
            if (person is not { Object.ActiveInHierarchy: true }) continue;
            person.Animation.Stop();
            if (!person.Animation.AddOverrideClip(move)) continue;
            person.Animation.animator.Play(person.Animation.animator.Controller!.Placeholder!, share);
        }
    }

    /// <summary>Everybody stands, and waits for what comes.</summary>
    public void Stop() => Stand(Softness);

    /// <summary>The same in a cut: in a pair's clip people stand beside their places, from where they would slide.</summary>
    public void StandAtOnce() => Stand(0);

    private void Stand(float softness)
    {
        _isWaiting = true;
        GiveManners(isFree: false);
        if (m_StepType == WeddingStepType.Modern)
        {
            Switch(Everybody, "common_standby", softness, StandingLead);
            return;
        }
        Switch(Couple, "dance_standby", softness);
        foreach (var friends in (List<LumoRoleEntity>[])[girlList, boyList]) Switch(friends, "dance_standby", softness, PairsLead, PairsLead);
    }

    /// <summary>The couple bows, its friends clap.</summary>
    public void PlayEnd()
    {
        var isModern = m_StepType == WeddingStepType.Modern;
        var style = isModern ? "dance_s" : "dance_c";
        GiveManners(isFree: false);
        Bow(Girl, "player01", style);
        Bow(Boy, "player02", style);
        if (isModern)
        {
            // Friends take the same run-up.
            foreach (var friend in girlList) Bow(friend, "player01", style);
            foreach (var friend in boyList) Bow(friend, "player02", style);
        }
        Tweens.Call(isModern ? HandsMeetAfter : EmbraceAfter, () =>
        {
            foreach (var friend in m_GirlPlayList.Concat(m_BoyPlayList)) Glance(friend, Stars.FirstOrDefault());
        }, this);
        Tweens.Call(0.5, () => Switch(girlList.Concat(boyList), $"{style}_clap", Softness, CheeringLead), this);
    }

    private static void Bow(LumoRoleEntity? person, string player, string style)
    {
        if (person is not { Object.ActiveInHierarchy: true }) return;
        person.Animation.CrossEnable = true;
        person.Animation.PlayList([AnimationConfigMap.GetQVAnimationData($"{style}_end_{player}"), AnimationConfig.Get($"{player}@{style}_standby")]);
    }

    /// <param name="lead">Of each over the one before, as a share of the clip.</param>
    /// <param name="start">Of the first one, as a share of the clip, too.</param>
    private static void Switch(IEnumerable<LumoRoleEntity> people, string state, float softness, float lead = 0, float start = 0)
    {
        foreach (var person in people.Where(static p => p.Object.ActiveInHierarchy))
        {
            person.Animation.Stop();
            person.Animation.animator.CrossFade(state, softness, start % 1);
            start += lead;
        }
    }
}
