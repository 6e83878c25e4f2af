namespace Engine;

public static class Easing
{
    /// <summary>Where a movement stands after a share of its time, 0 to 1.</summary>
    public static float Of(Ease ease, float share) => ease switch
    {
        Ease.InQuad => share * share,
        Ease.OutQuad => 1 - (1 - share) * (1 - share),
        Ease.InOutQuad => share < 0.5f ? 2 * share * share : 1 - 2 * (1 - share) * (1 - share),
        Ease.InSine => 1 - MathF.Cos(share * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(share * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(share * MathF.PI)) / 2,
        Ease.InQuart => Fourth(share),
        Ease.OutQuart => 1 - Fourth(1 - share),
        Ease.InOutQuart => share < 0.5f ? 8 * Fourth(share) : 1 - 8 * Fourth(1 - share),
        Ease.OutElastic => share is <= 0 or >= 1 ? share : MathF.Pow(2, -10 * share) * MathF.Sin((share * 10 - 0.75f) * MathF.Tau / 3) + 1,
        _ => share,
    };

    private static float Fourth(float x) => x * x * x * x;
}
