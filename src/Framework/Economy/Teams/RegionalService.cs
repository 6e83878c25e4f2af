using Engine;

namespace Zelvora.Economy;

/// <summary>The player's country, as the server sees it.</summary>
public sealed class RegionalService
{
    public Promise<string> GetCountryCode() => RefreshCountryCode();

    public Promise<string> RefreshCountryCode()
    {
        var promise = new Promise<string>();
        promise.Reject("The country is not known.");
        return promise;
    }

    public Promise<string> GetCountryName(bool limitedLength) => RefreshCountryCode();
}
