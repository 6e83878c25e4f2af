using System.Globalization;
using System.Numerics;

namespace Lumora.App;

/// <summary>Small calculations that several screens share.</summary>
public static class QVTool
{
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

    /// <summary>The part of a picture (left, bottom, width, height as shares) that fills a frame; what sticks out is cut off on both sides.</summary>
    public static Vector4 AutoAdaptImage(Vector2 frame, Vector2 picture)
    {
        var part = frame / picture;
        part /= Math.Max(part.X, part.Y);
        return new Vector4((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }
}
