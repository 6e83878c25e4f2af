namespace Lumora.Content;

/// <summary>Makes sure that a location can be used. Shipped ones always can; nobody runs a server or sends resources on demand.</summary>
public sealed class LocationLoadRequest(LocationData location) : LoadRequest
{
    protected override float RequestProgress => 1;

    protected override bool LoadTick()
    {
        if (location.Location != LocationType.Streaming) Error = "this platform NOT be supported.";
        return true;
    }
}
