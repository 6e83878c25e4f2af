namespace Engine;

/// <summary>A value that changes over a share of time or age, softly from key to key.</summary>
/// <param name="Keys">Share (0 to 1) and value, in the order of the shares.</param>
public sealed record Curve(params (float At, float Value)[] Keys)
{
    public static readonly Curve One = new((0, 1));

    /// <summary>Grows quickly, then fades slowly away.</summary>
    public static readonly Curve Bloom = new((0, 0), (0.25f, 1), (1, 0));

    public float At(float share)
    {
        if (share <= Keys[0].At) return Keys[0].Value;
        for (var i = 1; i < Keys.Length; i++)
        {
            if (share > Keys[i].At) continue;
            var (from, to) = (Keys[i - 1], Keys[i]);
            return float.Lerp(from.Value, to.Value, Easing.Of(Ease.InOutSine, (share - from.At) / (to.At - from.At)));
        }
        return Keys[^1].Value;
    }
}
