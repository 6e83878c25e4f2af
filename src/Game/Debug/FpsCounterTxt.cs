using System.Globalization;
using Engine;

namespace Game.Debug;

/// <summary>Writes the frame rate into the text beside it.</summary>
public sealed class FpsCounterTxt : Component
{
    private Text? _fpsTxt;
    private float _accum, _timeleft;
    private int _frames;

    /// <summary>Seconds of which a rate is the mean.</summary>
    [Setting] public float fpsUpdateInterval = 0.5f;

    public override void OnCreated() => _fpsTxt = Get<Text>();

    public override void OnFirstFrame() => _timeleft = fpsUpdateInterval;

    /// <summary>In real time, so that it goes on while the game is paused.</summary>
    public override void OnFrame()
    {
        if (Time.RealDelta <= 0) return;
        (_accum, _frames, _timeleft) = (_accum + 1 / Time.RealDelta, _frames + 1, _timeleft - Time.RealDelta);
        if (_timeleft > 0) return;
        _fpsTxt?.Content = string.Create(CultureInfo.InvariantCulture, $"{_accum / _frames:F2} FPS");
        (_accum, _frames, _timeleft) = (0, 0, fpsUpdateInterval);
    }
}
