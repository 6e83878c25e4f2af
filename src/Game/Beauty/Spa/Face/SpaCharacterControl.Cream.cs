using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// Cream and the water that takes it off. Cream waits: whoever does something else before it was rinsed off finds it as it was.
/// </summary>
public sealed partial class SpaCharacterControl
{
    /// <summary>In a second of water.</summary>
    private const float WetSpeed = 0.5f;

    /// <summary>Drops hit so far beside the middle of the water, in layout units.</summary>
    private const float DropReach = 70;

    /// <summary>The cream that covers the last bits grows from the middle of the face over all of it, in texture units.</summary>
    private const float FirstSize = 0.5f, LastSize = 1.7f, SpreadSeconds = 0.4f;

    private const int Spreads = 5;

    /// <summary>By then the last foam has almost grown.</summary>
    private const double DissolveSeconds = 0.35;

    /// <summary>Farther than foam can be from the finger, in metres.</summary>
    private const float WholeFace = 1;

    /// <summary>Of 255: below more of it brows disappear.</summary>
    private const int LeastCream = 115;

    private static readonly Vector2 MiddleOfFace = new(0.46f, 0.58f);

    private readonly Dictionary<SpaCategory, Unfinished> _laidAside = [];
    private LumoMakeupBrush? _latherBrush;
    private SpaCategory _creamed;
    private RoutineHandle? _spreading;
    private (SpaCategory Step, uint[] Paint)? _dissolved;
    private Material? _water;

    /// <summary>Foam that stands out from the cream.</summary>
    public SpaLather Lather { get; private set; } = null!;

    /// <summary>Sits in that foam when it is asked to.</summary>
    public FoamDuck Duck { get; private set; } = null!;

    private SpaBeads Beads { get; set; } = null!;

    /// <summary>It waits for the shower, or for more.</summary>
    public bool HasCream => _creamed != SpaCategory.None;

    /// <summary>From now on cream can be painted.</summary>
    public void InitCleaner()
    {
        (DetailPaintKit.CurrentPaintMask, DetailPaintKit.CurrentBrush) = (new LumoMakeupMask(null), _latherBrush ??= LatherBrush.Make());
    }

    /// <summary>A finger with foam touches the face.</summary>
    public void Foam(Vector3 place, float reach = SpaLather.Reach)
    {
        if (!Lather.IsMeasured) MeasureLather();
        Lather.Spread(place, reach);
    }

    private void MeasureLather()
    {
        var worn = role.Dress.GetDressItemsByCategory("hair");
        List<MeshCollider> hair = [.. worn.SelectMany(static set => set.ItemRenderers).OfType<SkinnedRenderer>().Select(static r => r.Object.Add<MeshCollider>())];
        foreach (var strands in hair) strands.TakePose();
        var isCloth = role.Dress.GetAllDressIds().Exists(BasicDataConfig.CoveredHair.Contains);
        Lather.Measure(HeadCollider!, hair, isCloth);
        foreach (var strands in hair) SceneObject.Destroy(strands);
    }

    /// <summary>Cream lies there.</summary>
    /// <param name="point">Of the head's texture.</param>
    private bool IsCovered(Vector2 point) =>
        DetailPaintKit.TargetMaterial?.GetTexture("_DetailTex1") is { } cream
        && LumoTexture.PixelsOf(cream)[(int)(point.Y * cream.Height) * cream.Width + (int)(point.X * cream.Width)] >> 24 >= LeastCream;

    /// <summary>One of these points of the texture that has foam on it, or -1.</summary>
    public int FindFoamed(List<Vector2> points)
    {
        for (var i = 0; i < points.Count; i++)
            if (Lather.Covers(points[i])) return i;
        return -1;
    }

    /// <summary>One of these points of the texture that has no cream on it and no foam beside it, or -1.</summary>
    public int FindClean(List<Vector2> points)
    {
        for (var i = 0; i < points.Count; i++)
            if (!IsCovered(points[i]) && !IsCovered(SpaFacePoints.AboveBrow(points[i])) && Lather.FindBeside(points[i]) is null) return i;
        return -1;
    }

    /// <summary>From now on what is painted belongs to this step.</summary>
    public void BeginCream(SpaCategory step)
    {
        _creamed = step;
        if (step == SpaCategory.Mask && role.Get<Eyelids>() is { } lids) lids.AreFreeOfCream = true;
    }

    /// <summary>Almost everything was reached: the rest gets its cream by itself.</summary>
    /// <param name="foams">Lumps swell there; a mask is flat.</param>
    public void SpreadRest(bool foams)
    {
        StopRoutine(_spreading);
        _spreading = StartRoutine(foams ? FoamRest() : Spread());
    }

    private IEnumerator FoamRest()
    {
        // Who has just come back still sits up.
        while (_posed is null) yield return null;
        Foam(_posed.InWorld(MiddleOfFace), WholeFace);
        yield return new WaitSeconds(DissolveSeconds);
        Dissolve();
    }

    /// <summary>Foam that is complete has all dirt in it, also what would peep out beside it.</summary>
    private void Dissolve()
    {
        if (_creamed is not (SpaCategory.Cleanser or SpaCategory.Cleanser_Boy) || _dissolved is not null) return;
        MainPaintKit.SetCurrentCanvasLayer(_creamed.GetPaintLayer());
        _dissolved = (_creamed, MainPaintKit.CopyLayer());
        MainPaintKit.ResetCurrentLayer();
    }

    /// <summary>Foam was wiped off, not washed.</summary>
    private void PutDirtBack()
    {
        if (_dissolved is { } dirt && !finishList.Contains(dirt.Step))
        {
            MainPaintKit.SetCurrentCanvasLayer(dirt.Step.GetPaintLayer());
            MainPaintKit.PutLayer(dirt.Paint);
        }
        _dissolved = null;
    }

    private IEnumerator Spread()
    {
        var brush = LatherBrush.Make();
        DetailPaintKit.CurrentPaintMask = new LumoMakeupMask(null);
        for (var i = 1; i <= Spreads && !DetailPaintKit.IsEraseMode; i++)
        {
            brush.SetSize(CanvasSize * float.Lerp(FirstSize, LastSize, (float)i / Spreads));
            var own = DetailPaintKit.CurrentBrush;
            DetailPaintKit.PaintEnd();
            DetailPaintKit.CurrentBrush = brush;
            DetailPaintKit.Paint(MiddleOfFace);
            DetailPaintKit.PaintEnd();
            DetailPaintKit.CurrentBrush = own;
            yield return new WaitSeconds(SpreadSeconds / Spreads);
        }
    }

    /// <summary>Cream and foam leave the face. Those of a step that isn't done come back with it.</summary>
    public void WipeCream()
    {
        LayCreamAside();
        DetailPaintKit.Reset();
        Lather.Clear();
        Duck.Leave();
        PutDirtBack();
    }

    /// <summary>Nobody works with it any more, but it still lies on the face until a step begins there.</summary>
    private void LayCreamAside()
    {
        if (_creamed != SpaCategory.None && !finishList.Contains(_creamed) && Face.Cream is { } missing)
        {
            DetailPaintKit.SetCurrentCanvasLayer(_creamed.GetPaintLayer());
            _laidAside[_creamed] = new Unfinished(DetailPaintKit.CopyLayer(), Lather.Lumps, [.. missing], _dissolved is not null);
        }
        _creamed = SpaCategory.None;
        StopRoutine(_spreading);
    }

    /// <summary>The step begins where it was left. A face that was full of cream lacks one last dab: with it, the shower comes.</summary>
    public void ResumeCream(SpaCategory step)
    {
        if (!_laidAside.Remove(step, out var left) || Face.Cream is not { Count: > 0 } missing) return;
        var last = missing[^1];
        missing.Clear();
        missing.AddRange(left.Missing);
        if (missing.Count == 0) missing.Add(last);
        DetailPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        DetailPaintKit.PutLayer(left.Paint);
        Lather.Lumps = left.Foam;
        BeginCream(step);
        if (left.IsDissolved) Dissolve();
        ShowCreamGuide(missing, isAsked: true);
    }

    /// <summary>Drops and runs of water, unseen until the shower meets the face.</summary>
    public void InitWater()
    {
        if (!Lather.IsMeasured) MeasureLather();
        if (_water is not null) return;
        var drops = Resources.Load<Texture>(Face.Water);
        _water = new Material("Toon") { Queue = 3000, Texture = drops, Color = Color.White.WithAlpha(0) };
        Head.ExtraMaterial = _water;
    }

    /// <summary>The face gets wetter while drops meet it; false to dry it.</summary>
    public void AddWaterColorAlpha(bool pAdd)
    {
        if (_water is not null) _water.Color = Color.White.WithAlpha(pAdd ? Math.Min(1, _water.Color.A + Time.Delta * WetSpeed) : 0);
        if (!pAdd) Beads.Clear();
    }

    /// <summary>From now on water takes off what lies on the skin.</summary>
    /// <param name="step">The one whose dirt that is.</param>
    /// <param name="brush">As broad as the water.</param>
    public void InitWashing(SpaCategory step, LumoMakeupBrush brush)
    {
        MainPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        (MainPaintKit.IsEraseMode, MainPaintKit.CurrentPaintMask, MainPaintKit.CurrentBrush) = (true, new LumoMakeupMask(null), brush);
    }

    /// <summary>Water meets the face: foam slides off there, and beads stay behind.</summary>
    /// <param name="hit">In the middle of the drops.</param>
    /// <param name="screen">The same place.</param>
    public void Rinse(in RayHit hit, Vector2 screen)
    {
        DetailPaintKit.Paint(hit.TexturePoint);
        MainPaintKit.Paint(Paint.SeenOn(hit.TexturePoint));
        Lather.Rinse(hit.Point);
        AddWaterColorAlpha(true);
        var aside = new Vector2(Chance.Between(-DropReach, DropReach), Chance.Between(-DropReach, DropReach)) * InterfaceSpace.PixelsPerUnit;
        if (TryHit(screen + aside, out var drop)) Beads.Add(drop.Point);
    }

    private sealed record Unfinished(uint[] Paint, Lump[] Foam, List<Vector2> Missing, bool IsDissolved);
}
