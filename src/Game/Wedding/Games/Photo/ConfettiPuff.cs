using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>How people come and go between poses: whoever goes is hidden by thick clouds, whoever comes stands before coloured paper.</summary>
internal static class ConfettiPuff
{
    private const float LongestLife = 0.6f;

    /// <summary>From then on the clouds hide a person, with their step.</summary>
    public const double HideSeconds = 0.15;

    private static readonly EmitterSettings Papers = new()
    {
        Shape = EmitterShape.Ball,
        Reach = new Vector3(0.3f, 0.6f, 0.3f),
        Burst = 60,
        Duration = 0,
        Life = (0.3f, LongestLife),
        Size = (0.12f, 0.2f),
        Speed = (0.2f, 0.9f),
        Gravity = new Vector3(0, 0.4f, 0),
        Drag = 2,
        Spin = (-300, 300),
        Colors = [Color.Hex("#FF9DBB"), Color.Hex("#FFDC8C"), Color.Hex("#B4F0DC"), Color.Hex("#B2DCFF"), Color.Hex("#DCC6FF"), Color.Hex("#FFC9D8")],
        SizeOverAge = new((0, 0.5f), (0.12f, 1), (0.6f, 0.9f), (1, 0.35f)),
        // Faded, papers are grey before a dark backdrop.
        AlphaOverAge = Curve.One,
    };

    /// <summary>A heap, round above.</summary>
    private static readonly EmitterSettings Clouds = new()
    {
        Shape = EmitterShape.Ball,
        Reach = new Vector3(0.36f, 0.66f, 0.06f),
        Burst = 40,
        Duration = 0,
        Life = (0.45f, LongestLife),
        Size = (0.46f, 0.66f),
        Speed = (0.1f, 0.6f),
        Gravity = new Vector3(0, 0.5f, 0),
        Turn = (-25, 25),
        Spin = (-40, 40),
        Colors = [Color.White, Color.White, Color.Hex("#FFE3EC"), Color.Hex("#FFF1D2"), Color.Hex("#E6F4FF"), Color.Hex("#EFE4FF")],
        SizeOverAge = new((0, 0.45f), (0.2f, 1), (0.5f, 1.05f), (1, 0.8f)),
        AlphaOverAge = new((0, 1), (0.36f, 1), (1, 0)),
    };

    /// <summary>Lie below the others, on the floor: it would cut larger ones off. Of many sizes, or their lower edge is a line.</summary>
    private static readonly EmitterSettings Feet = Clouds with
    {
        Shape = EmitterShape.Box,
        Reach = new Vector3(0.36f, 0.04f, 0.04f),
        Burst = 18,
        Size = (0.2f, 0.42f),
        Speed = 0,
    };

    /// <summary>Around a hand that is raised out of the heap.</summary>
    private static readonly EmitterSettings Tuft = Clouds with { Reach = new Vector3(0.08f, 0.1f, 0.04f), Burst = 7, Size = (0.34f, 0.42f) };
    private static readonly string[] Hands = ["Hand_Left", "Hand_Right"];
    private const float Raised = 1.3f;

    private const int AboveShadows = 3002;

    /// <summary>Before an eye a paper would look like a bruise.</summary>
    private static readonly Vector3 Behind = new(0, 0, -0.75f);

    /// <summary>Clear of a wide skirt.</summary>
    private const float Before = 0.34f;

    /// <summary>From there clouds reach above the hair, also of somebody on a low step.</summary>
    private const float Middle = 0.98f;
    private const float OnFloor = 0.19f;

    /// <summary>Clouds would cut through whoever stays: they rise behind them, and whoever goes steps back.</summary>
    /// <param name="person">Goes.</param>
    /// <param name="farthest">Behind everybody who stays.</param>
    public static void PlayBefore(LumoRoleEntity person, float farthest)
    {
        var middle = MiddleOf(person);
        var before = Math.Min(middle.Z + Before, farthest);
        Play(person, "clouds", middle with { Y = Middle, Z = before }, Clouds);
        Play(person, "clouds", middle with { Y = OnFloor, Z = before }, Feet);
        foreach (var bone in Hands)
            if (person.Object.FindBelow(bone)?.Transform.Position is { Y: > Raised } hand)
                Play(person, "clouds", hand with { Z = before }, Tuft);
        Tweens.Cancel(person.Object.Parent!);
        person.Object.Parent!.Transform.Position += new Vector3(0, 0, before - Before - middle.Z);
    }

    public static void PlayBehind(LumoRoleEntity person) => Play(person, "petals", MiddleOf(person) + Behind, Papers);

    private static Vector3 MiddleOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Body)!.Position;

    /// <param name="person">They stay there, wherever the person goes.</param>
    /// <param name="sheet">Of their pictures.</param>
    /// <param name="middle">In the world.</param>
    /// <param name="emitter">How they fly.</param>
    private static void Play(LumoRoleEntity person, string sheet, Vector3 middle, EmitterSettings emitter)
    {
        var papers = Ceremony.AddPapers(person.Object.Parent!.Parent!, sheet, Vector3.Zero, emitter);
        papers.Transform.Position = middle;
        papers.Queue = AboveShadows;
        papers.Play();
        Tweens.Call(LongestLife, () => SceneObject.Destroy(papers.Object), papers.Object);
    }
}
