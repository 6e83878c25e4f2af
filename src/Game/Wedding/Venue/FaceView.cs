using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A photographer's eye: looks for faces from the front with nothing before them, and frames them well.</summary>
public static class FaceView
{
    /// <summary>Of whatever stands there, but on no photograph.</summary>
    public const int HiddenLayer = 8;

    /// <summary>In metres, as a head sees it: its middle, and how far it reaches.</summary>
    private static readonly Vector3 Middle = new(0, 0.14f, 0.04f);
    internal const float HeadSize = 0.17f;
    private const float ArmSize = 0.05f, FaceSize = 0.09f, TrunkSize = 0.16f;

    /// <summary>How a photographer goes around people, in radians: so far at a time, so often to each side, and at most so far from the front.</summary>
    private const float StepAside = 0.2f, FarthestAside = 1;
    private const int Steps = 6;

    /// <summary>From which rate on no better place is looked for, what it is worth that people fill a photograph, and what each radian and a lantern on a head cost.</summary>
    private const float SeenWell = 0.75f, WorthOfSize = 0.8f, CostAside = 0.15f, Hat = 0.35f;

    /// <summary>Between the arms of two who are side by side, and between their heads.</summary>
    private const float LeastGap = 0.08f, SkirtRoom = 0.74f;

    /// <summary>From a face to a photographer who takes a portrait.</summary>
    private static readonly Vector3 PortraitWay = new(0.3f, 0.06f, 2.8f);

    internal static readonly string[] Arms = ["Hand_Left", "Hand_Right", "Forearm_Left", "Forearm_Right"];

    private static readonly string[] Trunk = ["Arm_Left", "Arm_Right", "Spine", "Body"];

    internal static readonly string[] OnlyHead = ["Head"], Hands = ["Hand_Left", "Hand_Right"];

    /// <summary>From a head's bone up.</summary>
    internal const float Hair = 0.34f;

    /// <summary>What is to be seen of a person who dances: from hands, elbows and hair to the knees.</summary>
    public static readonly string[] Dancing = ["Head", .. Arms, "Shin_Left", "Shin_Right"];

    /// <summary>The same of one who dances on the spot, of a face that does something with its hands, and of a face alone.</summary>
    public static readonly string[] Half = ["Head", .. Arms, "Spine"], Gesture = ["Head", "Hand_Left", "Hand_Right"], Face = ["Head", "Arm_Left", "Arm_Right"];

    /// <summary>Of two who kiss: a hand that nobody sees may lie lower.</summary>
    public static readonly string[] Kiss = ["Head", "Forearm_Left", "Forearm_Right"];

    /// <summary>It draws only when it is asked to.</summary>
    /// <param name="like">Gives it lens and depth.</param>
    public static Camera AddCamera(SceneObject parent, Camera like) => new SceneObject("Photo camera", parent).Add<Camera>(c =>
    {
        (c.Enabled, c.Layers, c.Background) = (false, ~(1 << HiddenLayer), like.Background);
        (c.FieldOfView, c.NearPlane, c.FarPlane) = (like.FieldOfView, like.NearPlane, like.FarPlane);
    });

    /// <param name="camera">Takes it.</param>
    /// <param name="people">Everybody who may stand before somebody else.</param>
    /// <param name="stars">Whose faces count.</param>
    /// <returns>1 at best; below 0 a face is hidden or turned away.</returns>
    public static float Rate(Camera camera, List<LumoRoleEntity> people, List<LumoRoleEntity> stars)
    {
        var rate = 1f;
        foreach (var star in stars)
        {
            if (star.Body.GetBone(LumoRoleBoneID.Head) is not { } head) continue;
            var face = head.ToWorld(Middle);
            var way = camera.Transform.Position - face;
            rate = Math.Min(rate, Vector3.Dot(Vector3.Normalize(way), Vector3.Transform(Vector3.UnitZ, head.Rotation)));
            if (people.Exists(p => Hides(p, p == star, face, way))) rate -= 1;
        }
        return rate;
    }

    /// <summary>How much of a photograph's height dancers fill, from their knees up: with arms spread wide they are small in a narrow one.</summary>
    /// <param name="shape">Of the photograph, its width to its height.</param>
    /// <param name="turn">Of who looks at them; none for who looks from the guests.</param>
    /// <returns>1 at most.</returns>
    public static float Fill(List<LumoRoleEntity> stars, float shape, Quaternion? turn = null)
    {
        var (low, high) = BoxOf(stars, Dancing, 0.12f, 0.12f, turn);
        return Math.Min(1, (high.Y - low.Y) * shape / (high.X - low.X));
    }

    /// <summary>Who doesn't dance hand in hand comes closer, as far as arms and skirts allow: photographs show everybody larger.</summary>
    public static void BringTogether(List<LumoRoleEntity> people)
    {
        var boxes = people.ConvertAll(static p => (Person: p, Box: BoxOf([p], Dancing, 0, 0), Face: BoxOf([p], OnlyHead, 0, 0).Low.X));
        boxes.Sort(static (a, b) => a.Face.CompareTo(b.Face));
        var steps = new float[boxes.Count];
        for (var i = 1; i < boxes.Count; i++)
        {
            var (left, right) = (boxes[i - 1], boxes[i]);
            steps[i] = steps[i - 1] + Math.Max(0, Math.Min(right.Box.Low.X - left.Box.High.X - LeastGap, right.Face - left.Face - SkirtRoom));
        }
        for (var i = 0; i < boxes.Count; i++) boxes[i].Person.Transform.Position += new Vector3(steps[^1] / 2 - steps[i], 0, 0);
    }

    /// <summary>Brings the camera before them, to the height of their eyes.</summary>
    /// <param name="place">Where they stand, facing the guests.</param>
    public static void StandBefore(Camera camera, Transform place, List<LumoRoleEntity> stars)
    {
        var heads = stars.Select(static s => s.Body.GetBone(LumoRoleBoneID.Head)).OfType<Transform>().Select(static head => head.ToWorld(Middle)).ToList();
        if (heads.Count == 0) return;
        var middle = heads.Aggregate(static (a, b) => a + b) / heads.Count;
        camera.Transform.LookFrom(middle + Vector3.Transform(PortraitWay, place.Rotation), middle);
    }

    /// <summary>Goes around them, no farther than it takes to see their faces, and large.</summary>
    /// <param name="front">From the stage to the guests.</param>
    /// <param name="shape">Of the photograph, its width to its height.</param>
    /// <param name="people">Everybody who may stand before somebody else.</param>
    /// <param name="stars">Whose faces count.</param>
    /// <param name="lanterns">None should sit on a head like a hat.</param>
    /// <returns>What <see cref="Rate"/> gives there.</returns>
    public static float LookForFaces(Camera camera, Vector3 front, float shape, List<LumoRoleEntity> people, List<LumoRoleEntity> stars, List<SceneObject> lanterns)
    {
        if (stars.Count == 0) return 0;
        var middle = MiddleOf(stars);
        var way = camera.Transform.Position - middle;
        var aside = AngleOf(way) - AngleOf(front);
        var best = (Worth: float.MinValue, Rate: 0f, Place: camera.Transform.Position);
        for (var step = -Steps; step <= Steps; step++)
        {
            var angle = step * StepAside;
            if (step != 0 && MathF.Abs(MathF.IEEERemainder(aside + angle, MathF.Tau)) > FarthestAside) continue;
            camera.Transform.Position = middle + Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle));
            var size = Fill(stars, shape, TurnTo(camera, middle));
            var rate = Rate(camera, people, stars);
            var worth = Math.Min(rate, SeenWell) + size * WorthOfSize - MathF.Abs(angle) * CostAside;
            if (lanterns.Exists(lantern => Silhouette.Meets(camera, stars, lantern.Transform.Position))) worth -= Hat;
            if (worth > best.Worth) best = (worth, rate, camera.Transform.Position);
        }
        camera.Transform.Position = best.Place;
        return best.Rate;
    }

    private static float AngleOf(Vector3 way) => MathF.Atan2(way.X, way.Z);

    /// <summary>Upright, of a camera that looks there.</summary>
    internal static Quaternion TurnTo(Camera camera, Vector3 middle) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, AngleOf(camera.Transform.Position - middle));

    /// <summary>Whoever would be cut off at an edge of the photograph is not in it.</summary>
    /// <param name="size">Of the photograph; only its proportions count.</param>
    public static void LeaveOutHalves(Camera camera, Vector2 size, IEnumerable<LumoRoleEntity> people)
    {
        var (screen, part) = CardMakerShoot.GetPart(new Vector2(camera.Aspect, 1) * 1000, size, 1000);
        foreach (var person in people)
        {
            var isCut = person.Body.GetBone(LumoRoleBoneID.Head)?.ToWorld(Middle) is { } face && IsOut(face, HeadSize)
                || Array.Exists(Dancing, name => person.Dress.GetBone(name) is { } bone && IsOut(bone.Position, ArmSize));
            SetSeen(person, !isCut);
        }

        bool IsOut(Vector3 place, float reach) =>
            Array.Exists([-reach, reach], side => MathF.Abs(camera.WorldToViewport(place + new Vector3(side, 0, 0)).X - 0.5f) * screen.X > part.Z / 2);
    }

    /// <summary>Nobody stands behind somebody else, with only arms and legs to be seen.</summary>
    /// <param name="people">Whoever may stand before them.</param>
    /// <param name="friends">Who are left out then.</param>
    public static void LeaveOutHidden(Camera camera, List<LumoRoleEntity> people, IEnumerable<LumoRoleEntity> friends)
    {
        foreach (var friend in friends)
        {
            if (friend.Body.GetBone(LumoRoleBoneID.Head)?.ToWorld(Middle) is not { } face) continue;
            var way = camera.Transform.Position - face;
            if (people.Exists(p => p != friend && (Hides(p, false, face, way) || HasBefore(p, Trunk, TrunkSize, face, way)))) SetSeen(friend, false);
        }
    }

    /// <param name="isSeen">On photographs; the player sees everybody.</param>
    public static void SetSeen(LumoRoleEntity person, bool isSeen)
    {
        foreach (var part in person.Object.GetAllInChildren<Renderer>(includeInactive: true)) part.Object.Layer = isSeen ? 0 : HiddenLayer;
    }

    /// <inheritdoc cref="SetSeen"/>
    public static bool IsSeen(LumoRoleEntity person) => person.Object.GetInChildren<Renderer>() is { } part && part.Object.Layer != HiddenLayer;

    /// <summary>Where their hands are to be seen beside their faces, in metres: by them photographs of a dance look alike or not.</summary>
    public static List<Vector2> SeeHands(Camera camera, List<LumoRoleEntity> people)
    {
        var middle = MiddleOf(people);
        var back = Quaternion.Conjugate(TurnTo(camera, middle));
        return [.. people.SelectMany(static p => Hands.Select(p.Dress.GetBone)).OfType<Transform>()
            .Select(hand => Vector3.Transform(hand.Position - middle, back)).Select(static seen => new Vector2(seen.X, seen.Y))];
    }

    internal static Vector3 MiddleOf(List<LumoRoleEntity> people)
    {
        var (low, high) = BoxOf(people, OnlyHead, 0, 0);
        return (low + high) / 2;
    }

    /// <param name="turn">Of the box; none for one that stands like the stage.</param>
    internal static (Vector3 Low, Vector3 High) BoxOf(List<LumoRoleEntity> people, string[] bones, float side, float below, Quaternion? turn = null)
    {
        var back = Quaternion.Conjugate(turn ?? Quaternion.Identity);
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var bone in people.SelectMany(p => bones.Select(p.Dress.GetBone)).OfType<Transform>())
        {
            var place = Vector3.Transform(bone.Position, back);
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        return (low - new Vector3(side, below, 0), high + new Vector3(side, Hair, 0));
    }

    private static bool Hides(LumoRoleEntity person, bool isOwn, Vector3 face, Vector3 way) =>
        !isOwn && person.Body.GetBone(LumoRoleBoneID.Head) is { } head && IsBefore(head.ToWorld(Middle), HeadSize, face, way)
        || HasBefore(person, Arms, ArmSize, face, way);

    private static bool HasBefore(LumoRoleEntity person, string[] bones, float size, Vector3 face, Vector3 way) =>
        Array.Exists(bones, name => person.Dress.GetBone(name) is { } bone && IsBefore(bone.Position, size, face, way));

    /// <summary>It lies between the face and the camera.</summary>
    private static bool IsBefore(Vector3 thing, float size, Vector3 face, Vector3 way)
    {
        var share = Vector3.Dot(thing - face, way) / way.LengthSquared();
        return share is > 0.005f and < 1 && Vector3.Distance(thing, face + way * share) < size + FaceSize;
    }
}
