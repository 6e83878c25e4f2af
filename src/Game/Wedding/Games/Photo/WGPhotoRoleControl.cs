using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>The people before the camera: the couple, and the friends who danced at the wedding. Clips spread them out from one place.</summary>
public sealed partial class WGPhotoRoleControl : GameView
{
    internal const int FriendsOfEach = 4;
    private const double GoSeconds = 0.04;

    /// <summary>In which somebody waits until a pose is chosen.</summary>
    private const int Manners = 3;

    /// <summary>Of people who are not to be seen.</summary>
    private const float Dot = 0.001f;

    /// <summary>From there on nothing of bride and groom is farther back: no elbow, no bun.</summary>
    private const float BehindCouple = 0.3f;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;

    /// <summary>Where bride and groom stand.</summary>
    [Setting] public SceneObject m_MainPalace = null!;

    /// <summary>Where the friends stand.</summary>
    [Setting] public SceneObject m_RolePalace = null!;

    /// <summary>Of paper; in one pose bride and groom hold it between them.</summary>
    [Setting] public Animator heart = null!;

    private LumoRoleEntity? m_Girl, m_Boy;

    /// <summary>Who is to be seen right now, and their eyes.</summary>
    private readonly HashSet<LumoRoleEntity> _shown = [];
    private readonly List<Gaze> _eyes = [];

    public IReadOnlyCollection<LumoRoleEntity> Shown => _shown;

    /// <summary>Share of their clips at which those begin who do something together.</summary>
    private float _start;

    /// <summary>How far to the side the arrangement reaches.</summary>
    private float _reach;

    /// <summary>Names the clips of the arrangement that is to be seen.</summary>
    private string _people = "";

    public List<LumoRoleEntity> girlList { get; } = [];

    public List<LumoRoleEntity> boyList { get; } = [];

    public void LoadRole()
    {
        girlList.Clear();
        boyList.Clear();
        LoadBride(m_MainPalace);
        LoadGroom(m_MainPalace);
        LoadGirlBoy();
        LoadPhotoRole();
        heart.Object.SetActive(false);
    }

    public void LoadBride(SceneObject place) => m_Girl = Load(CoupleControl.Girl, place, GameRoleID.Girl);

    public void LoadGroom(SceneObject place) => m_Boy = Load(CoupleControl.Boy, place, GameRoleID.Boy);

    private LumoRoleEntity? Load(LumoRoleEntity? person, SceneObject place, GameRoleID role)
    {
        this.Place(person, AddPlace(place));
        person?.Animation.SetAnimatorController(GetAnimatorName(role, WGPhotoType.Type_02, 1));
        return person;
    }

    /// <summary>Everybody has a place of their own, so that each can pop up by themselves.</summary>
    private static SceneObject AddPlace(SceneObject parent) => new("Place", parent);

    /// <summary>The wedding lends its friends; without a wedding there are new ones.</summary>
    public void LoadGirlBoy()
    {
        if (SceneObject.FindFirst<WeddingRoleControl>() is { } wedding)
        {
            Borrow(wedding.boyList, boyList);
            Borrow(wedding.girlList, girlList);
            return;
        }
        for (var i = 1; i <= FriendsOfEach; i++) AddBoy(m_RolePalace, i);
        for (var i = 1; i <= FriendsOfEach; i++) AddGirl(m_RolePalace, i);
    }

    private void Borrow(List<LumoRoleEntity> from, List<LumoRoleEntity> to)
    {
        foreach (var friend in from) this.Place(friend, AddPlace(m_RolePalace));
        to.AddRange(from);
    }

    /// <param name="parent">Their place.</param>
    /// <param name="roleIndex">All are made alike.</param>
    public void AddBoy(SceneObject parent, int roleIndex) => AddFriend(GameRoleID.Groomsman, parent, boyList);

    /// <inheritdoc cref="AddBoy"/>
    public void AddGirl(SceneObject parent, int roleIndex) => AddFriend(GameRoleID.Bridesmaid, parent, girlList);

    private void AddFriend(GameRoleID role, SceneObject parent, List<LumoRoleEntity> friends)
    {
        if (CoupleControl.CreateRanomRoleEntity(role, AddPlace(parent)) is not { } friend) return;
        friend.Object.SetActive(false);
        friends.Add(friend);
    }

    /// <summary>A routine before <see cref="LoadAnimator"/>: who isn't in the arrangement, or stands somewhere else there, is gone behind a cloud.</summary>
    public IEnumerator MakeRoomFor(WGPhotoType type)
    {
        var friendsStay = WGPhotoConfig.GetAnimationString(type) == _people && !_isWaiting;
        var leaving = _shown.Where(p => p == m_Boy ? type == WGPhotoType.Type_0104 : p == m_Girl ? type == WGPhotoType.Type_0204 : !friendsStay).ToList();
        _shown.ExceptWith(leaving);
        if (leaving.Count > 0) yield return Leave(leaving);
    }

    /// <summary>Lamp and steps follow whoever is hidden, and people are as large as ever: other scenes borrow them.</summary>
    public void Clear()
    {
        lamp.SetActive(false);
        foreach (var person in _shown) Grow(person, 1);
    }

    private IEnumerator Leave(List<LumoRoleEntity> leaving)
    {
        CloudVeil.CloseBehind(leaving, m_MainPalace.Transform.Position.Z - BehindCouple);
        LumoAudio.PlaySound(GameAudioId._10bubble_020);
        yield return new WaitSeconds(CloudVeil.CloseSeconds);
        Grow(leaving, Dot);
        yield return new WaitSeconds(GoSeconds);
    }

    /// <summary>Whoever belongs to the arrangement waits in their place, the others are gone. Whoever is new there comes out of a cloud, except for the first arrangement.</summary>
    public void LoadAnimator(WGPhotoType type)
    {
        LookAway();
        var people = WGPhotoConfig.GetAnimationString(type);
        var isFirst = _people.Length == 0;
        // Friends would glide through each other to their new places.
        if (people != _people || _isWaiting) _shown.RemoveWhere(p => p != m_Girl && p != m_Boy);
        (_people, _isWaiting, _start, _reach) = (people, isFirst, isFirst ? Chance.Share() : 0, RoomFor(type).X);
        List<LumoRoleEntity> coming = [];
        Show(m_Boy, type != WGPhotoType.Type_0104, GameRoleID.Boy, type, 1, coming);
        Show(m_Girl, type != WGPhotoType.Type_0204, GameRoleID.Girl, type, 1, coming);
        for (var i = 1; i <= boyList.Count; i++) Show(boyList[i - 1], i <= WGPhotoConfig.GetBoyCount(type), GameRoleID.Groomsman, type, i, coming);
        for (var i = 1; i <= girlList.Count; i++) Show(girlList[i - 1], i <= WGPhotoConfig.GetGirlCount(type), GameRoleID.Bridesmaid, type, i, coming);
        if (isFirst) Grow(_shown, 1);
        else if (coming.Count > 0) Come(coming);
    }

    private void Show(LumoRoleEntity? person, bool isIn, GameRoleID role, WGPhotoType type, int number, List<LumoRoleEntity> coming)
    {
        if (person is null) return;
        person.Object.SetActive(isIn);
        if (!isIn)
        {
            Tweens.Cancel(person.Object.Parent!);
            Grow(person, 1);
            person.Animation.CleanAnimatorController();
            _shown.Remove(person);
            return;
        }
        person.Animation.SetAnimatorController(GetAnimatorName(role, type, number));
        person.Animation.CrossEnable = !_shown.Add(person);
        // The couple look at each other in time.
        var isFriend = person != m_Girl && person != m_Boy;
        person.Animation.Play(new QVAnimationData(_isWaiting ? WaitingOf(role, number) : Standby)
        {
            normalizedTime = _isWaiting || !isFriend ? _start : Chance.Share(),
        });
        _eyes.Add(person.Object.GetOrAdd<Gaze>());
        if (!person.Animation.CrossEnable) coming.Add(person);
    }

    /// <summary>Everybody has their own manner, the same at every visit: no two weddings wait alike.</summary>
    private string WaitingOf(GameRoleID role, int number)
    {
        var wedding = _wedding;
        var person = role switch { GameRoleID.Girl => 0, GameRoleID.Boy => 1, GameRoleID.Bridesmaid => 1 + number, _ => 3 + number };
        for (var i = 0; i < person; i++) wedding /= Manners;
        var manner = wedding % Manners;
        return manner == 0 && person < 2 ? Standby : $"photopose_friends_{_people}_{(person < 2 ? manner : manner + 1)}";
    }

    private void Come(List<LumoRoleEntity> people)
    {
        LumoAudio.PlaySound(GameAudioId._10bubble_020);
        Grow(people, Dot);
        // By then their clips have put them where they stand.
        Tweens.Call(0, () =>
        {
            Grow(people, 1);
            CloudVeil.CloseBefore(_shown, m_RolePalace);
            Grow(people, Dot);
            Tweens.Call(CloudVeil.CloseSeconds, () => Grow(people, 1), this);
        }, this);
    }

    private void Grow(IEnumerable<LumoRoleEntity> people, float size)
    {
        foreach (var person in people)
        {
            Tweens.Cancel(person.Object.Parent!);
            Grow(person, size);
        }
    }

    /// <summary>From a dot on the floor, where the clip has them stand; friends with their step, where the photograph needs them.</summary>
    private void Grow(LumoRoleEntity person, float size)
    {
        var place = person.Object.Parent!.Transform;
        var spot = place.ToLocal(person.Body.GetBone(LumoRoleBoneID.Body)!.Position) with { Y = 0 };
        var stand = person != m_Girl && person != m_Boy ? StandFor(person, spot) : spot;
        (place.LocalScale, place.LocalPosition) = (new Vector3(size), stand with { Y = stand.Y * size } - spot * size);
    }

    private string Standby => $"photopose_standby_{_people}";

    /// <summary>Empty for a role that is in no photograph.</summary>
    public static string GetAnimatorName(GameRoleID id, WGPhotoType photoType, int roleIndex)
    {
        var people = WGPhotoConfig.GetAnimationString(photoType);
        return id switch
        {
            GameRoleID.Girl => $"wgphoto_{people}_girl_animator",
            GameRoleID.Boy => $"wgphoto_{people}_boy_animator",
            GameRoleID.Bridesmaid => $"wgphoto_{people}_BM_{roleIndex.Padded(3)}_animator",
            GameRoleID.Groomsman => $"wgphoto_{people}_GM_{roleIndex.Padded(3)}_animator",
            _ => "",
        };
    }

    /// <summary>A routine that ends with the pose; everybody goes on standing there.</summary>
    /// <param name="aniName">All have a clip of that name, each another one.</param>
    public IEnumerator Play(string aniName)
    {
        foreach (var person in _shown)
        {
            person.Animation.CrossEnable = true;
            person.Animation.PlayList([new(aniName), new(Standby)]);
        }
        heart.Object.SetActive(heart.Play(aniName));
        var leader = m_Girl is { Object.ActiveInHierarchy: true } ? m_Girl : m_Boy;
        yield return new WaitSeconds(leader?.Animation.GetCurAnimationClipLength() ?? 0);
        heart.Object.SetActive(false);
    }

    /// <summary>Whoever doesn't adore somebody else, until <see cref="LookBack"/>.</summary>
    public void LookInto(Vector3 camera) => _eyes.ForEach(eyes => eyes.LookInto(camera));

    public void LookBack() => _eyes.ForEach(static eyes => eyes.LookBack());

    private void PlayForAll(string clip)
    {
        foreach (var person in _shown) person.Animation.Play(clip);
    }
}
