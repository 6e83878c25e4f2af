using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Yield it to wait for seconds of real time, counted from when it was made.</summary>
public sealed class QVWait(float seconds) : IEnumerator
{
    private double m_end = Time.RealNow + seconds;

    /// <summary>A value, for the routine to look again in the next frame.</summary>
    public object Current => true;

    public bool MoveNext() => Time.RealNow < m_end;

    /// <summary>Ends the wait.</summary>
    public void Reset() => m_end = 0;
}
