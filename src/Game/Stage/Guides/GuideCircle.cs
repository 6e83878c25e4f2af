using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>A ring that grows and fades, again and again, also while the game is paused.</summary>
public sealed class GuideCircle : Component
{
    [Setting] public Vector3 StartScale = Vector3.One;
    [Setting] public Vector3 EndScale = Vector3.One;
    [Setting] public float m_time = 0.5f;

    /// <summary>Seconds between two rounds.</summary>
    [Setting] public float m_delaytime;

    [Setting] public Color m_StartColor = Color.White;
    [Setting] public Color m_EndAlpha = Color.White.WithAlpha(0);

    private float _time;

    public override void OnActivated() => Show(_time = 0);

    public override void OnFrame()
    {
        _time += Time.RealDelta;
        if (_time >= m_time + m_delaytime) _time = 0;
        Show(Math.Min(_time / m_time, 1));
    }

    private void Show(float share)
    {
        Transform.LocalScale = Vector3.Lerp(StartScale, EndScale, share);
        if (Object.Get<Image>() is { } image) image.Color = m_StartColor.WithAlpha(float.Lerp(m_StartColor.A, m_EndAlpha.A, share));
    }
}
