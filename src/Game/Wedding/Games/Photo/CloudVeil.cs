using System.Numerics;
using Engine;
using Game.Beauty;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>One cloud out of a few large puffs, as if of soft clay: it closes before people, hides them wholly with the steps below them, and shrinks away.</summary>
internal static class CloudVeil
{
    /// <summary>From then on nothing of the people behind it is to be seen.</summary>
    public const double CloseSeconds = 0.18;

    private const double StepSeconds = 0.07;
    private const double GrowSeconds = CloseSeconds - StepSeconds, ShrinkSeconds = 0.22, Life = 0.75;

    /// <summary>How high above the floor the point is out of which it grows, and to which it shrinks.</summary>
    private const float Heart = 0.5f;

    /// <summary>Around everybody the puffs are so much larger: a few do.</summary>
    private const float Around = 1.25f;

    /// <summary>Clear of a wide skirt, and of the widest gown.</summary>
    private const float BeforeSkirt = 0.46f, BeforeGown = 0.6f;

    /// <summary>From the bone of the head to the middle of it and its hair.</summary>
    private const float Hair = 0.16f;

    /// <summary>Its ends come forward, before what lies on the floor there.</summary>
    private const float Bow = 0.08f;

    private const int AboveShadows = 3002;

    /// <summary>Puffs lie in staggered rows, so near to each other that nothing shows between them.</summary>
    private const float Puff = 1.02f, Across = 0.6f, Up = 0.44f, Lowest = 0.5f;

    /// <summary>So much lower than the highest head or hand lies the middle of the highest puffs; less for a cloud before everybody.</summary>
    private const float Above = 0.23f, AboveAll = 0.14f;

    /// <summary>How near to somebody a puff must be to belong to the cloud: any place has one that is nearer.</summary>
    private const float Near = 0.33f;

    /// <summary>Small ones peep out below and close the notches between the large ones, where shoes would show.</summary>
    private const float Foot = 0.6f;

    /// <summary>Share of the way from the floor to the hair, and how far aside somebody must be hidden there.</summary>
    private static readonly Vector2[] Outline =
    [
        new(1, 0), new(0.78f, -0.14f), new(0.78f, 0.14f), new(0.55f, -0.2f), new(0.55f, 0.2f), new(0.3f, -0.26f), new(0.3f, 0.26f), new(0.1f, -0.26f), new(0.1f, 0.26f),
    ];

    private static readonly string[] Hands = ["Hand_Left", "Hand_Right"];

    /// <summary>The puffs don't move by themselves: the cloud grows and shrinks in one piece.</summary>
    private static readonly EmitterSettings Still = new() { Duration = 0, Speed = 0, AlphaOverAge = Curve.One };

    /// <summary>It would cut through whoever stays: it closes behind them, and whoever goes steps back into it.</summary>
    /// <param name="people">Go.</param>
    /// <param name="farthest">Behind everybody who stays.</param>
    public static void CloseBehind(IReadOnlyList<LumoRoleEntity> people, float farthest)
    {
        List<Vector2> hidden = [];
        var front = float.MinValue;
        foreach (var person in people)
        {
            var (middle, place) = (MiddleOf(person).Z, person.Object.Parent!);
            var room = Hem.HidesShoes(person) ? BeforeGown : BeforeSkirt;
            var before = Math.Min(middle + room, farthest);
            front = Math.Max(front, before);
            AddOutline(person, hidden);
            Tweens.Cancel(place);
            Tweens.Move(place, place.Transform.Position + new Vector3(0, 0, before - room - middle), StepSeconds);
        }
        Play(hidden, front, people[0].Object.Parent!.Parent!);
    }

    /// <summary>Around everybody: behind it they change their places.</summary>
    /// <param name="people">Where they are going to stand.</param>
    public static void CloseBefore(IReadOnlyCollection<LumoRoleEntity> people, SceneObject parent)
    {
        List<Vector2> hidden = [];
        foreach (var person in people) AddOutline(person, hidden);
        Play(hidden, people.Max(static p => MiddleOf(p).Z) + BeforeGown, parent, Around, AboveAll);
    }

    private static void Play(List<Vector2> hidden, float z, SceneObject parent, float large = 1, float above = Above)
    {
        var (first, last) = (hidden.Min(static h => h.X) - Near * large, hidden.Max(static h => h.X) + Near * large);
        var heart = new Vector3((first + last) / 2, Heart, z);
        var cloud = Ceremony.AddPapers(parent, "clouds", Vector3.Zero, Still);
        (cloud.SheetRows, cloud.Queue) = (1, AboveShadows);
        cloud.Transform.Position = heart;
        cloud.Play();
        AddRow(Foot / 2, Across / 2, Foot);
        // The bright top of each lies before the shade of the one above it.
        var height = hidden.Max(static h => h.Y) - above - Lowest * large;
        var rows = MathF.Ceiling(height / Up / large);
        for (var row = rows; row >= 0; row--) AddRow(Lowest * large + row * height / rows, Across * large, Puff * large, row % 2 * Across * large / 2);
        cloud.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(cloud.Object, Vector3.One, GrowSeconds).With(Ease.OutBack).After(StepSeconds);
        Tweens.Scale(cloud.Object, Vector3.Zero, ShrinkSeconds).With(Ease.InCubic).After(Life - ShrinkSeconds);
        Tweens.Call(Life, () => SceneObject.Destroy(cloud.Object), cloud.Object);

        void AddRow(float y, float every, float size, float aside = 0)
        {
            List<Vector3> row = [];
            for (var x = MathF.Ceiling((first - aside) / every) * every + aside; x <= last; x += every)
                if (hidden.Exists(h => Vector2.Distance(h, new Vector2(x, y)) < Near * large)) row.Add(new Vector3(x, y, z + Bow * (x - heart.X) * (x - heart.X)) - heart);
            foreach (var place in row.OrderByDescending(static p => Math.Abs(p.X))) cloud.Emit(MakePuff(place, size));
        }
    }

    private static Vector3 MiddleOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Body)!.Position;

    private static void AddOutline(LumoRoleEntity person, List<Vector2> hidden)
    {
        var head = person.Body.GetBone(LumoRoleBoneID.Head)!.Position + new Vector3(0, Hair, 0);
        var middle = MiddleOf(person);
        foreach (var place in Outline) hidden.Add(new Vector2(float.Lerp(middle.X, head.X, place.X) + place.Y, head.Y * place.X));
        foreach (var bone in Hands)
            if (person.Object.FindBelow(bone) is { } hand) hidden.Add(new Vector2(hand.Transform.Position.X, hand.Transform.Position.Y));
    }

    private static Particle MakePuff(Vector3 place, float size) => new()
    {
        Position = place,
        Life = float.MaxValue,
        StartLife = float.MaxValue,
        Size = size * Chance.Between(0.95f, 1.16f),
        Turn = Chance.Between(-12, 12),
        Color = Color.White,
        Frame = Chance.Next(2),
    };
}
