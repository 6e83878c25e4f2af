using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes the photographs that the player didn't take, and the couple's portraits, behind a curtain.</summary>
public sealed class WeddingScreenShoot : GameView
{
    /// <summary>Width to height of a portrait, and how far the background is cut away behind it.</summary>
    private const float PortraitShape = 190 / 231f, PortraitDepth = 2;

    /// <summary>Around the couple from near, see <see cref="PhotoFrame.Frame"/>.</summary>
    private const float PortraitAir = 0.075f;

    /// <summary>Of the usual lens: a portrait is a face.</summary>
    private const float PortraitLens = 0.84f;

    /// <summary>Narrower photographs have no room for many people.</summary>
    private const float GroupShape = 1.25f;

    /// <summary>Width to height: beside the two stand the posts of an arch.</summary>
    private const float WidestKiss = 1.3f;

    /// <summary>Of a photograph's height, see <see cref="TakeKiss"/>.</summary>
    private const float Strip = 0.7f;

    /// <summary>So many moments are tried for a photograph, unless an earlier one is as good as this.</summary>
    private const int Moments = 40;
    private const float GoodRate = 0.85f;

    /// <summary>Of two who look at each other, see <see cref="FaceView.Rate"/>.</summary>
    private const float HalfSeen = 0.3f;

    /// <summary>Of a face that is turned farther away, only a sliver of an eye is left.</summary>
    private const float LeastSeen = 0.25f;

    /// <summary>What it costs a moment that people would be small, and that an earlier photograph looks the same.</summary>
    private const float Smallness = 0.8f, Sameness = 0.9f;

    /// <summary>The same of a move that is in an earlier photograph: each has its own pose.</summary>
    private const float SameMove = 0.4f;

    /// <summary>In metres: so far from where it was in an earlier photograph, a hand makes another picture.</summary>
    private const float OtherHand = 0.8f;

    /// <summary>Of a hand that is up and far out, what it costs a moment: sticky tape lies over photographs' corners. In metres from between the faces.</summary>
    private const float InCorner = 0.35f, OverFace = 0.1f, OutsideFaces = 0.5f;

    private static readonly Color Paper = Color.Hex("#FED9DF");

    [Setting] public WeddingCameraControl m_CameraControl = null!;
    [Setting] public WeddingRoleControl m_RoleControl = null!;
    [Setting] public WeddingVenue venue = null!;

    /// <summary>The camera that is copied for the photographs.</summary>
    [Setting] public Camera m_Camera = null!;

    /// <summary>Where the portraits are taken from; whoever is taken stands on <see cref="portraitPlace"/>.</summary>
    [Setting] public SceneObject m_CameraPosGirl = null!;
    [Setting] public SceneObject m_CameraPosBoy = null!;
    [Setting] public SceneObject portraitPlace = null!;

    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;

    /// <summary>Of the card's places.</summary>
    private readonly List<Vector2> _places = [];

    /// <summary>Of each photograph of the couple, see <see cref="FaceView.SeeHands"/>.</summary>
    private readonly List<List<Vector2>> _hands = [];

    /// <summary>Names of those in photographs.</summary>
    private readonly HashSet<string> _moves = [];

    private Vector2 m_ShootSize = new(4, 3);
    private int m_ShootCount;

    private float Shape => m_ShootSize.X / m_ShootSize.Y;

    private SharedPart Shared => SharedPart.Of(Shape, _places);

    private Camera m_CameraShot = null!;
    private WeddingShootSaveData m_SaveData = new();

    /// <summary>What the day is remembered by, until it lies beside the card.</summary>
    public Texture? Kiss { get; set; }

    /// <summary>The portraits. At the wedding's end the result takes them over.</summary>
    public Texture? m_GirlTexture { get; private set; }

    public Texture? m_BoyTexture { get; private set; }

    /// <param name="width">With the height, the photographs' proportions.</param>
    /// <param name="count">How many to take.</param>
    public void SetShootSize(float width, float height, int count) => (m_ShootSize, m_ShootCount) = (new Vector2(width, height), count);

    /// <summary>Photographs show faces in each of its places.</summary>
    public void FitInto(CardMakerItem card) => _places.AddRange(card.SizeList);

    /// <summary>While the two still stand before the altar. Where flat places show only a strip of a high photograph, it is a wide one: heads are large in all.</summary>
    public void TakeKiss(CardMakerItem card)
    {
        var shape = Math.Min(WidestKiss, card.GetMaxSize.X / card.GetMaxSize.Y);
        var seen = SharedPart.Of(shape, card.SizeList);
        if (seen.High - seen.Low < Strip)
        {
            shape = Math.Min(WidestKiss, card.SizeList.Max(static place => place.X / place.Y));
            seen = SharedPart.Of(shape, card.SizeList);
        }
        Kiss = m_RoleControl.TakeKiss(new Vector2(shape, 1), seen);
    }

    /// <summary>A routine. The couple has left the stage at its end.</summary>
    /// <param name="cardIndex">Of the thank-you card.</param>
    public IEnumerator Play(int cardIndex)
    {
        m_SaveData = new WeddingShootSaveData { cardIndex = Math.Max(1, cardIndex), time = DateTime.Now };
        yield return EndOfFrame.Wait;
        m_CameraShot = FaceView.AddCamera(Object, m_Camera);
        yield return TakePhoto();
        m_SceneData.shootData = m_SaveData;
        yield return TakeHeadShoot();
        m_CameraControl.MoveDefault();
        SceneObject.Destroy(m_CameraShot.Object);
    }

    /// <summary>
    /// First what no card should lack: the kiss, also when the player has taken all others, the couple from near, and a friend who is funny.
    /// Later the two cheek to cheek, one of them alone, the dog, and more funny friends. All others show the dance as it was, now from afar with friends and now
    /// from near, and nobody who hasn't danced.
    /// </summary>
    private IEnumerator TakePhoto()
    {
        if (m_SceneData.danceStepList.Count == 0) yield break;
        m_CameraControl.Stop();
        var ways = new WeddingCameraConfigData(m_SceneData.stepType, 0);
        // Who dances hand in hand faces the guests in one pose only.
        var isForPairs = m_SceneData.stepType == WeddingStepType.Classical;
        var taken = 0;
        if (Kiss is not null && m_SceneData.kiss is null)
        {
            m_SceneData.AddShootTexture(m_SceneData.kiss = Kiss);
            Kiss = null;
            taken = 1;
        }
        for (var i = taken; i < m_ShootCount; i++)
        {
            if (i == taken)
            {
                var couple = m_RoleControl.PoseCouple();
                var flowers = m_RoleControl.GiveFlowers();
                yield return TakePortrait(couple, FaceView.Half, opensEyes: true);
                SceneObject.Destroy(flowers);
                _hands.Add(m_RoleControl.SeeHands(m_CameraShot));
            }
            else if (i == 2) yield return TakePortrait(m_RoleControl.PoseJokers(1), FaceView.Gesture, opensEyes: false);
            else if (i == 5) yield return TakePortrait(m_RoleControl.PoseEmbrace(), FaceView.Face, opensEyes: false);
            else if (i == 8) yield return TakePortrait(m_RoleControl.PoseOne(), FaceView.Face, opensEyes: true);
            else if (i == 7) yield return TakePortrait(m_RoleControl.PoseJokers(Shape > GroupShape ? 2 : 1), FaceView.Gesture, opensEyes: false);
            else if (i == 6 && venue.PoseDog(m_RoleControl.m_MainPalace[0].Transform.Position, m_CameraShot, Shared)) yield return TakeDog();
            else yield return TakeDance(ways, isNear: i % 2 == 0, withFriends: (m_RoleControl.DancesWithFriends && i % 2 != 0) || (i == 3 && Shape > GroupShape), enough: i == 6 || (i == 4 && isForPairs) ? HalfSeen : 1);
        }
        m_CameraControl.Stop();
        m_RoleControl.TakePlaces();
        m_CameraShot.FieldOfView = m_Camera.FieldOfView;
    }

    /// <param name="opensEyes">Unless a wink belongs to it.</param>
    private IEnumerator TakePortrait(List<LumoRoleEntity> people, string[] bones, bool opensEyes)
    {
        yield return EndOfFrame.Wait;
        FaceView.StandBefore(m_CameraShot, m_RoleControl.m_MainPalace[0].Transform, people);
        PhotoFrame.Frame(m_CameraShot, Shared, people, people, bones, PortraitAir);
        if (opensEyes) m_RoleControl.OpenEyes();
        Shoot();
        yield return EndOfFrame.Wait;
    }

    /// <summary>Alone, and never dealt to a card by chance: only a player who likes it lays it there.</summary>
    private IEnumerator TakeDog()
    {
        m_RoleControl.HideEverybody();
        yield return EndOfFrame.Wait;
        Shoot();
        m_SceneData.turnedAway.Add(m_SceneData.textureList![^1]);
        venue.HideGuests();
        yield return EndOfFrame.Wait;
    }

    private IEnumerator TakeDance(WeddingCameraConfigData ways, bool isNear, bool withFriends, float enough)
    {
        m_RoleControl.TakePlaces();
        if (isNear) m_RoleControl.LeaveAlone(isBride: _moves.Count % 2 != 0);
        if (isNear && m_RoleControl.DancesWithFriends) m_RoleControl.HideRole();
        var way = ways.RandomIndex;
        m_CameraControl.Sample(ways.GetAnimationName(way), ways.GetRandomTime(way), m_CameraShot);
        PoseForPhoto(m_SceneData.danceStepList, enough);
        yield return EndOfFrame.Wait;
        m_CameraControl.CameraAnimation?.UpdatePosition();
        m_RoleControl.BringTogether(withFriends);
        m_RoleControl.LookForFaces(m_CameraShot, Shape);
        m_RoleControl.FrameDance(m_CameraShot, m_ShootSize, Shared, isNear ? FaceView.Half : FaceView.Dancing, withFriends);
        Shoot();
        m_RoleControl.TakeInEverybody();
        yield return EndOfFrame.Wait;
    }

    private void Shoot() => m_SceneData.AddShootTexture(CardMakerShoot.GetScreenShotBySize(m_CameraShot, m_ShootSize));

    /// <summary>Of some moments the one that shows the faces best, and large: nobody wants a photograph of backs and elbows.</summary>
    /// <param name="enough">Faces that are seen better count no more than that, see <see cref="FaceView.Rate"/>.</param>
    private void PoseForPhoto(List<ContestStepData> moves, float enough)
    {
        var from = m_CameraShot.Transform.Position;
        var best = (Rate: float.MinValue, Move: moves[0], Moment: 0f);
        for (var tries = 0; tries < Moments && best.Rate < Math.Min(GoodRate, enough); tries++)
        {
            var (move, moment) = (Chance.One(moves), Chance.Between(0.2f, 0.8f));
            m_CameraShot.Transform.Position = from;
            m_RoleControl.Sample(move, moment);
            var faces = m_RoleControl.LookForFaces(m_CameraShot, Shape);
            if (faces < LeastSeen) faces -= 1;
            var rate = Math.Min(enough, faces) - (1 - m_RoleControl.FillPhoto(Shared.Width)) * Smallness - LikeEarlier() * Sameness;
            if (_moves.Contains(move.GetGirlAnimationName())) rate -= SameMove;
            if (m_RoleControl.SeeHands(m_CameraShot).Exists(static hand => hand.Y > OverFace && MathF.Abs(hand.X) > OutsideFaces)) rate -= InCorner;
            if (rate > best.Rate) best = (rate, move, moment);
        }
        m_CameraShot.Transform.Position = from;
        m_RoleControl.Sample(best.Move, best.Moment);
        m_RoleControl.LookForFaces(m_CameraShot, Shape);
        _hands.Add(m_RoleControl.SeeHands(m_CameraShot));
        _moves.Add(best.Move.GetGirlAnimationName());
    }

    /// <returns>1 for a moment that is in a photograph already, 0 for one that is like none.</returns>
    private float LikeEarlier()
    {
        var hands = m_RoleControl.SeeHands(m_CameraShot);
        return _hands.Select(earlier => 1 - earlier.Zip(hands, Vector2.Distance).DefaultIfEmpty().Max() / OtherHand).DefaultIfEmpty().Max(static like => Math.Max(0, like));
    }

    private IEnumerator TakeHeadShoot()
    {
        (m_CameraShot.FarPlane, m_CameraShot.Clear, m_CameraShot.Background) = (PortraitDepth, ClearMode.Color, Paper);
        m_CameraShot.FieldOfView = m_Camera.FieldOfView * PortraitLens;
        m_RoleControl.Boy?.Object.SetActive(false);
        yield return TakeHead(m_RoleControl.Girl, "player01@picture", m_CameraPosGirl, picture => m_GirlTexture = picture);
        yield return TakeHead(m_RoleControl.Boy, "player02@picture", m_CameraPosBoy, picture => m_BoyTexture = picture);
    }

    private IEnumerator TakeHead(LumoRoleEntity? person, string pose, SceneObject from, Action<Texture> keep)
    {
        if (person is null) yield break;
        m_RoleControl.SetRolePlace(person, portraitPlace);
        WeddingRoleControl.Pose([person], AnimationConfig.Get(pose), 0);
        yield return EndOfFrame.Wait;
        (m_CameraShot.Transform.Position, m_CameraShot.Transform.Rotation) = (from.Transform.Position, from.Transform.Rotation);
        m_RoleControl.TakeInOnly(person);
        keep(GetScreenShotByWidthScale(m_CameraShot, PortraitShape, 1));
        m_RoleControl.TakeInEverybody();
        yield return EndOfFrame.Wait;
        person.Object.SetActive(false);
    }

    /// <summary>The middle of the picture, as high as the screen; in wide proportions as wide as the screen. The caller owns the result.</summary>
    /// <param name="widthScale">Width to height.</param>
    /// <param name="shootScale">Below 1 for a smaller picture.</param>
    public static Texture GetScreenShotByWidthScale(Camera camera, float widthScale, float shootScale)
    {
        const float widest = 4f / 3;
        var screen = new Vector2(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height);
        var size = widthScale > widest ? screen with { Y = screen.Y * widest / widthScale } : screen with { X = screen.Y * widthScale };
        Log.Debug($"[*********]screen height = {size.Y}");
        var (corner, part) = ((screen - size) / 2 * shootScale, size * shootScale);
        return Flash.On(() => QVShot.GetScreenShotOfPart(screen * shootScale, new Vector4(corner, part.X, part.Y), camera));
    }

    /// <summary>Frees portraits that no result has taken over.</summary>
    public void ClearAssets()
    {
        m_GirlTexture?.Release();
        m_BoyTexture?.Release();
        (m_GirlTexture, m_BoyTexture) = (null, null);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Kiss?.Release();
    }

    /// <summary>Only the name is kept.</summary>
    public void SaveAndDetroyTexture(string fileName, Texture texture)
    {
        m_SaveData.AddShootPath(fileName);
        texture.Release();
    }
}
