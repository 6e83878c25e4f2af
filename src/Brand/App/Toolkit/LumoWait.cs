using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Routines that wait and then act. Start them on a component; they end with it.</summary>
public static class LumoWait
{
    /// <summary>Seconds of game time.</summary>
    public static IEnumerator WaitForTime(float time, Action? action = null)
    {
        yield return new WaitSeconds(time);
        action?.Invoke();
    }

    /// <summary>Seconds from the first step on, whatever the time scale.</summary>
    public static IEnumerator WaitForRealTime(float time, Action? action = null)
    {
        var start = Time.RealNow;
        while (Time.RealNow - start < time) yield return null;
        action?.Invoke();
    }

    /// <summary>So many ends of frames.</summary>
    public static IEnumerator WaitForFrame(int frameCount, Action? action = null)
    {
        for (var i = 0; i < frameCount; i++) yield return EndOfFrame.Wait;
        action?.Invoke();
    }

    /// <summary>For as long as the test is true, such as "isn't dressed yet".</summary>
    public static IEnumerator WaitForFunc(Func<bool> waitFunc, Action? action = null)
    {
        while (waitFunc()) yield return EndOfFrame.Wait;
        action?.Invoke();
    }

    /// <param name="instruction">Another routine, or anything else that a routine may yield.</param>
    /// <param name="action">Runs afterwards.</param>
    public static IEnumerator WaitForYield(object? instruction, Action? action = null)
    {
        yield return instruction;
        action?.Invoke();
    }
}
