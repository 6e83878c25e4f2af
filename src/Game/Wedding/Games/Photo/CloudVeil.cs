using System.Numerics;
using Engine;
using Game.Beauty;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>One soft cloud out of many swells: it closes before people, hides them wholly with the steps below them, and melts away.</summary>
internal static class CloudVeil
{
    /// <summary>From then on nothing of the people behind it is to be seen.</summary>
    public const double CloseSeconds = 0.18;

    private const double StepSeconds = 0.07;
    private const float Life = 0.8f;

    /// <summary>Clear of a wide skirt, and of the widest gown.</summary>
    private const float BeforeSkirt = 0.46f, BeforeGown = 0.6f;

    /// <summary>From the bone of the head to the middle of it and its hair.</summary>
    private const float Hair = 0.16f;

    /// <summary>At this height a cloud has its full light.</summary>
    private const float Bright = 1.9f;

    private const int AboveShadows = 3002;

    /// <summary>Share of the way from the floor to the hair, how far aside, and how large each swell is.</summary>
    private static readonly Vector3[] Swells =
    [
        new(1.02f, 0, 0.95f), new(0.85f, -0.26f, 0.95f), new(0.83f, 0.28f, 0.95f), new(0.6f, -0.3f, 1), new(0.57f, 0.32f, 1),
        new(0.36f, -0.34f, 0.95f), new(0.34f, 0.34f, 0.95f), new(0.24f, 0, 0.7f), new(0.15f, -0.36f, 0.5f), new(0.15f, 0.34f, 0.5f), new(0.12f, -0.06f, 0.42f),
    ];

    private static readonly string[] Hands = ["Hand_Left", "Hand_Right"];
    private const float HandSwell = 0.6f;

    private static readonly Color Low = Color.Hex("#F4E6FB");
    private static readonly Color[] Tints = [Color.White, Color.White, Color.Hex("#FFF5F8"), Color.Hex("#FFFAF1"), Color.Hex("#F6F9FF")];

    private static readonly EmitterSettings Drifting = new()
    {
        Duration = 0,
        LeavesBehind = true,
        Gravity = new Vector3(0, 0.25f, 0),
        SizeOverAge = new((0, 0.8f), (0.2f, 1), (1, 1.2f)),
        // So many lie upon each other that only faint ones are a haze.
        AlphaOverAge = new((0, 0), (0.06f, 0.06f), (0.2f, 1), (0.4f, 1), (0.55f, 0.3f), (0.75f, 0.08f), (1, 0)),
    };

    /// <summary>It would cut through whoever stays: it closes behind them, and whoever goes steps back into it.</summary>
    /// <param name="people">Go.</param>
    /// <param name="farthest">Behind everybody who stays.</param>
    public static void CloseBehind(IReadOnlyList<LumoRoleEntity> people, float farthest)
    {
        List<Particle> swells = [];
        foreach (var person in people)
        {
            var (middle, place) = (MiddleOf(person).Z, person.Object.Parent!);
            var room = Hem.HidesShoes(person) ? BeforeGown : BeforeSkirt;
            var before = Math.Min(middle + room, farthest);
            AddSwells(person, before, swells);
            Tweens.Cancel(place);
            Tweens.Move(place, place.Transform.Position + new Vector3(0, 0, before - room - middle), StepSeconds);
        }
        Play(swells, people[0].Object.Parent!.Parent!);
    }

    /// <summary>Around everybody: behind it they change their places.</summary>
    /// <param name="people">Where they are going to stand.</param>
    public static void CloseBefore(IReadOnlyCollection<LumoRoleEntity> people, SceneObject parent)
    {
        List<Particle> swells = [];
        var before = people.Max(static p => MiddleOf(p).Z) + BeforeGown;
        foreach (var person in people) AddSwells(person, before, swells);
        Play(swells, parent);
    }

    private static void Play(List<Particle> swells, SceneObject parent)
    {
        // The bright top of each lies before the shade of the one above it.
        swells.Sort(static (a, b) => b.Position.Y.CompareTo(a.Position.Y));
        var cloud = Ceremony.AddPapers(parent, "clouds", Vector3.Zero, Drifting);
        cloud.Queue = AboveShadows;
        cloud.Play();
        swells.ForEach(cloud.Emit);
        Tweens.Call(Life, () => SceneObject.Destroy(cloud.Object), cloud.Object);
    }

    private static Vector3 MiddleOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Body)!.Position;

    private static void AddSwells(LumoRoleEntity person, float z, List<Particle> swells)
    {
        var head = person.Body.GetBone(LumoRoleBoneID.Head)!.Position + new Vector3(0, Hair, 0);
        var middle = MiddleOf(person);
        foreach (var swell in Swells)
            Add(new Vector3(float.Lerp(middle.X, head.X, swell.X) + swell.Y, head.Y * swell.X, z), swell.Z);
        foreach (var bone in Hands)
            if (person.Object.FindBelow(bone) is { } hand) Add(hand.Transform.Position with { Z = z }, HandSwell);

        void Add(Vector3 place, float size) => swells.Add(new Particle
        {
            Position = place,
            Speed = new Vector3(Chance.Between(-0.08f, 0.08f), Chance.Between(0, 0.1f), 0),
            Life = Life,
            StartLife = Life,
            Size = size * Chance.Between(0.94f, 1.1f),
            Turn = Chance.Between(-14, 14),
            Color = Color.Lerp(Low, Color.White, Math.Clamp(place.Y / Bright, 0, 1)) * Chance.One(Tints),
            Frame = Chance.Next(4),
        });
    }
}
