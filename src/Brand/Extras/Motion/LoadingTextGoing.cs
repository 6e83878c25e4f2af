using Engine;

namespace Lumora.App;

/// <summary>Dots that say that something is on its way.</summary>
public sealed class LoadingTextGoing : Component
{
    private static readonly string[] Dots = ["", " .", " . .", " . . ."];

    private float _time = 0.01f;

    [Setting] public Text _loadingSpot = null!;

    /// <summary>Seconds for each dot.</summary>
    [Setting] public float timer = 0.2f;

    public override void OnFrame()
    {
        _time += Time.Delta;
        var shown = Math.Min((int)(_time / timer), Dots.Length - 1);
        _loadingSpot.Content = Dots[shown];
        if (shown == Dots.Length - 1) _time = 0;
    }
}
