using System.Globalization;
using Engine;

namespace Zelvora.Persistence;

/// <summary>What services show to a player passes here. The game's string table, which lies above them, has it in his language.</summary>
public static class PlayerTexts
{
    static PlayerTexts() => Host.OnReset(static () => Translate = null);

    /// <summary>From the English text, which is the key, to the player's.</summary>
    public static Func<string, string>? Translate { get; set; }

    public static string Get(string text) => text.Length > 0 && Translate is { } translate ? translate(text) : text;

    /// <summary>The text with {0}, {1} ... replaced.</summary>
    public static string Format(string text, params object?[] values) => string.Format(CultureInfo.InvariantCulture, Get(text), values);
}
