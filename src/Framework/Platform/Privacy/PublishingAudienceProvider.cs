using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

public sealed class PublishingAudienceProvider : IAudience
{
    public void SetBirthYear(int birthYear) { }

    public int GetAge() => -1;

    public AudienceMode GetAudienceMode() => AudienceMode.CHILDREN;
}
