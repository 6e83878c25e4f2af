using System.Numerics;

namespace Game.Beauty;

/// <summary>The points that one tool must reach on a face, and which of them it has reached.</summary>
public sealed class SpaItemData(IReadOnlyCollection<Vector2> points)
{
    /// <summary>Texture coordinates of the head.</summary>
    public List<Vector2> m_PosData { get; } = [.. points];

    /// <summary>Indices into <see cref="m_PosData"/>.</summary>
    public List<int> m_FinishedData { get; } = [];

    public void Clear() => m_FinishedData.Clear();

    public void AddFinished(int index)
    {
        if (!IsFinished(index)) m_FinishedData.Add(index);
    }

    public bool IsFinished(int index) => m_FinishedData.Contains(index);

    public bool IsAllFinished() => m_FinishedData.Count == m_PosData.Count;

    /// <summary>The first point that is still to reach.</summary>
    public Vector2? Next
    {
        get
        {
            for (var i = 0; i < m_PosData.Count; i++)
                if (!IsFinished(i)) return m_PosData[i];
            return null;
        }
    }

    /// <summary>The first open point that lies near enough, or -1.</summary>
    /// <param name="place">Of the tool's tip.</param>
    /// <param name="reach">Squared.</param>
    public int FindOpen(Vector2 place, float reach)
    {
        for (var i = 0; i < m_PosData.Count; i++)
            if (!IsFinished(i) && Vector2.DistanceSquared(m_PosData[i], place) < reach) return i;
        return -1;
    }
}
