using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Zelvora.Data;

namespace Lumora.App;

/// <summary>Texts, and what they stand for.</summary>
public static partial class QVTool
{
    /// <summary>False for everything but an object that has the key.</summary>
    public static bool JSContainsKey([NotNullWhen(true)] DataElement? node, string key) => node is not null && node.ContainsKey(key);

    /// <summary>"(1.5, 0, -2)", the same everywhere in the world.</summary>
    public static string Vector3ToString(Vector3 v) => FormattableString.Invariant($"({v.X}, {v.Y}, {v.Z})");

    /// <summary>Reads what <see cref="Vector3ToString"/> wrote; zero for what has no three parts.</summary>
    /// <exception cref="FormatException">A part is no number.</exception>
    public static Vector3 CreateVecotr3(string text)
    {
        if (text.Length < 2) return Vector3.Zero;
        var parts = text[1..^1].Split(',');
        return parts.Length == 3 ? new Vector3(Number(parts[0]), Number(parts[1]), Number(parts[2])) : Vector3.Zero;
    }

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>A member's name in exact case, or its number.</summary>
    /// <exception cref="ArgumentException">There is no such member.</exception>
    public static T GetEnmu<T>(string text) where T : struct, Enum => Enum.Parse<T>(text);

    /// <inheritdoc cref="GetEnmu{T}"/>
    public static T TrunEnum<T>(string text) where T : struct, Enum => GetEnmu<T>(text);

    /// <summary>1st, 2nd, 3rd, 4th, 11th, 21st, 111th.</summary>
    public static string RankSuffix(int rank)
    {
        var suffix = (rank % 100, rank % 10) switch
        {
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return rank.ToString(CultureInfo.InvariantCulture) + suffix;
    }
}
