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

    /// <summary>Of the drawn ring, as a share of its picture.</summary>
    private const float Drawn = 0.78f;

    /// <summary>What is wider than so many layout units can be touched beside its paper, which is this share of it.</summary>
    private const float Card = 118, Paper = 0.78f;

    private float _time;

    public override void OnActivated() => Show(_time = 0);

    /// <summary>Begins on the edge of something so wide, to leave the picture there as it is.</summary>
    public void GrowFrom(float width)
    {
        var paper = Math.Max(Math.Min(width, Card), width * Paper);
        var start = Math.Clamp(paper, 40, 220) / (Object.Rect!.Size.X * Drawn);
        (StartScale, EndScale) = (new Vector3(start), new Vector3(start + 0.3f));
    }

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
