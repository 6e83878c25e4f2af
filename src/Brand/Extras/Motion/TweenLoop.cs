using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Base of changes that run, rest, and begin again from their start, for as long as their object is seen.</summary>
public abstract class TweenLoop : Component
{
    private RoutineHandle? m_Routine;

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
        Idle();
    }

    /// <summary>A change that has begun ends first.</summary>
    public void Stop() => StopRoutine(m_Routine);

    public IEnumerator Play()
    {
        QVAction.Stop(Object);
        Idle();
        yield return new WaitSeconds(m_delaytime);
        while (Begin())
        {
            yield return new WaitSeconds(m_time);
            yield return new WaitSeconds(m_time);
        }
    }

    /// <summary>How it looks before the first change, and afterwards.</summary>
    protected virtual void Idle() { }

    /// <summary>Goes to the start and begins the change; false when it can't.</summary>
    protected abstract bool Begin();
}
