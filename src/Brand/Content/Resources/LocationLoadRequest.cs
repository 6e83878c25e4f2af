namespace Lumora.Content;

/// <summary>Makes sure that a location can be used.</summary>
public abstract class LocationLoadRequest(LocationHolder holder) : LoadRequest
{
    public LocationHolder Holder => holder;
}

/// <summary>Succeeds at once: what is missing shows when a bundle is opened.</summary>
public sealed class LocationDefaultLoadRequest(LocationHolder holder) : LocationLoadRequest(holder)
{
    protected override float RequestProgress => 1;

    public override void Abort() { }

    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => true;
}

/// <summary>Asks the system to fetch what has a tag.</summary>
public sealed class LocationODRLoadRequest(LocationHolder holder, string odrTag) : LocationLoadRequest(holder), IDisposable
{
    private readonly ResourceODRRequest _odrRequest = ResourceODRLocation.PreloadAsync(odrTag);

    protected override float RequestProgress => _odrRequest.Progress;

    public override void Abort() => _odrRequest.Dispose();

    public void Dispose()
    {
        ResourceDebug.Log("{0}->Dispose: odr {1}", nameof(LocationODRLoadRequest), odrTag);
        _odrRequest.Dispose();
    }

    protected override bool LoadTick() => !_odrRequest.MoveNext();

    protected override bool LoadFinish()
    {
        ResourceDebug.Log("{0}->LoadFinish: odr {1}", nameof(LocationODRLoadRequest), odrTag);
        Error = _odrRequest.Error;
        return !HasError;
    }
}
