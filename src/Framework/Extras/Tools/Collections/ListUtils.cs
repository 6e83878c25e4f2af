/*
 * Shuffles by filling places from the end down, each with a random pick from those left.
 */
using Engine;

namespace Zelvora.Kernel;

public static class ListUtils
{
    /// <summary>In place, each order as likely.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            // The pick may be n - 1 itself, which leaves that item in place.
            var k = Chance.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }
}
