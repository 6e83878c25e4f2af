using System.Globalization;

namespace Lumora.Content;

/// <summary>Loads things one after another. One that fails doesn't stop the others; it adds a line to the error.</summary>
public sealed class GroupLoadRequest<T> : LoadRequest
{
    private readonly IReadOnlyList<T> _providers;
    private readonly Func<T, LoadRequest?> _provideFunc;
    private int _currProviderIndex = -1;
    private LoadRequest? _currRequest;

    /// <summary>Asks for the first one at once.</summary>
    /// <param name="providers">What to load, in this order.</param>
    /// <param name="provideFunc">Gives none for what needs no work.</param>
    public GroupLoadRequest(IReadOnlyList<T> providers, Func<T, LoadRequest?> provideFunc)
    {
        (_providers, _provideFunc) = (providers, provideFunc);
        _currRequest = ProvideNextRequest();
    }

    protected override float RequestProgress => _currRequest is null ? 1 : (_currRequest.Progress + _currProviderIndex) / _providers.Count;

    /// <summary>Ends with the next step; what wasn't asked for yet never is.</summary>
    public override void Abort()
    {
        _currRequest?.Abort();
        _currRequest = null;
    }

    protected override bool LoadTick()
    {
        if (_currRequest is not { } request) return true;
        if (request.MoveNext())
        {
            ResourceDebug.Log("{0}->LoadTick: index [{1}] - progress [{2}]", nameof(GroupLoadRequest<>), _currProviderIndex, Progress);
            return false;
        }
        ResourceDebug.Log("{0}->LoadTick: finish index [{1}]: - progress [{2}], error [{3}]", nameof(GroupLoadRequest<>), _currProviderIndex, Progress, request.Error);
        if (request.HasError) Error += string.Create(CultureInfo.InvariantCulture, $"{_currProviderIndex}: error [{request.Error}].\n");
        _currRequest = ProvideNextRequest();
        return false;
    }

    protected override bool LoadFinish()
    {
        ResourceDebug.Log("{0}-LoadFinish: error [{1}]", nameof(GroupLoadRequest<>), Error);
        return true;
    }

    private LoadRequest? ProvideNextRequest()
    {
        while (++_currProviderIndex < _providers.Count)
        {
            if (_provideFunc(_providers[_currProviderIndex]) is { } request) return request;
            ResourceDebug.Log(
                "{0}-ProvideNextRequest: get null request from provider [{1}], maybe already loaded, skipped ...", nameof(GroupLoadRequest<>), _currProviderIndex);
        }
        ResourceDebug.Log("{0}-ProvideNextRequest: all requests be provided.", nameof(GroupLoadRequest<>));
        return null;
    }
}
