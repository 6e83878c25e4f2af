using System.Runtime.InteropServices;
using Engine;

namespace Lumora.Content;

/// <summary>The colours of a stroke, from a picture; white without one.</summary>
public sealed class LumoMakeupPattern
{
    private byte[] _pixels = [];

    public LumoMakeupPattern(Texture? texture, FillMode fillMode) => (PatternMask, PatternFillMode) = (texture, fillMode);

    public enum FillMode
    {
        /// <summary>Stretched over everything that is painted on: strokes uncover it.</summary>
        CanvasArea = 0,

        /// <summary>Stretched over each stamp.</summary>
        BrushArea = 1,
    }

    /// <summary>Takes over a picture's colours.</summary>
    public Texture? PatternMask
    {
        set => (MaskWidth, MaskHeight, _pixels) = value is null ? (1, 1, [255, 255, 255, 255]) : (value.Width, value.Height, value.PixelsToUpload);
    }

    public FillMode PatternFillMode { get; set; }

    public int MaskWidth { get; private set; }

    public int MaskHeight { get; private set; }

    /// <summary>Red in the lowest byte.</summary>
    public ReadOnlySpan<uint> PatternPixels => MemoryMarshal.Cast<byte, uint>(_pixels);
}
