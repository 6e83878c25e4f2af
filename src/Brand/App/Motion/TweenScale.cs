using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Grows or shrinks, rests, and begins again, for as long as its object is seen.</summary>
public sealed class TweenScale : Component
{
    private RoutineHandle? m_Routine;

    [Setting] public Vector3 StartScale { get; set; } = Vector3.One;

    [Setting] public Vector3 EndScale { get; set; } = Vector3.One;

    /// <summary>Seconds for the change, and for the rest after it.</summary>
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
        Transform.LocalScale = StartScale;
    }

    /// <summary>A change that has begun ends first.</summary>
    public void Stop() => StopRoutine(m_Routine);

    public IEnumerator Play()
    {
        QVAction.Stop(Object);
        Transform.LocalScale = StartScale;
        yield return new WaitSeconds(m_delaytime);
        var wait = new WaitSeconds(m_time);
        while (true)
        {
            Transform.LocalScale = StartScale;
            QVAction.ScaleTo(Object, EndScale, m_time);
            yield return wait;
            yield return wait;
        }
    }
}
