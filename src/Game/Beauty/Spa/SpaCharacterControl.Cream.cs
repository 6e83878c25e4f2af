using System.Numerics;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>Cream that waits: whoever does something else before it was rinsed off finds it as it was.</summary>
public sealed partial class SpaCharacterControl
{
    private readonly Dictionary<SpaCategory, Unfinished> _laidAside = [];
    private SpaCategory _creamed;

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

    private sealed record Unfinished(uint[] Paint, SpaLather.Lump[] Foam, List<Vector2> Missing);
}
