using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>What everybody does at the kiss: before it, in it, and after it.</summary>
public sealed partial class WeddingRoleControl
{
    /// <summary>Their own clip in each of the kiss's controllers.</summary>
    private const string KissClip = "wedding_kiss";

    /// <summary>A share of the clip: the lips have met, and both enjoy it.</summary>
    private const float KissMoment = 0.7f;

    /// <summary>In metres: so far to the bride's side and below, the arch is out of the picture, and the two are in its middle.</summary>
    private const float StepAside = 0.06f, StepDown = 0.05f;

    /// <summary>Around the two on a card, see <see cref="PhotoFrame.Frame"/>.</summary>
    private const float KissAir = 0.04f;

    /// <summary>Who waits for the curtain breathes, and not much more.</summary>
    private const float WaitingSpeed = 0.12f;

    /// <summary>
    /// How bridesmaids and groomsmen wait for the kiss, each in their own way: who stands like the neighbour looks like a soldier.
    /// None: as the controller says.
    /// </summary>
    private static readonly string?[]
        WaitingGirls = [null, "guest@watch_04", "guest@watch_03", null], WaitingBoys = [null, "guest@watch_03", "guest@watch_04", "guest@watch_02"];

    /// <summary>Who stands before others claps. The outermost lift an arm where nobody's face is; hers may be behind a neighbour, too.</summary>
    private static readonly string?[]
        CheeringGirls = ["guest@cheer_04", "guest@cheer_04", "BM001@flower_cheer", "guest@cheer_01"],
        CheeringBoys = ["guest@cheer_04", "guest@cheer_04", "BM@flower_cheer", "guest@cheer_05"];

    private static readonly string?[] RestingFriends = ["guest@watch_02", "guest@watch_04", "guest@watch_03", "guest@watch_01"];

    /// <summary>Everybody gets their part in the kiss. The last bridesmaid keeps the flowers meanwhile.</summary>
    public void LoadKissAnimator()
    {
        Girl?.Animation.SetAnimatorController("wedding_kiss_girl");
        Boy?.Animation.SetAnimatorController("wedding_kiss_boy");
        if (Girl is not null && Boy is not null) MeetingLips.Between(Girl, Boy);
        foreach (var groomsman in boyList) groomsman.Animation.SetAnimatorController("wedding_kiss_GM");
        for (var i = 0; i < girlList.Count; i++)
        {
            var keepsFlowers = i == FriendsOfEach - 1;
            if (keepsFlowers) girlList[i].Object.Name = "flower";
            girlList[i].Animation.SetAnimatorController(keepsFlowers ? "wedding_kiss_BM_standby" : "wedding_kiss_BM");
        }
    }

    /// <summary>A routine that ends when all are dressed and can be drawn without a stutter.</summary>
    public IEnumerator WaitForClothes()
    {
        var waiting = 0;
        foreach (var person in Everybody)
        {
            waiting++;
            person.Dress.Queue.Ask(() => waiting--);
        }
        while (waiting > 0) yield return null;
        foreach (var person in Everybody)
        {
            person.Object.MakeReadyToDraw();
            yield return null;
        }
    }

    /// <summary>The picture that the result remembers the wedding by. Nobody may see how it is taken.</summary>
    public Texture? TakeKiss()
    {
        if (!PoseKiss(out var middle)) return null;
        var picture = new Texture(640, 494) { IsTarget = true, IsSmooth = true };
        var camera = AddKissCamera(middle);
        camera.Target = picture;
        Flash.On(() =>
        {
            camera.Render();
            return picture;
        });
        SceneObject.Destroy(camera.Object);
        return picture;
    }

    /// <summary>The same for a card: narrow places and flat ones show both heads whole.</summary>
    /// <param name="size">Of the photograph; only its proportions count.</param>
    /// <param name="seen">What the card's places show of it.</param>
    public Texture? TakeKiss(Vector2 size, SharedPart seen)
    {
        if (!PoseKiss(out var middle)) return null;
        List<LumoRoleEntity> couple = [Girl!, Boy!];
        foreach (var friend in Everybody.Except(couple)) FaceView.SetSeen(friend, false);
        var camera = AddKissCamera(middle);
        camera.Layers = ~(1 << FaceView.HiddenLayer);
        PhotoFrame.Frame(camera, seen, couple, couple, FaceView.Kiss, KissAir);
        camera.Transform.Position -= Vector3.Transform(new Vector3(StepAside, StepDown, 0), camera.Transform.Rotation);
        var picture = CardMakerShoot.GetScreenShotBySize(camera, size);
        SceneObject.Destroy(camera.Object);
        TakeInEverybody();
        return picture;
    }

    /// <param name="middle">Between their heads.</param>
    private bool PoseKiss(out Vector3 middle)
    {
        middle = default;
        if (Girl is null || Boy is null) return false;
        Girl.Animation.animator.Play(KissClip, KissMoment);
        Boy.Animation.animator.Play(KissClip, KissMoment);
        foreach (var person in Couple) person.Get<Eyelids>()?.OnAfterFrame(); // clips only lower lids: half-open eyes would stay on the picture
        Girl.Get<MeetingLips>()?.Meet();
        middle = (HeadOf(Girl) + HeadOf(Boy)) / 2;
        return true;
    }

    private Camera AddKissCamera(Vector3 middle)
    {
        var camera = new SceneObject("Photo camera", Object).Add<Camera>(static c => (c.Enabled, c.FieldOfView) = (false, 24));
        camera.Transform.LookFrom(middle + new Vector3(-0.22f, -0.1f, 2.3f), middle - new Vector3(0, 0.06f, 0));
        return camera;
    }

    private static Vector3 HeadOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Head)!.Position;

    /// <summary>Bride and groom stand as the kiss begins.</summary>
    public void AwaitKiss()
    {
        PlayFriends(girlList, WaitingGirls);
        PlayFriends(boyList, WaitingBoys);
        foreach (var person in Couple)
        {
            person.Animation.Play(KissClip);
            person.Animation.animator.Speed = WaitingSpeed;
        }
    }

    /// <summary>A routine that ends with the kiss.</summary>
    public IEnumerator PlayKiss()
    {
        foreach (var person in Couple)
        {
            person.Animation.animator.Speed = 1;
            person.Animation.Play(KissClip);
        }
        if (Girl is not null) yield return new WaitSeconds(Girl.Animation.GetCurAnimationClipLength());
    }

    /// <summary>Husband and wife turn to their guests, and their friends cheer.</summary>
    public void Present()
    {
        Girl?.Animation.Play(AnimationConfig.Get("player01@newlyweds"));
        Boy?.Animation.Play(AnimationConfig.Get("player02@newlyweds"));
        PlayFriends(girlList, CheeringGirls);
        PlayFriends(boyList, CheeringBoys);
    }

    /// <summary>Nobody is where the neighbour is in a clip.</summary>
    private static void PlayFriends(List<LumoRoleEntity> friends, string?[] clips)
    {
        for (var i = 0; i < friends.Count; i++)
        {
            var clip = clips[i % clips.Length] is { } name ? AnimationConfig.Get(name).Clone() : new QVAnimationData(KissClip);
            if (clip.AssetsPath.Length > 0) clip.normalizedTime = 0.4f + i * 0.3f;
            friends[i].Animation.Play(clip);
        }
    }

    /// <summary>Everybody waits for the dance. Friends stand alone: they would hold a partner's hand that isn't there.</summary>
    public void Rest()
    {
        LoadRoleAnimator();
        LoadDancerAnimator();
        Stop();
        PlayFriends(girlList, RestingFriends);
        PlayFriends(boyList, RestingFriends);
    }
}
