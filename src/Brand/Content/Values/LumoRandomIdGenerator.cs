using Engine;

namespace Lumora.Content;

/// <summary>
/// Draws the ids 0 to n-1, each once in a pass and none twice in a row: a later pass leaves out the id that ended the one before.
/// </summary>
public sealed class LumoRandomIdGenerator
{
    /// <summary>In the order of this pass; drawn ids leave the window from <see cref="m_FirstIndex"/> up to <see cref="m_LastIndex"/>.</summary>
    private readonly int[] m_Ids;
    private int m_FirstIndex, m_LastIndex;

    /// <summary>The window closes from its start instead of from its end, so that the last id drawn lies outside the next one.</summary>
    private bool m_Backward;

    public LumoRandomIdGenerator(int count)
    {
        Count = count;
        m_Ids = [.. Enumerable.Range(0, Math.Max(0, count))];
        Reset();
    }

    public int Count { get; }

    /// <summary>-1 when there are none.</summary>
    public int RandomId()
    {
        if (Count <= 1) return Count == 1 ? 0 : -1;
        var drawn = Chance.Next(m_FirstIndex, m_LastIndex);
        var id = m_Ids[drawn];
        if (m_Backward)
        {
            if (m_FirstIndex < Count - 1) Swap(drawn, m_FirstIndex++);
            else (m_Backward, m_FirstIndex, m_LastIndex) = (false, 0, Count - 1);
        }
        else if (--m_LastIndex >= 1) Swap(drawn, m_LastIndex);
        else (m_Backward, m_FirstIndex, m_LastIndex) = (true, 1, Count);
        return id;
    }

    /// <summary>Begins a new pass over all ids.</summary>
    public void Reset() => (m_Backward, m_FirstIndex, m_LastIndex) = (false, 0, Count);

    private void Swap(int a, int b) => (m_Ids[a], m_Ids[b]) = (m_Ids[b], m_Ids[a]);
}
