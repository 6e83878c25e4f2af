using Engine;

namespace Game.Wedding;

/// <summary>One move's share of the dance; it fills while the move is danced.</summary>
public sealed class ContestProcessItem : Component
{
    [Setting] public Image m_Image = null!;

    /// <param name="time">Of the whole move, in seconds.</param>
    /// <param name="normalizedTime">The share that is danced already.</param>
    public void Play(float time, float normalizedTime)
    {
        m_Image.FillAmount = normalizedTime;
        Tweens.Value(normalizedTime, 1, (1 - normalizedTime) * time, share => m_Image.FillAmount = share, Object);
    }

    /// <summary>It stays as full as it is.</summary>
    public void Stop() => Tweens.Cancel(Object);
}
