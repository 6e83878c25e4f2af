namespace Lumora.App;

/// <summary>A value that swings towards its target; it remembers its speed, so it can be pushed and turned round at any moment.</summary>
/// <param name="Swing">How fast it swings, in radians a second.</param>
/// <param name="Damping">1 stops without swinging over, less swings on for a while.</param>
public record struct Spring(float Swing, float Damping)
{
    /// <summary>Steps longer than this would throw it out of its course.</summary>
    private const float LongestStep = 1 / 120f;

    public float Value { get; set; }

    public float Speed { get; set; }

    public readonly bool IsAtRest(float target) => MathF.Abs(Value - target) < 0.002f && MathF.Abs(Speed) < 0.02f;

    public void Advance(float target, float seconds)
    {
        // After a long pause it has come to rest anyway.
        for (var left = Math.Min(seconds, 0.25f); left > 0; left -= LongestStep)
        {
            var step = Math.Min(left, LongestStep);
            Speed += ((target - Value) * Swing * Swing - 2 * Damping * Swing * Speed) * step;
            Value += Speed * step;
        }
    }
}
