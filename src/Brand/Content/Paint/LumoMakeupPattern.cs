using System.Runtime.InteropServices;
using Engine;

namespace Lumora.Content;

/// <summary>The colours of a stroke, from a picture; white without one.</summary>
public sealed class LumoMakeupPattern(Texture? texture, LumoMakeupPattern.FillMode fillMode)
{
    private readonly byte[] _pixels = texture?.Pixels ?? [255, 255, 255, 255];

    public enum FillMode
    {
        /// <summary>Stretched over everything that is painted on: strokes uncover it.</summary>
        CanvasArea = 0,

        /// <summary>Stretched over each stamp.</summary>
        BrushArea = 1,
    }

    public FillMode PatternFillMode => fillMode;

    internal int Width { get; } = texture?.Width ?? 1;

    internal int Height { get; } = texture?.Height ?? 1;

    /// <summary>Red in the lowest byte.</summary>
    internal ReadOnlySpan<uint> Pixels => MemoryMarshal.Cast<byte, uint>(_pixels);
}
