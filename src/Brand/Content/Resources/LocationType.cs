namespace Lumora.Content;

public enum LocationType
{
    /// <summary>Shipped with the game.</summary>
    Streaming = 0,
    Server = 1,

    /// <summary>Fetched by the system on demand.</summary>
    ODR = 2,
}
