namespace Lumora.Content;

/// <summary>Something that can be loaded and unloaded, again and again.</summary>
public abstract class LoadHolder<TRequest> : IDisposable where TRequest : LoadRequest
{
    private TRequest? _loadRequest;

    public bool IsLoaded { get; protected set; }

    public bool IsLoading => _loadRequest is not null;

    protected abstract bool IsSyncLoadSupported { get; }

    /// <summary>Loads within this frame.</summary>
    /// <returns>False also while it is loading over several frames, which goes on.</returns>
    public bool Load()
    {
        if (IsLoaded) return true;
        if (IsLoading) ResourceDebug.Log("{0}->Load: async request is loading. ", GetType().Name);
        else if (IsSyncLoadSupported) IsLoaded = LoadProcess();
        else ResourceDebug.Log("{0}->Load: synchronous load is NOT supported. ", GetType().Name);
        return IsLoaded;
    }

    /// <summary>Who gets the request runs it. None when all is loaded.</summary>
    public TRequest? LoadAsync()
    {
        if (IsLoaded || IsLoading) return _loadRequest;
        _loadRequest = CreateLoadRequest();
        var request = _loadRequest;
        request.OnCompleted += OnLoadRequestCompleted;
        return request;
    }

    /// <summary>Stops a load that is under way, too.</summary>
    public void Unload()
    {
        if (_loadRequest is { } request)
        {
            _loadRequest = null;
            request.Abort();
        }
        else if (IsLoaded && UnloadProcess()) IsLoaded = false;
    }

    public virtual void Dispose()
    {
        Unload();
        GC.SuppressFinalize(this);
    }

    /// <returns>False for a failure.</returns>
    protected abstract bool LoadProcess();

    /// <returns>False when it has to stay, because others use it.</returns>
    protected abstract bool UnloadProcess();

    protected abstract TRequest CreateLoadRequest();

    /// <summary>Takes what the request has brought; it may have failed.</summary>
    protected abstract void OnLoadRequestReceived(TRequest request);

    private void OnLoadRequestCompleted(LoadRequest request)
    {
        // One that was given up may still come to its end.
        if (_loadRequest is null || request != _loadRequest) return;
        IsLoaded = !request.HasError;
        OnLoadRequestReceived(_loadRequest);
        _loadRequest = null;
    }
}
