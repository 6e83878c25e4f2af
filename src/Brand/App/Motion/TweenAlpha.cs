using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Fades its picture, rests, and begins again, for as long as its object is seen.</summary>
public sealed class TweenAlpha : Component
{
    private RoutineHandle? m_Routine;

    [Setting] public Color m_StartColor { get; set; } = Color.White;

    [Setting] public Color m_EndAlpha { get; set; } = Color.White.WithAlpha(0);

    /// <summary>Seconds for the fade, and for the rest after it.</summary>
    [Setting] public float m_time { get; set; } = 0.5f;

    [Setting] public float m_delaytime { get; set; }

    public override void OnActivated()
    {
        Stop();
        m_Routine = StartRoutine(Play());
    }

    public override void OnDeactivated()
    {
        Stop();
        QVAction.Stop(Object);
    }

    /// <summary>A fade that has begun ends first.</summary>
    public void Stop() => StopRoutine(m_Routine);

    public IEnumerator Play()
    {
        QVAction.Stop(Object);
        yield return new WaitSeconds(m_delaytime);
        var wait = new WaitSeconds(m_time);
        while (true)
        {
            if (Get<Image>() is not { } image)
            {
                Log.Error($"{this} has no picture to fade");
                yield break;
            }
            image.Color = m_StartColor;
            QVTool.SetColor(Object, m_StartColor);
            QVAction.Color(Object, m_EndAlpha, m_time);
            yield return wait;
            yield return wait;
        }
    }
}
