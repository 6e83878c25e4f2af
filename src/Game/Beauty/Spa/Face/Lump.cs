using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>One lump of foam. It has its place on the face before it is there.</summary>
internal record struct Lump
{
    private const float GrowSeconds = 0.35f, SlideSeconds = 0.75f, Weight = 0.2f;

    /// <summary>Skin turns away from there, in metres from the head's bone.</summary>
    private static readonly Vector3 Middle = new(0, 0.11f, 0.02f);

    /// <summary>It keeps on the face, which is narrower below: so much of its way from the middle is lost with each metre that it slides.</summary>
    private const float Inwards = 3.5f;

    /// <summary>Metres above the head's bone, between which the last of it melts: it would snow on the bathrobe.</summary>
    private const float ChinEnds = 0.012f, ChinBegins = 0.04f;

    /// <summary>How far it stands out from the skin, and how much nearer it comes to the eye, in shares of its size.</summary>
    private const float Out = 0.12f, Nearer = 0.5f;

    /// <summary>How much nearer to the eye it comes with each metre that it slides.</summary>
    private const float Rolls = 0.8f;

    /// <summary>White, and a breath of rose and blue. Its pictures are bluish, the room is not.</summary>
    public static readonly Color[] Tints = [Color.Hex("#FFFEFA"), Color.Hex("#FFFCFB"), Color.Hex("#FFFEFA"), Color.Hex("#FBFDFF")];

    /// <summary>The share of its width on which its picture is thick.</summary>
    private const float Thick = 0.85f;

    private static readonly Color Dim = Color.Hex("#E7EAF8");

    private static readonly Color Dark = Color.Hex("#5A2238").WithAlpha(0.5f);

    /// <summary>How far its shadow lies beside it, and how far behind it, in shares of its size.</summary>
    public static readonly Vector2 Below = new(0.05f, -0.13f);
    private const float Behind = 0.2f;

    /// <summary>All together they are one soft heap: what lies on skin that looks aside or down has a breath of shade.</summary>
    /// <param name="ahead">How far that skin looks out of the picture, up to 1.</param>
    /// <param name="up">The same for upwards.</param>
    public static Color Shade(Color tint, float ahead, float up) => tint * Color.Lerp(Dim, Color.White, Math.Clamp(0.25f + 0.8f * ahead + 0.5f * up, 0, 1));

    /// <summary>Heaps are lit from above left as a whole, too.</summary>
    /// <param name="side">Where in its heap a lump lies; 0 in the middle, and seldom over half at an edge.</param>
    public static Color ShadeInHeap(Vector2 side) => Color.Lerp(Dim, Color.White, Math.Clamp(0.8f + 2.4f * Vector2.Dot(side, new Vector2(-0.45f, 0.9f)), 0, 1));

    /// <summary>On the skin, from the head's bone.</summary>
    public Vector3 Place;

    /// <summary>The same place on the head's texture, and how much of that it hides.</summary>
    public Vector2 Film, FilmSize;

    /// <summary>From edge to edge, in metres.</summary>
    public float Full;

    /// <summary>How far it goes with the jaw.</summary>
    public float Chin;

    /// <summary>From edge to edge, in shares of its own size; 0 without one.</summary>
    public float Shadow;

    /// <summary>Elsewhere closing eyes draw the texture away from below it.</summary>
    public bool IsOnStillSkin;

    public Color Tint;
    public float Turn;
    public int Frame;

    public bool IsThere;

    /// <summary>Seconds since it came, below 0 until then; and since water loosened it.</summary>
    public float Age, Sliding;

    /// <summary>Small bubbles do, on larger lumps: alone on the skin one would be a white spot.</summary>
    public readonly bool HangsOn(Lump larger) => larger.Full > Full && Vector3.Distance(Place, larger.Place) < Thick * (Full + larger.Full) / 2;

    public readonly bool Holds => IsThere && Sliding == 0;

    /// <summary>Whether it goes on moving.</summary>
    public bool Advance(float seconds)
    {
        Age += seconds;
        if (Sliding == 0) return Age < GrowSeconds;
        Sliding += seconds;
        IsThere = Sliding < SlideSeconds;
        return true;
    }

    /// <param name="jaw">How far that is from where it rests.</param>
    /// <param name="eye">Of whoever looks at it, from the head's bone.</param>
    public readonly Particle Look(Vector3 jaw, Vector3 eye)
    {
        var size = Full * Easing.Of(Ease.OutBack, Math.Min(1, Age / GrowSeconds)) * (1 - Easing.Of(Ease.InQuad, Math.Min(1, Sliding / SlideSeconds)));
        // Each at its own pace, or they would fall as rows.
        var fallen = Sliding * (0.06f + Weight / 2 * Sliding) * (1 + Turn / 60);
        if (Sliding > 0) size *= Math.Clamp((Place.Y - fallen - ChinEnds) / (MathF.Min(Place.Y, ChinBegins) - ChinEnds), 0, 1);
        var place = Place + Chin * jaw - new Vector3(0, fallen, 0);
        var (way, away) = (Vector3.Normalize(eye - place), Vector3.Normalize(place - Middle));
        // It is a picture that always faces the eye: the skin would cut it if it didn't come nearer. From the far side it only peeps out.
        var nearer = Math.Clamp(0.5f + 1.5f * Vector3.Dot(way, away), 0, 1);
        // Brows and cheeks that it slides over stand out further than the place it left.
        place.X -= Inwards * fallen * place.X;
        place += size * Out * away + (size * Nearer + fallen * Rolls) * nearer * way;
        return new Particle { Position = place, Size = size, Turn = Turn, Frame = Frame, Color = Tint, Life = 1, StartLife = 1 };
    }

    /// <summary>Soft and warm, a little below it and to its right, for light comes from above left.</summary>
    /// <param name="look">How it is drawn now.</param>
    /// <param name="eye">Of whoever looks at it, from the head's bone.</param>
    public readonly Particle Cast(in Particle look, Vector3 eye) =>
        look with { Position = look.Position + look.Size * new Vector3(Below, 0) - look.Size * Behind * Vector3.Normalize(eye - look.Position), Size = Shadow * look.Size, Turn = 0, Frame = 0, Color = Dark };
}
