/*
 * Writes a chosen place in the drawing order into a material, on the first frame or whenever
 * another component asks, and finds the material through the object's renderer when none was
 * assigned.
 */
using Engine;

namespace Lumora.Content;

/// <summary>Gives a material its place in the order of drawing.</summary>
public sealed class LumoRenderQueueSetter : Component
{
    [Setting] private Material? m_TargetMaterial;

    [Setting] public bool m_ExecuteOnStart { get; set; } = true;

    /// <summary>This object's own, unless another was set.</summary>
    public Material? TargetMaterial { get => m_TargetMaterial ??= Get<Renderer>()?.Material; set => m_TargetMaterial = value; }

    [Setting] public LumoRenderQueue TargetQueue { get; set; } = new(RenderQueueBand.Transparent, 0);

    public override void OnFirstFrame()
    {
        if (m_ExecuteOnStart) Execute();
    }

    public void Execute()
    {
        // With no material set and no renderer to take one from, nothing is written, and the
        // lookup is tried again at the next call.
        if (TargetMaterial is { } material) material.Queue = TargetQueue.Value;
    }

    public void SetQueue(RenderQueueBand queue, int offset)
    {
        TargetQueue = new LumoRenderQueue(queue, offset);
        Execute();
    }
}
