using Engine;

namespace Game.Debug;

/// <summary>How long a message takes one way, from ten round trips without the odd ones among them.</summary>
public sealed class LatencyData
{
    private const int NUM_OF_SAMPLES = 10;

    /// <summary>As a share of the average.</summary>
    private const float MostOff = 0.35f;

    private readonly LinkedList<float> _samplesList = [];
    private float _lastTime;

    private static float SceneTime => (float)(Time.Now - Time.SceneStart);

    public bool IsFinished => _samplesList.Count == NUM_OF_SAMPLES;

    public void Reset() => _samplesList.Clear();

    public void StartSample() => _lastTime = SceneTime;

    public void EndSample() => _samplesList.AddLast((SceneTime - _lastTime) / 2);

    /// <summary>Drops the odd samples for good. 0 when none is left.</summary>
    public float CalcLatency()
    {
        var average = CalcAverage(_samplesList);
        foreach (var sample in _samplesList.ToList())
            if (Math.Abs(sample - average) > average * MostOff) _samplesList.Remove(sample);
        return CalcAverage(_samplesList);
    }

    public static float CalcAverage(IReadOnlyCollection<float> list)
    {
        Log.Debug(" CalcAverage ");
        return list.Count == 0 ? 0 : list.Sum() / list.Count;
    }
}
