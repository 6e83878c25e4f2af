using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Moves there and back, or there and again, for as long as its object is seen, such as an arrow that points at something.</summary>
public sealed class TweenPosition : Component
{
    private RoutineHandle? m_Routine;

    [Setting] public Vector3 from { get; set; }

    [Setting] public Vector3 end { get; set; }

    /// <summary>Seconds for one way.</summary>
    [Setting] public float move_time { get; set; } = 0.5f;

    /// <summary>Otherwise it rests at the end for as long, and jumps back.</summary>
    [Setting] public bool m_bEnableBack { get; set; } = true;

    [Setting] public Ease type { get; set; }

    /// <summary>A running movement takes these from its next way on.</summary>
    public void Init(Vector3 from, Vector3 end, float seconds) => (this.from, this.end, move_time) = (from, end, seconds);

    public override void OnActivated() => m_Routine = StartRoutine(Play());

    public override void OnDeactivated() => Stop();

    /// <summary>A way that has begun ends first.</summary>
    public void Stop() => StopRoutine(m_Routine);

    public IEnumerator Play()
    {
        QVAction.Stop(Object);
        while (true)
        {
            Transform.LocalPosition = from;
            QVAction.MoveLocal(Object, end, move_time, type);
            yield return new WaitSeconds(move_time);
            if (m_bEnableBack) QVAction.MoveLocal(Object, from, move_time, type);
            yield return new WaitSeconds(move_time);
        }
    }
}
