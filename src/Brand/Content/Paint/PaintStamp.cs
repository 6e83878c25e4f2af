/*
 * Finds, for each canvas pixel under a brush print, the matching pixels of print, mask and
 * pattern, and lets an IPixelChange work out the new colour. Press walks Area, the stamp's
 * rectangle cut to the canvas, row by row. The print is stretched over the stamp and the mask over
 * the canvas; the pattern follows its fill mode.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Lumora.Content;

/// <summary>One print of a brush on a canvas of the given size. It keeps to whole pixels, but for soft brushes: their edge would tremble.</summary>
internal readonly ref struct PaintStamp(Vector2 canvasSize, Vector2 corner, LumoMakeupBrush brush, LumoMakeupMask mask, LumoMakeupPattern pattern)
{
    /// <summary>
    /// Hard brushes lose their fractions: corner 10.7 and size 5.9 become 10 and 5. A size below 1
    /// becomes 0, which leaves Area empty.
    /// </summary>
    private readonly Vector2 _corner = brush.IsSoft ? corner : Vector2.Truncate(corner), _size = brush.IsSoft ? brush.Size : Vector2.Truncate(brush.Size);
    private readonly int _canvasWidth = (int)canvasSize.X, _canvasHeight = (int)canvasSize.Y;

    /// <summary>What it can change.</summary>
    public PixelRect Area
    {
        get
        {
            var (from, to) = (Vector2.Clamp(_corner, Vector2.Zero, canvasSize), Vector2.Clamp(_corner + _size, Vector2.Zero, canvasSize));
            var (left, bottom) = ((int)from.X, (int)from.Y);
            // Rounds outwards, so partly covered pixels count: from 2.5 to 6.5 gives left 2 and
            // width 5. A stamp wholly off the canvas has both ends clamped to one edge, so nothing
            // is pressed.
            return new PixelRect(left, bottom, (int)MathF.Ceiling(to.X) - left, (int)MathF.Ceiling(to.Y) - bottom);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // The first strokes must not stutter.
    public void Press<T>(Span<uint> canvas, T change) where T : struct, IPixelChange
    {
        var area = Area;
        var perStamp = pattern.PatternFillMode == LumoMakeupPattern.FillMode.BrushArea;
        var (perWidth, perHeight, mix) = (1 / _size.X, 1 / _size.Y, brush.MixColor);
        var (print, printWidth, printHeight) = brush.Print;
        var patternPixels = pattern.PatternPixels;
        var (perCanvasWidth, perCanvasHeight) = (1f / _canvasWidth, 1f / _canvasHeight);
        for (var y = area.Y; y < area.Y + area.Height; y++)
        {
            // Where the middle of the row lies in the stamp, and on the whole canvas.
            var (inStamp, onCanvas) = ((y - _corner.Y + 0.5f) * perHeight, (y + 0.5f) * perCanvasHeight);
            var brushRow = print.AsSpan(At(inStamp, printHeight) * printWidth, printWidth);
            var maskRow = mask.MaskAlphas.AsSpan(At(onCanvas, mask.MaskHeight) * mask.MaskWidth, mask.MaskWidth);
            var patternRow = patternPixels.Slice(At(perStamp ? inStamp : onCanvas, pattern.MaskHeight) * pattern.MaskWidth, pattern.MaskWidth);
            // Canvas rows must lie one after another, each _canvasWidth long.
            var row = canvas.Slice(y * _canvasWidth + area.X, area.Width);
            for (var i = 0; i < row.Length; i++)
            {
                (inStamp, onCanvas) = ((area.X + i - _corner.X + 0.5f) * perWidth, (area.X + i + 0.5f) * perCanvasWidth);
                row[i] = change.Of(row[i], maskRow[At(onCanvas, maskRow.Length)], brushRow[At(inStamp, brushRow.Length)], mix,
                    patternRow[At(perStamp ? inStamp : onCanvas, patternRow.Length)]);
            }
        }
    }

    /// <summary>
    /// Turns a share into an index: 0.5 of 64 gives 32. The clamp is needed because the middle of a
    /// soft stamp's edge pixel can lie outside the stamp.
    /// </summary>
    private static int At(float share, int count) => Math.Clamp((int)(share * count), 0, count - 1);
}
