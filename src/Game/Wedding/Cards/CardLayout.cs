using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Where the photographs and the signature of a card's design belong, in layout units from the card's middle upwards.</summary>
public sealed class CardLayout
{
    /// <summary>Of every card, in layout units and in pixels of its finished picture.</summary>
    public static readonly Vector2 Size = new(1000, 750);

    private const float WidestShape = 1.5f, NarrowestShape = 0.75f;

    public SingatureType signature;

    /// <summary>Of the letters.</summary>
    public string colour = "";

    /// <summary>X, Y, width and height of each place.</summary>
    public List<float[]> photos = [];

    /// <summary>X, Y, width, height and letters of each line.</summary>
    public List<float[]> texts = [];

    /// <inheritdoc cref="SizeFor"/>
    public Vector2 MaxSize => SizeFor(photos.Select(static p => new Vector2(p[2], p[3])));

    /// <summary>
    /// Of photographs for these places: the largest width and the largest height, each by itself. A strip would be tiny beside the card; a place
    /// that is one shows less of its photograph.
    /// </summary>
    public static Vector2 SizeFor(IEnumerable<Vector2> places)
    {
        var size = places.Aggregate(Vector2.Zero, Vector2.Max);
        return Vector2.Max(size, new Vector2(size.Y * NarrowestShape, size.X / WidestShape));
    }

    /// <summary>What each of its places shows of a photograph.</summary>
    public SharedPart Seen => SharedPart.Of(MaxSize.X / MaxSize.Y, photos.ConvertAll(static p => new Vector2(p[2], p[3])));

    public static List<CardLayout> ReadAll() => JsonMapper.FromJson<List<CardLayout>>(Resources.Load<TextResource>("card/layouts")!.Text)!;

    /// <summary>As the player's language writes it.</summary>
    public static string DateOf(DateTime time) => LumoLocalization.Format("txt_date", time.ToLocalTime());

    /// <summary>The design of a job; the first one where none was chosen, and the last one for a number beyond it.</summary>
    public static int NumberOf(int chosen) => Math.Clamp(chosen, 1, WeddingChoices.Cards.Count);
}
