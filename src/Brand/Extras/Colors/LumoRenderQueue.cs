namespace Lumora.Content;

/// <summary>The usual places in the order of drawing: see <see cref="Engine.Material.Queue"/>.</summary>
public enum RenderQueueBand
{
    Background = 1000,
    Geometry = 2000,
    AlphaTest = 2450,
    GeometryLast = 2500,
    Transparent = 3000,
    Overlay = 4000,
}

/// <summary>A material's place in the order of drawing: a band, and so many steps behind its start.</summary>
public sealed record LumoRenderQueue
{
    public LumoRenderQueue(RenderQueueBand queue, int offset) => Set(queue, offset);

    public RenderQueueBand Queue { get; private set; }

    public int Offset { get; private set; }

    public int Value => GetQueueValue(Queue) + Offset;

    public void Set(RenderQueueBand queue, int offset) => (Queue, Offset) = (queue, offset);

    /// <summary>All kinds of solid things start together.</summary>
    public static int GetQueueValue(RenderQueueBand queue) => queue switch
    {
        RenderQueueBand.Background or RenderQueueBand.AlphaTest or RenderQueueBand.Transparent or RenderQueueBand.Overlay => (int)queue,
        _ => (int)RenderQueueBand.Geometry,
    };
}
