using System.Globalization;

namespace Zelvora.Kernel;

/// <summary>Who plays, as the server has named them.</summary>
public sealed class PlayerInfoService
{
    private const string _keyPlayerId = "playerId";

    /// <summary>"0" until a server has given one.</summary>
    public string PlayerId => ZVPreferences.GetValue(_keyPlayerId, "0");

    /// <exception cref="FormatException">The id is no number.</exception>
    public long NumericalPlayerId => long.Parse(PlayerId, CultureInfo.InvariantCulture);
}
