using System.Numerics;
using Engine;
using Game.Jobs;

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

    private readonly Dictionary<SpaCategory, Unfinished> _laidAside = [];
    private SpaCategory _creamed;
    private Material? _water;

    /// <summary>Foam that stands out from the cream.</summary>
    public SpaLather Lather { get; private set; } = null!;

    private SpaBeads Beads { get; set; } = null!;

    /// <summary>From now on what is painted belongs to this step.</summary>
    public void BeginCream(SpaCategory step) => _creamed = step;

    /// <summary>Cream and foam leave the face. Those of a step that isn't done come back with it.</summary>
    public void WipeCream()
    {
        if (_creamed != SpaCategory.None && !finishList.Contains(_creamed) && m_SpaData.PaintPositionList(isGirl) is { } missing)
        {
            DetailPaintKit.SetCurrentCanvasLayer(_creamed.GetPaintLayer());
            _laidAside[_creamed] = new Unfinished(DetailPaintKit.CopyLayer(), Lather.Lumps, [.. missing]);
        }
        _creamed = SpaCategory.None;
        DetailPaintKit.Reset();
        Lather.Clear();
    }

    /// <summary>The step begins where it was left. A face that was full of cream lacks one last dab: with it, the shower comes.</summary>
    public void ResumeCream(SpaCategory step)
    {
        if (!_laidAside.Remove(step, out var left) || m_SpaData.PaintPositionList(isGirl) is not { Count: > 0 } missing) return;
        var last = missing[^1];
        missing.Clear();
        missing.AddRange(left.Missing);
        if (missing.Count == 0) missing.Add(last);
        DetailPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        DetailPaintKit.PutLayer(left.Paint);
        Lather.Lumps = left.Foam;
        _creamed = step;
        ShowCreamGuide(missing, isAsked: true);
    }

    /// <summary>Drops and runs of water, unseen until the shower meets the face.</summary>
    public void InitWater()
    {
        if (_water is not null) return;
        var drops = Resources.Load<Texture>(isGirl ? "Spa/spa_water_002" : "Spa_boy/spa_water");
        _water = new Material("Toon") { Queue = 3000, Texture = drops, Color = Color.White.WithAlpha(0) };
        Head.ExtraMaterial = _water;
    }

    /// <summary>The face gets wetter while drops meet it; false to dry it.</summary>
    public void AddWaterColorAlpha(bool pAdd)
    {
        if (_water is not null) _water.Color = Color.White.WithAlpha(pAdd ? Math.Min(1, _water.Color.A + Time.Delta * WetSpeed) : 0);
        if (!pAdd) Beads.Clear();
    }

    /// <summary>Water meets the face: foam slides off there, and beads stay behind.</summary>
    /// <param name="hit">In the middle of the drops.</param>
    /// <param name="screen">The same place.</param>
    public void Rinse(in RayHit hit, Vector2 screen)
    {
        DetailPaintKit.Paint(hit.TexturePoint);
        Lather.Rinse(hit.Point);
        AddWaterColorAlpha(true);
        var aside = new Vector2(Chance.Between(-DropReach, DropReach), Chance.Between(-DropReach, DropReach)) * InterfaceSpace.PixelsPerUnit;
        if (TryHit(screen + aside, out var drop)) Beads.Add(drop.Point);
    }

    private sealed record Unfinished(uint[] Paint, SpaLather.Lump[] Foam, List<Vector2> Missing);
}
