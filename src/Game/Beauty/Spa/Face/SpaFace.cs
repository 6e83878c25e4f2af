using System.Numerics;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>One of the two faces: its treatments, what is still to do on it during this visit, its pictures and its clips.</summary>
public sealed class SpaFace
{
    /// <summary>Before the name of each clip: "player01" or "player02".</summary>
    private readonly string _player;
    private int _look;

    private SpaFace(string player)
    {
        _player = player;
        (CloseEyes, OpenEyes, Pain, Perfume) = (Clip("close_eye"), Clip("open_eye"), Clip("face_pain"), Clip("face_perfume"));
        (Lying, SitUp, LieDown) = (Clip("spa_lying"), Clip("spa_lie_up"), Clip("spa_up_lie"));
    }

    /// <summary>Whose it is; there once the scene is.</summary>
    public SpaCharacterControl Character { get; set; } = null!;

    /// <summary>All treatments.</summary>
    public required IReadOnlyList<SpaCategory> Steps { get; init; }

    /// <summary>The entries of the step bar; the last one stands for all treatments that have none of their own.</summary>
    public required IReadOnlyList<SpaCategory> Bar { get; init; }

    /// <summary>The entry that holds the tools of a treatment.</summary>
    public SpaCategory EntryOf(SpaCategory step) => Bar.Contains(step) ? step : Bar[^1];

    /// <summary>Texture coordinates, like all points here.</summary>
    public required Vector2[] Pimples { get; set; }

    /// <summary>The middle of each pimple as it is drawn on the skin.</summary>
    public required Vector2[] PimplesSeen { get; init; }

    public required SpaItemData EyeBags { get; set; }
    public required SpaItemData Blemishes { get; set; }

    /// <summary>Where a mask has to go, and water.</summary>
    public required IReadOnlyList<Vector2> CreamPoints { get; init; }

    /// <summary>The middle of each stain that foam takes off.</summary>
    public Vector2[] Stains => StainsOfLooks[_look];

    /// <summary>One list for each picture of stains.</summary>
    public required Vector2[][] StainsOfLooks { get; init; }

    /// <summary>Where foam has to go when that is more than the middle of each stain: large ones have two ends.</summary>
    public Vector2[]? FoamPoints { get; init; }

    /// <summary>Where cream is still missing, and where it is still to be rinsed off; none before the first such step.</summary>
    public List<Vector2>? Cream { get; set; }
    public List<Vector2>? Rinse { get; set; }

    /// <summary>The step whose picture lies on the face at first, from the lowest.</summary>
    public required SpaCategory[] Problems { get; init; }

    /// <summary>Pictures: what the squeezer finds and leaves, water, and light on clean skin.</summary>
    public required string Pimple { get; init; }
    public required string PoppedPimple { get; init; }
    public required string Water { get; init; }
    public required string Light { get; init; }

    /// <summary>How paint slides on skin that closing eyes move.</summary>
    public required string Still { get; init; }

    /// <summary>The middle of its sparkles, from where those begin.</summary>
    public required Vector3 Middle { get; init; }

    public QVAnimationData CloseEyes { get; }
    public QVAnimationData OpenEyes { get; }
    public QVAnimationData Pain { get; }
    public QVAnimationData Perfume { get; }
    public QVAnimationData Lying { get; }
    public QVAnimationData SitUp { get; }
    public QVAnimationData LieDown { get; }

    /// <summary>Pain, then eyes shut again.</summary>
    public List<QVAnimationData?> Wince => [Pain, CloseEyes];

    /// <param name="name">Without the person, such as "face_cool".</param>
    public QVAnimationData Clip(string name) => AnimationConfig.Get($"{_player}@{name}");

    /// <summary>Not everybody comes with the same dirt at the same places.</summary>
    /// <param name="look">Any number that belongs to the person.</param>
    public void Decorate(int look) => _look = look % StainsOfLooks.Length;

    /// <summary>Creaming and rinsing begin anew. Foam has to go where dirt is; the rest of the face gets it by itself.</summary>
    /// <param name="step">The one that begins.</param>
    public void BeginCream(SpaCategory step) => (Cream, Rinse) = ([.. step == SpaCategory.Mask ? CreamPoints : FoamPoints ?? Stains], [.. CreamPoints]);

    /// <summary>The middle of the stain for which foam has to go to a point; none for points of a mask.</summary>
    public Vector2? FindStain(Vector2 point) => Array.IndexOf(FoamPoints ?? Stains, point) >= 0 ? SpaFacePoints.Nearest(Stains, point) : null;

    public static SpaFace OfBride() => new("player01")
    {
        Steps = SpaData.girl_Category,
        Bar = SpaData.SceneGilr_Category,
        Pimples = [.. SpaFacePoints.GirlPimples],
        PimplesSeen = SpaFacePoints.GirlPimples,
        StainsOfLooks = SpaFacePoints.GirlStains,
        FoamPoints = SpaFacePoints.GirlFoam,
        EyeBags = new SpaItemData(SpaFacePoints.GirlEyeBags),
        Blemishes = new SpaItemData(SpaFacePoints.GirlBlemishes),
        CreamPoints = SpaFacePoints.GirlCream,
        Problems = [SpaCategory.Cleanser, SpaCategory.Mask, SpaCategory.Concealer, SpaCategory.Steam],
        Pimple = "Spa/pimple_001", PoppedPimple = "Spa/pimple_002", Water = "Spa/spa_water_002", Light = "Spa/shine", Still = "Spa/still",
        Middle = new Vector3(-0.005f, 1.503f, 0.172f),
    };

    public static SpaFace OfGroom() => new("player02")
    {
        Steps = SpaData.boy_Category,
        Bar = SpaData.SceneBoy_Category,
        Pimples = [.. SpaFacePoints.BoyPimples],
        PimplesSeen = SpaFacePoints.BoyFlowers,
        StainsOfLooks = SpaFacePoints.BoyStains,
        EyeBags = new SpaItemData(SpaFacePoints.BoyEyeBags),
        Blemishes = new SpaItemData(SpaFacePoints.BoyBlemishes),
        CreamPoints = SpaFacePoints.BoyCream,
        Problems = [SpaCategory.Pimple, SpaCategory.Cleanser_Boy, SpaCategory.Nosestrip, SpaCategory.Pouch, SpaCategory.Steam_Boy],
        Pimple = "Spa_boy/boy_pimple_001", PoppedPimple = "Spa_boy/boy_pimple_002", Water = "Spa_boy/spa_water", Light = "Spa_boy/shine", Still = "Spa_boy/still",
        Middle = new Vector3(0.004f, 1.605f, 0.172f),
    };
}
