using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;

namespace Game.Beauty;

/// <summary>What brings make-up, and how it is held. Directions are those of a person who looks along +Z, for what is at work on their left side.</summary>
/// <param name="Model">In "rooms/props/"; its tip is up.</param>
/// <param name="Length">From its end to what touches the face.</param>
/// <param name="Handle">Where that end points to.</param>
/// <param name="Side">Where the model's +X points to, as nearly as it can.</param>
/// <param name="Stroke">In metres: how far its small strokes go up, or below 0 down; on the way back it is lifted.</param>
internal sealed record MakeupTool(string Model, float Length, Vector3 Handle, Vector3 Side, float Stroke)
{
    /// <summary>Its teeth reach into the hair from where no mouth is: into a moustache from above, into a beard from its rim.</summary>
    private static readonly MakeupTool Comb = new("comb", 0.017f, new(0.3f, 0.85f, 0.45f), new(-1, 0.25f, 0), -0.004f) { IsPair = true };

    /// <summary>It comes from the side: across the mouth it would seem to paint that.</summary>
    public static readonly MakeupTool Powder = new("brush", 0.204f, new(0.85f, -0.25f, 0.6f), Vector3.UnitY, 0);

    private static readonly Dictionary<GameMakeupCategory, MakeupTool> All = new()
    {
        [GameMakeupCategory.Lipstick] = new("lipstick", 0.088f, new(-0.48f, -0.36f, 0.8f), Vector3.UnitX, 0.004f)
        {
            From = new(-0.021f, 0.066f, 0.119f), To = new(0.023f, 0.066f, 0.119f), Sag = 0.007f, Sound = GameAudioId.makeup_lipstick,
            Colors = Hex("#C7666B", "#ED5C80", "#DB1F2E", "#FF732E", "#AD336B", "#E8219E", "#FFADC7", "#6E0F26", "#8F4DC2"),
        },
        [GameMakeupCategory.Eyelash] = new("mascara", 0.105f, new(0.76f, -0.2f, 0.62f), Vector3.UnitY, -0.004f)
        {
            Sound = GameAudioId.makeup_lashes, ShutsEyes = true, Above = -0.002f, Margin = 0.08f,
            Colors = Hex("#4A3038", "#3A2A38", "#3A2A38", "#3A2A38", "#3A2A38", "#2F9BE6", "#F0408C", "#FFC83A", "#A558E0"),
        },
        [GameMakeupCategory.Eyebrow] = new("brow_brush", 0.147f, new(0.52f, 0.42f, 0.74f), Vector3.UnitY, 0.002f) { Margin = 0.12f },
        [GameMakeupCategory.Beard] = Comb with
        {
            Handle = new(0, -0.85f, 0.5f),
            Side = new(-1, 0, 0),
            Size = 0.75f,
            IsAroundMouth = true,
            Above = 0.005f,
            From = new(0.03f, 0.042f, 0.115f),
            To = new(0.048f, 0.046f, 0.113f),
            Margin = 0.32f,
            End = 0.75f,
        },
        [GameMakeupCategory.Moustache] = Comb with
        {
            Size = 0.5f,
            Above = -0.003f,
            From = new(0.028f, 0.096f, 0.125f),
            To = new(0.044f, 0.097f, 0.124f),
            Step = 4,
            Margin = 0.1f,
            End = 0.5f,
        },
    };

    /// <summary>Where whiskers came off nothing is left to comb: a soft brush sweeps over chin and upper lip.</summary>
    private static readonly Dictionary<GameMakeupCategory, MakeupTool> Shaved = new()
    {
        [GameMakeupCategory.Beard] = Powder with { Size = 0.85f, From = new(-0.035f, 0.034f, 0.112f), To = new(0.035f, 0.034f, 0.112f) },
        [GameMakeupCategory.Moustache] = Powder with { Size = 0.7f, Handle = new(0.85f, 0.14f, 0.6f), From = new(-0.026f, 0.093f, 0.124f), To = new(0.03f, 0.093f, 0.124f) },
    };

    /// <summary>Its way over bare skin, seen from the head's bone. Brows and lashes are always there to follow.</summary>
    public Vector3 From { get; private init; }

    public Vector3 To { get; private init; }

    /// <summary>In metres: how much lower the middle of that way is, as lips are that part for it.</summary>
    public float Sag { get; private init; }

    /// <summary>One for each side, from the middle outwards, even where it could go on across the face.</summary>
    public bool IsPair { get; private init; }

    /// <summary>It goes from the chin towards the ears and turns with that way.</summary>
    public bool IsAroundMouth { get; private init; }

    /// <summary>Of its model.</summary>
    public float Size { get; private init; } = 1;

    /// <summary>In metres: lashes stand up from closed lids.</summary>
    public float Above { get; private init; }

    /// <summary>Share of its way that it leaves out at each end: a beard's go into the hair.</summary>
    public float Margin { get; private init; }

    /// <summary>Where on its way it stops: a comb's teeth are ahead of it.</summary>
    public float End { get => field > 0 ? field : 1 - Margin; private init; }

    /// <summary>In degrees, between the places that its way leads over: a moustache is short.</summary>
    public int Step { get; private init; } = 10;

    /// <summary>Heard while it is at work.</summary>
    public string Sound { get; private init; } = GameAudioId.makeup_brush;

    /// <summary>It would go into open ones.</summary>
    public bool ShutsEyes { get; private init; }

    /// <summary>Of what it leaves, for each choice of make-up from the first on: its tip is a model of its own.</summary>
    private Color[] Colors { get; init; } = [];

    /// <summary>None for eyes: they change by themselves.</summary>
    public static MakeupTool? For(MakeupRoleItemData item) =>
        (item.index == 0 ? Shaved.GetValueOrDefault(item.category) : null) ?? All.GetValueOrDefault(item.category);

    /// <summary>None if the tip always looks the same.</summary>
    public Color? ColorOf(MakeupRoleItemData item) => item.index > 0 && item.index <= Colors.Length ? Colors[item.index - 1] : null;

    /// <summary>From the face towards whoever holds it.</summary>
    public Vector3 Away(bool isRight) => Vector3.Normalize(Mirrored(Handle, isRight));

    public Quaternion Turn(bool isRight)
    {
        var up = -Away(isRight);
        var side = Mirrored(Side, isRight);
        side = Vector3.Normalize(side - up * Vector3.Dot(side, up));
        var front = Vector3.Cross(side, up);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, front.X, front.Y, front.Z, 0, 0, 0, 0, 1));
    }

    private static Vector3 Mirrored(Vector3 way, bool isRight) => isRight ? way with { X = -way.X } : way;

    private static Color[] Hex(params string[] colors) => Array.ConvertAll(colors, Color.Hex);
}
