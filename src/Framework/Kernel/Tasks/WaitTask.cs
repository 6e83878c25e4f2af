using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Game time first, then frames. It can't be cancelled and has no time-out.</summary>
public sealed class WaitTask(IRoutineFactory factory, double seconds, int frames) : BaseTask("wait")
{
    public override float Progress => seconds > 0 ? (float)Math.Min((Time.RealNow - StartTime) / seconds, 1) : 1;

    public override void Cancel() { }

    protected override void Begin(float timeout) => RunOn(factory, Run);

    private IEnumerator Run()
    {
        try
        {
            if (seconds > 0) yield return new WaitSeconds(seconds);
            for (var i = 0; i < frames; i++) yield return null;
            InvokeDone(TaskEnding.Done);
        }
        finally
        {
            InvokeDone(TaskEnding.Cancelled);
        }
    }

    /// <summary>The time passes at once, and the task reports.</summary>
    public override TaskEnding Handle()
    {
        InvokeDone(TaskEnding.Done);
        return TaskEnding.Done;
    }
}
