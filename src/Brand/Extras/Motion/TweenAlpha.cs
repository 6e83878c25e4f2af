/*
 * Supplies the round that TweenLoop repeats: put the image back to the start colour, then animate
 * it to the end colour over m_time.
 */
using Engine;

namespace Lumora.App;

/// <summary>Fades its picture again and again.</summary>
public sealed class TweenAlpha : TweenLoop
{
    [Setting] public Color m_StartColor { get; set; } = Color.White;

    [Setting] public Color m_EndAlpha { get; set; } = Color.White.WithAlpha(0);

    protected override bool Begin()
    {
        if (Get<Image>() is not { } image)
        {
            Log.Error($"{this} has no picture to fade");
            // Ends the loop in Play, so the error comes once for each activation and not each
            // round.
            return false;
        }
        image.Color = m_StartColor;
        QVTool.SetColor(Object, m_StartColor);
        QVAction.Color(Object, m_EndAlpha, m_time);
        return true;
    }
}
