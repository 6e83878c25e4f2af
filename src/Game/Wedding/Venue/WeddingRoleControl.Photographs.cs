using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How everybody poses for the photographs of the dance.</summary>
public sealed partial class WeddingRoleControl
{
    /// <summary>In which bride and groom stand hand in hand, and in which friends are funny: the clips "couple_01" and "funny_01", and on.</summary>
    private const int Manners = 4, Jokes = 4;

    /// <summary>When they hold each other, as a share of the clip.</summary>
    private const float Embrace = 0.7f;

    /// <summary>Of a photograph's height, see <see cref="FaceView.Fill"/>.</summary>
    private const float LeastFill = 0.6f;

    /// <summary>Around those who dance, see <see cref="PhotoFrame.Frame"/>.</summary>
    private const float LeastAir = 0.04f, MostAir = 0.15f;

    /// <summary>Between two who are funny, before they come together.</summary>
    private const float JokersRoom = 2;

    /// <summary>The last ones that were photographed, from 1.</summary>
    private int _manner, _joke;

    private readonly HashSet<LumoRoleEntity> _jokers = [];

    private LumoRoleEntity? _one;

    /// <summary>Those of the couple who are on the stage.</summary>
    private List<LumoRoleEntity> Stars => [.. new[] { Girl, Boy }.OfType<LumoRoleEntity>().Where(static p => p.Object.ActiveInHierarchy)];

    /// <summary>Whoever has danced: bride and groom hand in hand, with nobody beside them.</summary>
    public List<LumoRoleEntity> PoseCouple()
    {
        HideRole();
        SetRolePlace(Girl, m_MainPalace[0]);
        SetRolePlace(Boy, m_MainPalace[0]);
        _manner = Another(_manner, Manners);
        Pose([Girl], AnimationConfig.Get($"player01@couple_0{_manner}"), 0.6f);
        Pose([Boy], AnimationConfig.Get($"player02@couple_0{_manner}"), 0.6f);
        return Stars;
    }

    /// <summary>The bride's bouquet, where her hand is now: without it her fist would hang before her skirt.</summary>
    public SceneObject GiveFlowers()
    {
        var place = new SceneObject("Flowers in her hand", Object);
        if (Girl?.Body.GetBone(LumoRoleBoneID.Hand_Right) is { } hand)
        {
            (place.Transform.Position, place.Transform.Rotation, place.Transform.LocalScale) = (hand.Position, hand.Rotation, hand.WorldScale);
            BouquetGrip.Take(LoadFlower(place).Transform);
        }
        return place;
    }

    /// <summary>Cheek to cheek, as at the end of a slow dance.</summary>
    public List<LumoRoleEntity> PoseEmbrace()
    {
        var couple = PoseCouple();
        Pose([Girl], AnimationConfig.Get("player01@dance_c_end"), Embrace);
        Pose([Boy], AnimationConfig.Get("player02@dance_c_end"), Embrace);
        return couple;
    }

    /// <summary>Of two who dance side by side, each at arm's length, only one is on the floor, and so large in a photograph. Pairs stay together.</summary>
    public void LeaveAlone(bool isBride)
    {
        if (IsRow && Stars.Count == 2) (isBride ? Boy : Girl)?.Object.SetActive(false);
    }

    /// <summary>Bride or groom, and next time the other one if there are two.</summary>
    public List<LumoRoleEntity> PoseOne()
    {
        var couple = PoseCouple();
        var others = couple.FindAll(p => p != _one);
        var one = _one = Chance.One(others.Count > 0 ? others : couple);
        couple.ForEach(p => p.Object.SetActive(p == one));
        Pose([one], AnimationConfig.Get(one == Girl ? "player01@portrait" : "player02@portrait"), 0);
        return [one];
    }

    /// <summary>Friends have the stage, one or two of them, and make use of it. Next time it's others, with other jokes.</summary>
    public List<LumoRoleEntity> PoseJokers(int count)
    {
        HideRole();
        Girl?.Object.SetActive(false);
        Boy?.Object.SetActive(false);
        List<LumoRoleEntity> jokers = [];
        for (var i = 0; i < count; i++)
        {
            var joker = Chance.One([.. girlList.Concat(boyList).Except(_jokers)]);
            _jokers.Add(joker);
            jokers.Add(joker);
            SetRolePlace(joker, m_MainPalace[0]);
            joker.Transform.Position += new Vector3(i * JokersRoom, 0, 0);
            _joke = Another(_joke, Jokes);
            Pose([joker], AnimationConfig.Get($"guest@funny_0{_joke}"), 0.5f);
        }
        FaceView.BringTogether(jokers);
        return jokers;
    }

    private static int Another(int last, int count) => last == 0 ? Chance.Next(1, count + 1) : last % count + 1;

    /// <summary>Only one of the couple dances, with friends: without them somebody would reach into the air.</summary>
    public bool DancesWithFriends => m_StepType == WeddingStepType.Modern && m_DancerIndex is >= 2 and <= 5;

    /// <summary>Poses everybody at a moment of a move, without playing it.</summary>
    /// <param name="normalizedTime">0 to 1.</param>
    public void Sample(ContestStepData step, float normalizedTime)
    {
        Pose(girlList.Append(Girl), AnimationConfigMap.GetQVAnimationData(step.GetGirlAnimationName()), normalizedTime);
        Pose(boyList.Append(Boy), AnimationConfigMap.GetQVAnimationData(step.GetBoyAnimationName()), normalizedTime);
    }

    /// <summary>For a photograph, whatever the clip does; they go on blinking after it.</summary>
    public void OpenEyes()
    {
        foreach (var person in Everybody) person.Get<Eyelids>()?.Open();
    }

    private List<LumoRoleEntity> OnStage => [.. Everybody.Where(static p => p.Object.ActiveInHierarchy)];

    /// <inheritdoc cref="FaceView.Rate"/>
    public float RateFaces(Camera camera) => FaceView.Rate(camera, OnStage, Stars);

    /// <inheritdoc cref="FaceView.LookForFaces"/>
    public float LookForFaces(Camera camera, float shape) => FaceView.LookForFaces(camera, Front, shape, OnStage, Stars, lanterns);

    /// <summary>From the stage to the guests.</summary>
    private Vector3 Front => Vector3.Transform(Vector3.UnitZ, m_MainPalace[0].Transform.Rotation);

    /// <inheritdoc cref="FaceView.SeeHands"/>
    public List<Vector2> SeeHands(Camera camera) => FaceView.SeeHands(camera, Stars);

    /// <inheritdoc cref="FaceView.Fill"/>
    public float FillPhoto(float shape) => FaceView.Fill(Stars, shape);

    /// <inheritdoc cref="FaceView.BringTogether"/>
    public void BringTogether(bool withFriends) => FaceView.BringTogether(withFriends ? OnStage : Stars);

    /// <inheritdoc cref="FaceView.LeaveOutHalves"/>
    public void LeaveOutHalves(Camera camera, Vector2 size) => FaceView.LeaveOutHalves(camera, size, Everybody.Except(Stars));

    /// <inheritdoc cref="FaceView.LeaveOutHidden"/>
    public void LeaveOutHidden(Camera camera) => FaceView.LeaveOutHidden(camera, OnStage, OnStage.Except(Stars));

    /// <summary>All that a photograph of the dance needs at a good moment; <see cref="TakeInEverybody"/> follows it.</summary>
    /// <param name="camera">Stands on the side from which they are to be seen.</param>
    /// <param name="size">Of the photograph; only its proportions count.</param>
    /// <param name="withFriends">As many as each place shows without cutting through a face; otherwise only those of the couple who dance.</param>
    public void FrameDance(Camera camera, Vector2 size, SharedPart seen, string[] bones, bool withFriends) =>
        FrameDance(camera, size, seen, bones, withFriends ? WhoFits(seen) : Stars);

    /// <summary>Everybody on the floor; where they would be tiny, those in the middle, and the others leave. Pairs would come apart.</summary>
    private List<LumoRoleEntity> WhoFits(SharedPart seen)
    {
        var (stars, everybody) = (Stars, OnStage);
        if (stars.Count == 0 || FaceView.Fill(everybody, seen.Width) >= LeastFill) return everybody;
        var people = m_StepType == WeddingStepType.Classical
            ? stars
            : everybody.OrderByDescending(stars.Contains).ThenBy(p => Vector3.Distance(stars[0].Transform.Position, p.Transform.Position)).ToList();
        while (people.Count > stars.Count && FaceView.Fill(people, seen.Width) < LeastFill) people.RemoveAt(people.Count - 1);
        foreach (var friend in everybody.Except(people)) friend.Object.SetActive(false);
        return people;
    }

    private void FrameDance(Camera camera, Vector2 size, SharedPart seen, string[] bones, List<LumoRoleEntity> people)
    {
        PhotoFrame.Frame(camera, seen, people, Stars, bones, Chance.Between(LeastAir, MostAir));
        LeaveOutHalves(camera, size);
        LeaveOutHidden(camera);
        LeaveOutLonely();
        OpenEyes();
        foreach (var person in OnStage) person.Object.GetOrAdd<Gaze>().TurnInto(camera.Transform.Position);
    }

    /// <summary>Nobody waltzes with the air: who dances in a pair is in the picture with the partner, or neither is.</summary>
    private void LeaveOutLonely()
    {
        if (m_StepType != WeddingStepType.Classical) return;
        foreach (var (her, him) in m_GirlPlayList.Zip(m_BoyPlayList))
        {
            if (FaceView.IsSeen(her) && FaceView.IsSeen(him)) continue;
            FaceView.SetSeen(her, false);
            FaceView.SetSeen(him, false);
        }
    }

    /// <summary>A photograph in the middle of the dance, which goes on as if nothing had happened.</summary>
    /// <param name="camera">Stands where the player looks from.</param>
    /// <param name="size">Of the photograph.</param>
    /// <param name="seen">What the card's places show of it.</param>
    /// <param name="isNear">Otherwise bride or groom isn't alone in it when friends dance along.</param>
    /// <returns>The photograph, and how well faces are to be seen in it, see <see cref="FaceView.Rate"/>.</returns>
    public (Texture Picture, float Rate) TakeDance(Camera camera, Vector2 size, SharedPart seen, bool isNear)
    {
        var (everybody, shape) = (OnStage, seen.Photograph);
        var places = everybody.ConvertAll(static person => (person.Transform, person.Transform.Position));
        try
        {
            BringTogether(withFriends: true);
            var people = isNear ? Stars : WhoFills(shape);
            FaceView.LookForFaces(camera, Front, shape, everybody, people, lanterns);
            FrameDance(camera, size, seen, isNear ? FaceView.Half : FaceView.Dancing, people);
            return (CardMakerShoot.GetScreenShotBySize(camera, size), FaceView.Rate(camera, everybody, people));
        }
        finally
        {
            TakeInEverybody();
            foreach (var (person, place) in places) person.Position = place;
        }
    }

    /// <summary>The couple, or the one of them who dances, with as many friends from nearby as leave everybody large.</summary>
    private List<LumoRoleEntity> WhoFills(float shape)
    {
        if (Stars is not [var star]) return Stars;
        var people = OnStage.OrderBy(p => Vector3.Distance(star.Transform.Position, p.Transform.Position)).ToList();
        while (people.Count > 1 && FaceView.Fill(people, shape) < LeastFill) people.RemoveAt(people.Count - 1);
        return people;
    }

    /// <summary>A friend's hand beside a portrait would belong to nobody; <see cref="TakeInEverybody"/> follows it.</summary>
    public void TakeInOnly(LumoRoleEntity one)
    {
        foreach (var person in Everybody) FaceView.SetSeen(person, person == one);
    }

    /// <summary>For the next photograph.</summary>
    public void TakeInEverybody()
    {
        foreach (var person in Everybody)
        {
            FaceView.SetSeen(person, true);
            person.Get<Gaze>()?.LookBack();
        }
    }

    /// <inheritdoc cref="PhotoFrame.Frame"/>
    public void FrameFaces(Camera camera, SharedPart seen, string[] bones, float air) => PhotoFrame.Frame(camera, seen, Stars, Stars, bones, air);
}
