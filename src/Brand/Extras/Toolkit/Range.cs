using System.Numerics;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// Two bounds and a value that stays between them whenever it is set. Moving the bounds leaves the value where it is.
/// </summary>
public struct Range
{
    private float _current;

    public Range(float min, float max) : this(min, max, min) { }

    public Range(float min, float max, float current) => (this.min, this.max, _current) = (min, max, Limit(current, min, max));

    /// <summary>Between the parts of a vector, in any order.</summary>
    public Range(Vector2 ends) : this(MathF.Min(ends.X, ends.Y), MathF.Max(ends.X, ends.Y)) { }

    public static Range clamp01 => new(0, 1);

    public static Range clamp100 => new(0, 100);

    public float min { get; set; }

    public float max { get; set; }

    public float current
    {
        get => _current;
        set
        {
            if (value != _current) _current = Clamp(value);
        }
    }

    /// <summary>0 is the lower bound, 1 the upper one, 2 the value.</summary>
    public float this[int index]
    {
        get => index switch { 0 => min, 1 => max, 2 => current, _ => throw new ArgumentOutOfRangeException(nameof(index)) };
        set
        {
            switch (index)
            {
                case 0: min = value; break;
                case 1: max = value; break;
                case 2: current = value; break;
                default: throw new ArgumentOutOfRangeException(nameof(index));
            }
        }
    }

    public bool IsEmpty => min == 0 && max == 0;

    public bool IsZeroLength => min == max;

    public float length => max - min;

    public float Avarege => (min + max) * 0.5f;

    public float MinToMaxRatio => Ratio(min, max);

    public float MaxToMinRatio => Ratio(max, min);

    public float CurrentToMaxRatio => Ratio(current, max);

    public float CurrentOffset => current - min;

    public float CurrentPercentage => IsZeroLength ? 0 : CurrentOffset / length;

    public float Random => GetRandom();

    /// <summary>A whole number, without the upper bound.</summary>
    public int IntRandom => LumoMath.RandomInRange((int)min, (int)max);

    public float GetRandom() => LumoMath.RandomInRange(min, max);

    public float Clamp(float value) => Limit(value, min, max);

    /// <summary>The same bounds; the value begins anew at the lower one.</summary>
    public Range Clone() => new(min, max);

    /// <summary>Where a value stands between the bounds, 0 to 1.</summary>
    public float Percentage(float value) => IsZeroLength ? 0 : Math.Clamp((value - min) / length, 0, 1);

    public float MappedPoint(float share) => min + length * share;

    public bool Contains(float point) => min <= point && point <= max;

    public void Negate() => (min, max) = (-max, -min);

    public void Offset(float by) => (min, max) = (min + by, max + by);

    /// <summary>Half on each side.</summary>
    public void Spread(float by) => (min, max) = (min - by / 2, max + by / 2);

    public void Scale(float by) => (min, max) = (min * by, max * by);

    public override string ToString() => FormattableString.Invariant($"[Min - {min:##.###} , Max - {max:##.###}]");

    private static float Limit(float value, float min, float max) => value < min ? min : value > max ? max : value;

    private static float Ratio(float a, float b) => a / (b == 0 ? float.Epsilon : b);
}
