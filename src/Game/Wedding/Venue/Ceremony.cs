using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>What a kiss sets off around the couple: doves, petals and small hearts.</summary>
public sealed class Ceremony : Component
{
    /// <summary>Seconds of the kiss's clip. Petals need their time to fall to where the lips meet.</summary>
    private const double Doves = 0.35, Petals = 2.44, Hearts = 4.56, HeartEvery = 0.11;

    /// <summary>In metres.</summary>
    private const float ArcWidth = 1.2f;

    /// <summary>Where in their arc hearts appear, one after another: first in its middle, then on both sides in turn, never beside the last one.</summary>
    private static readonly int[] HeartOrder = [4, 1, 6, 3, 8, 0, 5, 2, 7];

    [Setting] public List<SceneObject> dovePlaces = [];
    [Setting] public ParticleSystem petals = null!;
    [Setting] public ParticleSystem hearts = null!;

    private readonly List<PaperDove> _doves = [];

    /// <param name="couple">Where bride and groom stand.</param>
    public static Ceremony Make(SceneObject parent, SceneObject couple, List<SceneObject> dovePlaces)
    {
        var around = new SceneObject("Around", couple);
        // All are behind the couple: before an eye a petal would look like a bruise, and a heart like a clip in somebody's hair.
        var petals = AddPapers(around, "petals", new Vector3(0, 3.1f, -0.95f), new EmitterSettings
        {
            Shape = EmitterShape.Box,
            Reach = new Vector3(2.2f, 0.9f, 0.1f),
            Duration = 9,
            Rate = 34,
            MaxCount = 220,
            Life = (5, 7),
            Size = (0.06f, 0.1f),
            Speed = (0.4f, 0.9f),
            Gravity = new Vector3(0.04f, 0, 0.35f),
            Drag = 0.5f,
            Spin = (-120, 120),
            Colors = [Color.Hex("#FFFFFF"), Color.Hex("#FFD9E4"), Color.Hex("#F9A9C0"), Color.Hex("#FFC4D4")],
        });
        // The box emits along its Z, and petals fall.
        petals.Transform.LocalEuler = new Vector3(90, 0, 0);
        var hearts = AddPapers(around, "hearts", Vector3.Zero, new EmitterSettings
        {
            Shape = EmitterShape.Box,
            Reach = new Vector3(0.02f, 0.03f, 0.01f),
            Life = (1.5f, 2),
            Size = (0.06f, 0.1f),
            Speed = 0,
            Gravity = new Vector3(0, 0.22f, 0),
            Turn = (-14, 14),
            Colors = [Color.Hex("#FF4F86"), Color.Hex("#FF86AB")],
            SizeOverAge = new((0, 0), (0.12f, 1), (1, 0.8f)),
            LeavesBehind = true,
        });
        return parent.Add<Ceremony>(c => (c.dovePlaces, c.petals, c.hearts) = (dovePlaces, petals, hearts));
    }

    /// <summary>Little papers, of which the sheet holds four kinds.</summary>
    internal static ParticleSystem AddPapers(SceneObject parent, string sheet, Vector3 place, EmitterSettings emitter)
    {
        var papers = new SceneObject(sheet, parent);
        papers.Transform.LocalPosition = place;
        return papers.Add<ParticleSystem>(p =>
        {
            (p.Emitter, p.PlaysOnActivation, p.Texture) = (emitter, false, Resources.Load<Texture>($"particles/{sheet}"));
            (p.SheetColumns, p.SheetRows) = (2, 2);
        });
    }

    public override void OnFirstFrame()
    {
        foreach (var (model, place) in new[] { "stage/dove_bride", "stage/dove_groom" }.Zip(dovePlaces))
            if (PaperDove.Create(model, place) is { } dove) _doves.Add(dove);
    }

    /// <summary>Begins together with the couple's clip.</summary>
    /// <param name="begun">How many of its first seconds the couple leave out.</param>
    public void Play(double begun = 0)
    {
        Tweens.Call(Math.Max(0, Doves - begun), () => _doves.ForEach(static d => d.StartRoutine(d.Kiss())), this);
        Tweens.Call(Math.Max(0, Petals - begun), petals.Play, this);
        var due = Math.Max(0, Hearts - begun);
        foreach (var heart in HeartOrder)
        {
            Tweens.Call(due, () => Rise(heart), this);
            due += HeartEvery;
        }
    }

    /// <summary>Hearts rise one by one from an arc over both heads, so that none covers another.</summary>
    private void Rise(int heart)
    {
        var aside = (heart / (HeartOrder.Length - 1f) - 0.5f) * ArcWidth;
        hearts.Transform.LocalPosition = new Vector3(aside, 1.54f - 0.65f * aside * aside, -0.25f);
        hearts.Emit(1);
    }
}
