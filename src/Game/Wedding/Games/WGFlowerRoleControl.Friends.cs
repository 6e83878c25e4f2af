using System.Collections;
using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>While flowers fly to somebody, she steps to the front and her friends gather around her: she is the largest, and no face turns away from us.</summary>
public sealed partial class WGFlowerRoleControl
{
    /// <summary>From her to the next ones on each side, and to those behind them: aside and back. Wide skirts fit between them.</summary>
    private static readonly Vector3[] Around = [default, new(0.72f, 0, -0.62f), new(1.52f, 0, -0.88f), new(2.27f, 0, -0.42f)];

    /// <summary>So far before the middle of the row she stands, and so far before her is who looks at her.</summary>
    private const float Front = 0.15f, Viewer = 2.2f;

    /// <summary>Degrees by which her friends turn from there to her; their heads turn farther.</summary>
    private const float FriendTurn = 7;

    /// <summary>She passes before the others, and they behind her.</summary>
    private static readonly Vector3 Bow = new(0, 0, 0.45f);
    private const double GatherSeconds = 0.7;

    /// <summary>Of her friends, as a share of their height: seen so near and from above, she would be lower than they are.</summary>
    private const float Lower = 0.95f;

    /// <summary>How far the friends reach to both sides of the row's middle, whoever they gather around, and how far before it those at the ends stand.</summary>
    private const float Reaches = 1.64f, Ends = -0.25f;

    /// <summary>For the hand with the flowers: on its side friends stand so much farther away.</summary>
    private const float HandRoom = 0.14f;

    /// <summary>Whoever throws the flowers on has stepped out of the row with them, and so much nearer to its middle that the picture's spaces stay even.</summary>
    private static readonly Vector3 Proud = new(0, 0, 0.75f), Inwards = new(0.93f, 1, 1);

    /// <summary>From here we see the whole row, in metres before it: whoever stands farther back seems nearer to the picture's middle, and stands farther aside for it.</summary>
    private const float RowViewer = 5;

    private readonly Dictionary<LumoRoleEntity, Vector3> _together = [];

    /// <summary>The next ones on both sides of whoever gets the flowers, but for who has thrown them.</summary>
    private List<LumoRoleEntity> _beside = [];

    /// <summary>Of a leap for nothing: when and where the hands are highest.</summary>
    private const double TouchSeconds = 0.48;
    private static readonly Vector3 Fingertips = new(0, 1.98f, 0.12f);

    /// <summary>Of a skirt's wide shadow, which is green on grass, and fainter than that of the soles in it.</summary>
    private static readonly Color Shade = Color.Hex("#2C5A36");
    private const float ShadeStrength = 0.26f, SoleStrength = 0.55f, GownStrength = 0.36f;

    /// <summary>Of a sole's: as wide as this, it is to be seen at the ends of the row, too, where no neighbour's shadow helps.</summary>
    private static readonly Vector3 SoleSize = new(0.36f, 1, 0.4f);

    /// <summary>See <see cref="StandOut"/>.</summary>
    private const string YellowDress = "Bridemaids_dress_002_01";
    private static readonly Color GoldToCoral = new(0.97f, 0.6f, 1.25f);

    /// <summary>So low it lies that it darkens no shoe; the mown stripes are hardly lower.</summary>
    private const float OnGrass = 0.012f;

    /// <summary>We look down on the row a little: right below the shoes no shadow would be seen.</summary>
    private static readonly Vector3 TowardsUs = new(0, 0, 0.055f);

    /// <summary>From the landing until the flowers slip from her hair into her hands, and until she throws them on.</summary>
    private const double SlipSeconds = 1.12, HatSeconds = 3.1;

    /// <summary>What whoever wears the flowers makes of it: she throws up her arms, or poses like a lady in a new hat.</summary>
    private static readonly string[] HatClips = ["flower_hat", "flower_hat_02"];

    /// <summary>So much earlier we step back to see where they fly.</summary>
    private const double BackSeconds = 0.4;

    /// <summary>Share of their reaching for the flowers after which arms are nearly up.</summary>
    private const float ArmsUp = 0.1f;

    /// <summary>In which she is as tall again as before the flowers fell on her.</summary>
    private const double SquashSeconds = 1.2;

    /// <summary>How much farther than usual heads turn after flying flowers. Farther up, necks would look broken.</summary>
    private static readonly Vector2 Eager = new(1.2f, 1.1f);

    /// <summary>Of the throw: when friends look up to where the flowers are about to fly, and how high that is.</summary>
    private const double LookUpSeconds = 1.7;
    private const float Overhead = 2;

    /// <summary>So far before a friend the flowers seem to fly.</summary>
    private const float Ahead = 0.7f;

    /// <summary>
    /// Where a friend looks for flying flowers. They are far before her, and right at them her eyes would seem to look at us: she looks to where the
    /// picture shows them, as if they were nearly as far away as she is.
    /// </summary>
    private Vector3 SeenFrom(Transform friend)
    {
        var flowers = m_Flower.Place;
        if (IsSwinging) flowers.Y = Overhead;
        if (Camera.Main?.Transform.Position is not { } eye || flowers.Z >= eye.Z) return flowers;
        return eye + (flowers - eye) * Math.Max(1, (friend.Position.Z + Ahead - eye.Z) / (flowers.Z - eye.Z));
    }

    /// <summary>She leans after her flowers, and a gown with her; below a shorter dress the shadow lies where her shoes are.</summary>
    private static void StandBeforeFriends(LumoRoleEntity bride)
    {
        if (!Hem.HidesShoes(bride)) StandOnLawn(bride);
        else if (bride.Shadow is { } shadow)
        {
            (shadow.FollowTarget, shadow.FollowPoint) = (bride.Body.GetBone(LumoRoleBoneID.Body), BelowHips);
            LieOnGrass(shadow, GownStrength);
        }
    }

    /// <summary>The shadows of soles are hidden with her, on photographs, too, and go when she is given back.</summary>
    private static void StandOnLawn(LumoRoleEntity person)
    {
        foreach (var sole in SoleShadows.Add(person, person.Object))
        {
            sole.ShadowSize = SoleSize;
            Darken(sole, SoleStrength);
        }
        if (person.Shadow is { } whole) Darken(whole, ShadeStrength);
    }

    private static void Darken(LumoRoleShadow shadow, float strength)
    {
        (shadow.FollowInLocalSpace, shadow.ShadowAnglesInLocalSpace) = (false, false);
        shadow.FollowOffset += TowardsUs;
        LieOnGrass(shadow, strength);
    }

    private static void LieOnGrass(LumoRoleShadow shadow, float strength)
    {
        shadow.ShadowMaterial?.SetColor(Material.MainColor, Shade.WithAlpha(strength));
        shadow.ShadowStrength = strength;
        shadow.EnableFollowFreezeY(OnGrass);
    }

    /// <summary>The second and the last stand side by side: there the same hair twice looks like twins.</summary>
    private static List<LumoRoleEntity> MixHair(List<LumoRoleEntity> friends) =>
        friends is [var first, var second, var third, var last] && HairOf(second) == HairOf(last) ? [first, second, last, third] : friends;

    private static string? HairOf(LumoRoleEntity friend) =>
        friend.Get<CharacterBindInfo>()?.GameRoleDB.CharacterHairDatas.Select(GameCoupleControl.StyleOf).FirstOrDefault();

    /// <summary>Among friends in yellow, the designer's golden party dress is coral.</summary>
    private void StandOut()
    {
        if (!girlList.Exists(static maid => maid.Dress.GetDressItem(YellowDress) is not null)) return;
        foreach (var cloth in m_Designer?.Dress.GetDressItem(PartyDress)?.ItemRenderers.SelectMany(static part => part.Materials) ?? [])
            if (cloth is not null) cloth.Color *= GoldToCoral;
    }

    /// <summary>
    /// At which end of the row the bride joins it: -1 for the left. It is the one next to whoever throws the flowers on, who is so near the picture's middle.
    /// </summary>
    public int BridesEnd => _thrower?.Object.Parent!.Transform.Position.X > m_DesignPalace.Transform.Position.X ? 1 : -1;

    public IEnumerable<Vector3> GatheringEnds => new[] { -Reaches, Reaches }.Select(x => m_DesignPalace.Transform.Position + new Vector3(x, 0, Ends));

    /// <summary>Everybody's place and turn around her, from the left; she is before the others, with somebody on each side.</summary>
    private List<(LumoRoleEntity Person, Vector3 Goal, float Turn, int Side)> PlacesAround(LumoRoleEntity star)
    {
        var row = Everybody.OrderBy(static p => p.Object.Parent!.Transform.Position.X).ToList();
        // From an end of the row she changes places with her neighbour. Flowers that a friend throws on fly past the middle, so that both are near it.
        var (first, from) = (Math.Min(1, row.Count - 1), row.IndexOf(star));
        var middle = Math.Clamp(_thrower is null ? from : row.Count - 1 - row.IndexOf(_thrower), first, Math.Max(first, row.Count - 2));
        (row[from], row[middle]) = (row[middle], star);
        var place = m_DesignPalace.Transform.Position + new Vector3((Around[middle].X + HandRoom - Around[row.Count - 1 - middle].X) / 2, 0, Front);
        return row.ConvertAll(person =>
        {
            var (steps, side) = (Math.Abs(row.IndexOf(person) - middle), Math.Sign(row.IndexOf(person) - middle));
            var aside = Around[steps] * new Vector3(side, 1, 1);
            var ahead = float.RadiansToDegrees(MathF.Atan2(-aside.X, Viewer - aside.Z));
            if (side < 0) aside.X -= HandRoom;
            if (person == _thrower) aside = aside * Inwards + Proud;
            aside.X -= (place.X - m_DesignPalace.Transform.Position.X) * aside.Z / RowViewer;
            return (person, place + aside, ahead - side * FriendTurn, side * steps);
        });
    }

    /// <summary>Gives what the flight gives.</summary>
    /// <param name="star">Who gets the flowers.</param>
    /// <param name="fly">Sends them off while she stands where she is going to.</param>
    private double GatherAround(LumoRoleEntity star, Func<double> fly)
    {
        var row = PlacesAround(star);
        foreach (var (person, goal, turn, side) in row)
        {
            var (start, bow) = (person.Transform.Position, side == 0 ? Bow : -Bow);
            if (_thrower is not null) bow = default;
            _together[person] = goal;
            Tweens.MoveCurved(person.Object, start + bow, goal + bow, goal, GatherSeconds).With(Ease.InOutSine);
            Tweens.Rotate(person.Object, new Vector3(0, turn, 0), GatherSeconds).With(Ease.InOutSine);
            // Whoever catches has the height at which the flowers will find her hand.
            if (side != 0 && person != m_WinRole && person.Object.Parent is { } friend) Tweens.Scale(friend, new Vector3(Lower), GatherSeconds);
        }
        var place = _together[star];
        _beside = [.. row.Where(friend => Math.Abs(friend.Side) == 1 && friend.Person != _thrower).Select(static friend => friend.Person)];

        var (from, turned) = (star.Transform.Position, star.Transform.Rotation);
        (star.Transform.Position, star.Transform.Euler) = (place, Vector3.Zero);
        var seconds = fly();
        (star.Transform.Position, star.Transform.Rotation) = (from, turned);
        return seconds;
    }

    /// <summary>
    /// Flowers that have been on somebody's hair come as another surprise: a friend beside whoever gets them leaps, touches them, and they bounce
    /// off her fingertips. Gives where, if there is somebody.
    /// </summary>
    private Vector3? LetSomebodyMiss()
    {
        if (_thrower is not { } thrower || _beside.MaxBy(friend => Vector3.Distance(_together[friend], _together[thrower])) is not { } friend) return null;
        Tweens.Call(WGFlowerControl.BounceSeconds - TouchSeconds, () => PlayThenCheer(friend, Jump, Ready), this);
        Tweens.Call(WGFlowerControl.BounceSeconds, static () => LumoAudio.PlaySound(GameAudioId._6land_09), this);
        return _together[friend] + Fingertips;
    }

    /// <summary>
    /// As the picture changes, all stand where they gather next: nobody passes close before somebody else, and spaces are even. Whoever gets the
    /// flowers has yet to step to the front.
    /// </summary>
    public void StandTogether()
    {
        if (m_WinRole is null) return;
        foreach (var (person, goal, turn, side) in PlacesAround(m_WinRole))
        {
            Tweens.Cancel(person.Object);
            var shown = person == _thrower ? 0 : turn;
            (person.Transform.Position, person.Transform.Euler) = (side == 0 ? goal - Bow : goal, new Vector3(0, shown, 0));
        }
    }

    /// <summary>Seen from there.</summary>
    public void ShineBehindCatcher(Vector3 eye)
    {
        if (m_WinRole?.Transform.Position is not { } winner || winner.Z >= eye.Z) return;
        var way = winner + Chin - eye;
        rays.Transform.Position = eye + way * ((BehindHouse - eye.Z) / way.Z);
    }

    /// <summary>Where everybody but the bride stands, or is going to stand, around whoever gets the flowers.</summary>
    public IEnumerable<Vector3> Gathering => _together.Values;

    /// <summary>As the picture changes nobody laughs any more: all look up, with their arms on the way.</summary>
    private void ReachAgain(LumoRoleEntity thrower)
    {
        foreach (var person in Everybody)
        {
            if (person == thrower) continue;
            person.Animation.CrossEnable = false;
            person.Animation.PlayList([new(Reach) { normalizedTime = ArmsUp }, new(Ready)]);
            person.Animation.CrossEnable = true;
        }
    }

    /// <summary>A routine for flowers that the player has missed: they plop onto somebody's hair, her friends laugh with her, and she throws them on.</summary>
    /// <param name="look">Gets her when it begins, and nobody when the flowers fly on.</param>
    public IEnumerator PlayHat(Action<SceneObject?> look)
    {
        if (_under is not { } under) yield break;
        yield return new WaitSeconds(GatherAround(under, () => m_Flower.PlayHop(under)));
        m_Flower.Land();
        _isWorn = true;
        look(under.Object);
        LumoAudio.PlaySound(GameAudioId._6land_09);
        // The picture changes at once, and everybody's pose with it.
        foreach (var person in Everybody) person.Animation.CrossEnable = false;
        PlayThenCheer(_thrower = under, Chance.One(HatClips), "flower_cheer");
        under.Transform.LocalScale = new Vector3(1.02f, 0.95f, 1.02f);
        Tweens.Scale(under.Object, Vector3.One, SquashSeconds).With(Ease.OutElastic);
        foreach (var person in Everybody)
            if (person != under) person.Animation.Play(new QVAnimationData(Fun) { normalizedTime = Chance.Share() });
        foreach (var person in Everybody) person.Animation.CrossEnable = true;
        yield return new WaitSeconds(SlipSeconds);
        _isWorn = false;
        if (HandOf(under) is { } hand) m_Flower.SlipInto(hand.Object);
        yield return new WaitSeconds(HatSeconds - SlipSeconds - BackSeconds);
        look(null);
        ReachAgain(under);
        yield return new WaitSeconds(BackSeconds);
        LumoAudio.PlaySound(GameAudioId.throw_flowers);
    }
}
