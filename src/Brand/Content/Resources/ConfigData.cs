namespace Lumora.Content;

/// <summary>The resource catalogue: which bundles there are, where they lie, and what is in them. The build writes it.</summary>
public sealed class ConfigData
{
    public List<LocationData> LocationDatas { get; set => field = value ?? []; } = [];
}
