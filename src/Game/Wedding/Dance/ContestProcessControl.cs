using Engine;

namespace Game.Wedding;

/// <summary>Shows how far the dance is, a note for each move.</summary>
public sealed class ContestProcessControl : Component
{
    private ContestProcessItem? m_PlayItem;

    [Setting] public List<ContestProcessItem> m_Items = [];

    /// <summary>The last note serves for all moves that have none.</summary>
    /// <inheritdoc cref="ContestProcessItem.Play"/>
    public void Play(int index, float time, float normalizedTime)
    {
        m_PlayItem = m_Items[Math.Min(index, m_Items.Count - 1)];
        m_PlayItem.Play(time, normalizedTime);
    }

    public void Stop() => m_PlayItem?.Stop();
}
