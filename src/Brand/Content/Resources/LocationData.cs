namespace Lumora.Content;

/// <summary>A place that holds bundles.</summary>
public sealed class LocationData : HolderData
{
    public LocationType Location;
    public List<AssetBundleData> AssetBundleDatas { get; set => field = Entries(value); } = [];
}
