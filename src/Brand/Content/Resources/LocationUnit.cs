namespace Lumora.Content;

/// <summary>The locations. Where one lies is settled when it is first asked for.</summary>
public sealed class LocationUnit : LoadHolderUnit<LocationHolder, LocationLoadRequest, LocationData>
{
    protected override LocationHolder? CreateHolder(LocationData data) => data.Location switch
    {
        LocationType.Streaming => new StreamingLocationHolder(ResourceStreamingLocation.RuntimeAssetBundleFullRootPath),
        LocationType.Server => new ServerLocationHolder(ResourceServerLocation.AssetBundleFullRootUri),
        LocationType.ODR => new ODRLocationHolder(data.Id),
        _ => null,
    };
}
