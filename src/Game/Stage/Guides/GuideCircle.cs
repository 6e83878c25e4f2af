using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>A ring, or a frame round a card, that grows and fades, again and again, also while the game is paused.</summary>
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

    /// <summary>No round button is so wide. The corners of a poster are so many times as round as those of a card.</summary>
    private const float Poster = 300, PosterCorners = 1.4f;

    /// <summary>Drawn so many times as large, the ring is too thick.</summary>
    private const float Thick = 1.4f;

    /// <summary>Layout units by which a frame grows to each side.</summary>
    private const float FrameGrowth = 10;

    /// <summary>Of the ring's picture, in layout units.</summary>
    public const float Size = 150;

    private float _time;

    public override void OnActivated() => Show(_time = 0);

    /// <summary>Begins on the edge of something so wide, to leave the picture there as it is.</summary>
    public void GrowFrom(float width)
    {
        var paper = Math.Max(Math.Min(width, Card), width * Paper);
        var start = Math.Clamp(paper, 40, 220) / (Size * Drawn);
        Draw(start < Thick ? "guide-ring" : "guide-ring-wide", default, new Vector2(Size));
        (StartScale, EndScale) = (new Vector3(start), new Vector3(start + 0.3f));
    }

    /// <summary>On a large card a ring would look like a part of the picture: there it goes round the whole card.</summary>
    /// <returns>False for everything else.</returns>
    public bool TryFrame(SceneObject button)
    {
        if (button.Rect is not { } rect || button.GetInChildren<Image>() is not { Sprite: { } paper } image) return false;
        var (min, max) = (ToParent(button, rect.Min), ToParent(button, rect.Max));
        var size = Vector2.Abs(max - min);
        // Letters and posters are painted whole, as round buttons are.
        var (width, isPainted) = (Math.Min(size.X, size.Y), paper.Border == Vector4.Zero && size.X < 2 * size.Y);
        if (width <= Card || (isPainted && width < Poster)) return false;
        if (paper.Border != Vector4.Zero && image.Object.Rect is { } seen)
        {
            // Cards of a list can be touched beside their paper, where the next one lies.
            (min, max) = (ToParent(image.Object, seen.Min), ToParent(image.Object, seen.Max));
            size = Vector2.Abs(max - min);
        }
        var corners = isPainted ? PosterCorners : 1;
        Draw("ring", (min + max) / 2, size / corners);
        (StartScale, EndScale) = (new Vector3(corners), new Vector3(corners * (Vector2.One + new Vector2(2 * FrameGrowth) / size), 1));
        return true;

        Vector2 ToParent(SceneObject thing, Vector2 corner)
        {
            var place = Transform.Parent!.ToLocal(thing.Transform.ToWorld(new Vector3(corner, 0)));
            return new Vector2(place.X, place.Y);
        }
    }

    private void Draw(string sprite, Vector2 place, Vector2 size)
    {
        Get<Image>()!.Sprite = Resources.Load<Sprite>(sprite);
        (Object.Rect!.AnchoredPosition, Object.Rect.Size) = (place, size);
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
