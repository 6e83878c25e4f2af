using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The player's country, as the server sees it. It is asked once in each run.</summary>
public sealed class RegionalService
{
    private const int LongestName = 12;

    [Inject] public ConnectionHandler connectionHandler = null!;
    [Inject] public IRoutineRunner routineRunner = null!;

    private string _countryCode = "";

    /// <summary>Two letters.</summary>
    public Promise<string> GetCountryCode() => _countryCode.Length > 0 ? Promise<string>.Resolved(_countryCode) : RefreshCountryCode();

    /// <summary>Asks the server, whatever is known.</summary>
    public Promise<string> RefreshCountryCode()
    {
        var promise = new Promise<string>();
        routineRunner.StartRoutine(connectionHandler.SendRequest(Persistence.RequestType.GetCountry, (result, response) =>
        {
            if (result != RequestResult.Ok) promise.Reject(response);
            else if (ConnectionHandler.Read<CountryAnswer>(response) is { } answer) promise.Resolve(_countryCode = answer.country ?? "");
            else promise.Reject(ConnectionHandler.UnreadableAnswer);
        }));
        return promise;
    }

    /// <summary>A code that has no name stands for itself.</summary>
    public Promise<string> GetCountryName(bool limitedLength) => GetCountryCode().Then(code =>
    {
        var name = ISO3166.FromAlpha2(code)?.Name ?? code;
        Log.Info($"RegionalService: Code :{name}");
        return Promise<string>.Resolved(limitedLength ? name.SSubstring(LongestName) : name);
    });

    private sealed class CountryAnswer
    {
        /// <summary>None or empty when the server doesn't know it.</summary>
        public string? country { get; set; }
    }
}
