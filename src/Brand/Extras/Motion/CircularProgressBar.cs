using Engine;

namespace Lumora.App;

/// <summary>A ring that empties and fills without end, the sweep changing its direction each time.</summary>
public sealed class CircularProgressBar : Component
{
    private double _next;
    private bool _runs;

    [Setting] public Image progressBarFront = null!;

    /// <summary>1 empties, -1 fills.</summary>
    [Setting] public int fillDirection = 1;

    /// <summary>Seconds of game time for each step.</summary>
    [Setting] public float resolution = 0.01f;

    [Setting] public float speed = 1.2f;

    public override void OnFirstFrame() => StartProgressUpdate();

    public void StartProgressUpdate() => (_runs, _next) = (true, Time.Now);

    public override void OnFrame()
    {
        if (!_runs || Time.Now < _next) return;
        _next = Time.Now + resolution;
        var amount = progressBarFront.FillAmount;
        if (fillDirection > 0 ? amount <= 0 : amount >= 1)
        {
            progressBarFront.FillsClockwise = !progressBarFront.FillsClockwise;
            fillDirection = -fillDirection;
        }
        else progressBarFront.FillAmount = amount - resolution * speed * fillDirection;
    }
}
