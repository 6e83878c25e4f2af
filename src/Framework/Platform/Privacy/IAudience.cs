using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The player's age, as far as privacy depends on it.</summary>
public interface IAudience
{
    void SetBirthYear(int birthYear);

    /// <summary>-1 while nobody has told it.</summary>
    int GetAge();

    AudienceMode GetAudienceMode();
}
