/*
 * Works out the age from the birth year, stores it in ZVPreferences and passes it to the privacy
 * settings. GetAge reads the stored value back.
 */
using Zelvora.Kernel;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Keeps the age, and tells the device.</summary>
public sealed class PublishingAudienceProvider : IAudience
{
    private const string AgeKey = "PublishingAudienceProvider_playerAge";

    public void Init() { }

    public void SetBirthYear(int birthYear)
    {
        // Month and day don't count: a birth year ten years back gives 10 all year.
        var age = DateTime.Now.Year - birthYear;
        ZVPreferences.SetValue(AgeKey, age);
        ZVPPrivacySettings.SetAge(age);
    }

    public int GetAge() => ZVPreferences.GetValue(AgeKey, -1);

    public AudienceMode GetAudienceMode() => ZVPPrivacySettings.ShouldShowAgeGate() ? AudienceMode.MIXED_UNKNOWN : AudienceMode.CHILDREN;
}
