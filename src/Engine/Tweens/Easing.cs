namespace Engine;

public static class Easing
{
    /// <summary>Where a movement stands after a share of its time, 0 to 1.</summary>
    public static float Of(Ease ease, float share)
    {
        if (ease == Ease.Linear) return share;
        if (share is <= 0 or >= 1) return ease is Ease.Shake or Ease.Punch ? 0 : share;
        switch (ease)
        {
            case Ease.Spring: return 1 - (1 - share) * MathF.Exp(-4 * share) * MathF.Cos(5 * MathF.PI * share);
            case Ease.Shake: return (1 - share) * MathF.Sin(16 * MathF.PI * share);
            case Ease.Punch: return (1 - share) * (1 - share) * MathF.Sin(6 * MathF.PI * share);
        }
        // The members come in threes: soft at the beginning, at the end, at both.
        var form = ((int)ease - 1) % 3;
        var soft = ease - form;
        return form switch
        {
            0 => In(soft, share),
            1 => 1 - In(soft, 1 - share),
            _ => share < 0.5f ? In(soft, 2 * share) / 2 : 1 - In(soft, 2 - 2 * share) / 2,
        };
    }

    private static float In(Ease ease, float x) => ease switch
    {
        Ease.InQuad => x * x,
        Ease.InCubic => x * x * x,
        Ease.InQuart => x * x * x * x,
        Ease.InQuint => x * x * x * x * x,
        Ease.InSine => 1 - MathF.Cos(x * MathF.PI / 2),
        Ease.InExpo => MathF.Pow(2, 10 * x - 10),
        Ease.InCirc => 1 - MathF.Sqrt(1 - x * x),
        Ease.InBounce => 1 - Bounce(1 - x),
        Ease.InBack => x * x * (2.7f * x - 1.7f),
        _ => MathF.Pow(2, 10 * x - 10) * MathF.Cos((10 - 10 * x) * MathF.Tau / 3),
    };

    /// <summary>Four falls, each shorter and lower.</summary>
    private static float Bounce(float x)
    {
        x *= 2.75f;
        var (middle, floor) = x < 1 ? (0, 0) : x < 2 ? (1.5f, 0.75f) : x < 2.5f ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        return (x - middle) * (x - middle) + floor;
    }
}
