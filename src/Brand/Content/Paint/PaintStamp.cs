using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Lumora.Content;

/// <summary>One print of a brush on a canvas of the given size.</summary>
internal readonly ref struct PaintStamp(Vector2 size, Vector2 corner, LumoMakeupBrush brush, LumoMakeupMask mask, LumoMakeupPattern pattern)
{
    private readonly int _left = (int)corner.X, _bottom = (int)corner.Y, _width = (int)brush.Size.X, _height = (int)brush.Size.Y;
    private readonly int _canvasWidth = (int)size.X, _canvasHeight = (int)size.Y;

    /// <summary>What it can change.</summary>
    public PixelRect Area
    {
        get
        {
            var (left, bottom) = (Math.Clamp(_left, 0, _canvasWidth), Math.Clamp(_bottom, 0, _canvasHeight));
            return new PixelRect(left, bottom, Math.Clamp(_left + _width, left, _canvasWidth) - left, Math.Clamp(_bottom + _height, bottom, _canvasHeight) - bottom);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // The first strokes must not stutter.
    public void Press<T>(Span<uint> canvas, T change) where T : struct, IPixelChange
    {
        var area = Area;
        var perStamp = pattern.PatternFillMode == LumoMakeupPattern.FillMode.BrushArea;
        var (perWidth, perHeight, mix) = (1f / _width, 1f / _height, brush.MixColor);
        var patternPixels = pattern.PatternPixels;
        var (perCanvasWidth, perCanvasHeight) = (1f / _canvasWidth, 1f / _canvasHeight);
        for (var y = area.Y; y < area.Y + area.Height; y++)
        {
            // Where the middle of the row lies in the stamp, and on the whole canvas.
            var (inStamp, onCanvas) = ((y - _bottom + 0.5f) * perHeight, (y + 0.5f) * perCanvasHeight);
            var brushRow = brush.MaskAlphas.AsSpan(At(inStamp, brush.MaskHeight) * brush.MaskWidth, brush.MaskWidth);
            var maskRow = mask.MaskAlphas.AsSpan(At(onCanvas, mask.MaskHeight) * mask.MaskWidth, mask.MaskWidth);
            var patternRow = patternPixels.Slice(At(perStamp ? inStamp : onCanvas, pattern.MaskHeight) * pattern.MaskWidth, pattern.MaskWidth);
            var row = canvas.Slice(y * _canvasWidth + area.X, area.Width);
            for (var i = 0; i < row.Length; i++)
            {
                (inStamp, onCanvas) = ((area.X + i - _left + 0.5f) * perWidth, (area.X + i + 0.5f) * perCanvasWidth);
                row[i] = change.Of(row[i], maskRow[At(onCanvas, maskRow.Length)], brushRow[At(inStamp, brushRow.Length)], mix,
                    patternRow[At(perStamp ? inStamp : onCanvas, patternRow.Length)]);
            }
        }
    }

    private static int At(float share, int count) => Math.Min((int)(share * count), count - 1);
}
