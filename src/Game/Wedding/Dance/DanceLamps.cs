using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>Lets the lamps around a dance floor swell to the music. They never go out, and nothing flickers.</summary>
public sealed class DanceLamps : Component
{
    private const float Dim = 0.55f, RiseSeconds = 0.08f, FallSeconds = 0.4f;

    private Material? _light;
    private double _start, _beat;

    /// <summary>The music begins now. In a waltz they follow the one.</summary>
    public void Follow(DanceMusic music)
    {
        _light = Get<Renderer>()?.Material;
        (_start, _beat) = (Time.Now, music.BeatSeconds * (music.Beats == 3 ? 3 : 1));
    }

    public override void OnFrame()
    {
        if (_light is null) return;
        var since = (float)((Time.Now - _start) % _beat);
        // They rise towards the beat, so that they are brightest on it.
        var height = Math.Max(1 - since / FallSeconds, 1 - ((float)_beat - since) / RiseSeconds);
        _light.Color = Color.White.WithAlpha(Dim + (1 - Dim) * Easing.Of(Ease.InOutSine, Math.Clamp(height, 0, 1)));
    }
}
