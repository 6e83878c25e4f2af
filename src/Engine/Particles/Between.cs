namespace Engine;

/// <summary>A value drawn anew each time, from the first to the second.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Min, float Max) range) => new(range.Min, range.Max);

    internal float Draw() => Chance.Between(Min, Max);
}
