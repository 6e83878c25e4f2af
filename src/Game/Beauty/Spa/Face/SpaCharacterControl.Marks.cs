using System.Numerics;
using Game.Jobs;

namespace Game.Beauty;

/// <summary>What tools are for, and rings on the face around what they have still to reach.</summary>
public sealed partial class SpaCharacterControl
{
    /// <summary>Marks that show at once where cream is missing.</summary>
    private const int MostMarks = 2;

    /// <summary>Squared: so near to another mark, a place needs none.</summary>
    private const float OwnArea = 0.01f;

    private readonly List<Vector2> _marks = [];
    private readonly HashSet<SpaCategory> _shown = [];

    /// <summary>Tells where on the skin the face's picture is seen.</summary>
    internal StillPaint Paint { get; private set; } = null!;

    /// <summary>What belongs to the skin is only seen once its tools are there: before, it would lie over the dirt, and peep out of the foam.</summary>
    private static bool IsLater(SpaCategory step) => step is not (SpaCategory.Cleanser or SpaCategory.Cleanser_Boy);

    /// <summary>Tools have come.</summary>
    /// <param name="entry">Theirs, on the step bar.</param>
    public void ShowProblems(SpaCategory entry)
    {
        foreach (var step in Face.Problems)
        {
            if (!IsLater(step) || Face.EntryOf(step) != entry || finishList.Contains(step) || !_shown.Add(step)) continue;
            if (step == SpaCategory.Pimple) PaintPimples();
            else PaintSpaTextures(step);
        }
    }

    /// <summary>Marks the pimples that a tool has not treated yet.</summary>
    public void ShowPimpleGuide(SpaCategory step)
    {
        m_PimpleGuide.Follow(this, pimples);
        if (step == SpaCategory.Pimple) m_PimpleGuide.InitState(m_PimpleData);
        else if (step == SpaCategory.PimpleSwab) m_PimpleGuide.InitState(m_PimpleSwabData);
        m_PimpleGuide.Object.SetActive(true);
    }

    public void HidePimpleGuide() => m_PimpleGuide.Object.SetActive(false);

    /// <summary>Cream, or water that takes it off, is missing there; marks only the last places, or the face would be full of them.</summary>
    /// <param name="points">Where it is missing.</param>
    /// <param name="isAsked">Marks the next places however many there are, and goes on so until none is left.</param>
    /// <param name="isWanted">Marks the last places.</param>
    public void ShowCreamGuide(List<Vector2> points, bool isAsked = false, bool isWanted = true)
    {
        var isNeeded = points.Count > 0 && (isAsked || (isWanted && points.Count <= MostMarks) || m_PouchGuide.Object.ActiveSelf);
        if (isNeeded)
        {
            _marks.Clear();
            foreach (var point in points)
            {
                if (SpaFacePoints.FindNear(_marks, point, OwnArea) >= 0) continue;
                var mark = FindMark(point);
                // A bare forehead is plain to see, and a ring round a brow looks like a mistake.
                if (DetailPaintKit.IsEraseMode || !SpaFacePoints.IsOnBrow(mark)) _marks.Add(mark);
            }
            m_PouchGuide.ShowRest(this, _marks);
        }
        if (isNeeded != m_PouchGuide.Object.ActiveSelf) m_PouchGuide.Object.SetActive(isNeeded);
    }

    /// <summary>Water is wanted on the foam that is left near a point, and not on clean skin beside it; foam on a whole stain, or on the end that still looks out.</summary>
    private Vector2 FindMark(Vector2 point)
    {
        if (DetailPaintKit.IsEraseMode) return Lather.FindBeside(point) ?? SpaFacePoints.KeepBelowHair(point);
        if (Face.FindStain(point) is { } stain) return Lather.Covers(stain) ? (point + stain) / 2 : stain;
        return SpaFacePoints.KeepBelowHair(point);
    }

    public void ShowPouchGuide()
    {
        var points = Face.EyeBags;
        m_PouchGuide.Follow(this, points.m_PosData, TiredEyes.Shape);
        m_PouchGuide.InitState(points.m_FinishedData);
        m_PouchGuide.Object.SetActive(true);
    }

    public void HidePouchGuide() => m_PouchGuide.Object.SetActive(false);
}
