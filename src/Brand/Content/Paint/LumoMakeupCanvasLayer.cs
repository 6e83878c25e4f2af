namespace Lumora.Content;

/// <summary>One sheet of paint; those with higher ids cover the others.</summary>
public sealed class LumoMakeupCanvasLayer(int layerId, int pixelCount) : IComparable<LumoMakeupCanvasLayer>
{
    public int LayerId => layerId;

    /// <summary>Red in the lowest byte.</summary>
    public uint[] LayerPixels { get; } = new uint[pixelCount];

    /// <summary>Nothing is on it afterwards.</summary>
    public void Reset() => Array.Clear(LayerPixels);

    public int CompareTo(LumoMakeupCanvasLayer? other) => other is null ? 1 : layerId.CompareTo(other.LayerId);
}
