using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Lumora.Content;

/// <summary>One print of a brush in a layer.</summary>
internal readonly ref struct PaintStamp(
    uint[] layer, Texture canvas, Vector2 corner, LumoMakeupBrush brush, LumoMakeupMask mask, LumoMakeupPattern pattern, bool erases)
{
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Press()
    {
        var (left, bottom) = ((int)corner.X, (int)corner.Y);
        var (width, height) = ((int)brush.Size.X, (int)brush.Size.Y);
        var perStamp = pattern.PatternFillMode == LumoMakeupPattern.FillMode.BrushArea;
        for (var y = Math.Max(0, bottom); y < Math.Min(canvas.Height, bottom + height); y++)
        {
            // Where the middle of the row lies in the stamp, and on the whole canvas.
            var (inStamp, onCanvas) = ((y - bottom + 0.5f) / height, (y + 0.5f) / canvas.Height);
            var brushRow = brush.Alphas.Slice(Row(inStamp, brush.MaskHeight) * brush.MaskWidth, brush.MaskWidth);
            var maskRow = mask.Alphas.Slice(Row(onCanvas, mask.MaskHeight) * mask.MaskWidth, mask.MaskWidth);
            var patternRow = pattern.Pixels.Slice(Row(perStamp ? inStamp : onCanvas, pattern.Height) * pattern.Width, pattern.Width);
            for (var x = Math.Max(0, left); x < Math.Min(canvas.Width, left + width); x++)
            {
                (inStamp, onCanvas) = ((x - left + 0.5f) / width, (x + 0.5f) / canvas.Width);
                var strength = brushRow[Row(inStamp, brushRow.Length)];
                if (strength == 0 || maskRow[Row(onCanvas, maskRow.Length)] == 0) continue;
                ref var pixel = ref layer[y * canvas.Width + x];
                pixel = erases ? Erase(pixel, strength) : Paint(pixel, strength, patternRow[Row(perStamp ? inStamp : onCanvas, patternRow.Length)], perStamp);
            }
        }
    }

    private static int Row(float share, int count) => Math.Min((int)(share * count), count - 1);

    private static uint Erase(uint pixel, byte strength) => pixel & 0xFFFFFF | (uint)Math.Max(0, (int)(pixel >> 24) - strength) << 24;

    /// <summary>A pattern that lies under the whole canvas shows no more of itself than it has.</summary>
    private static uint Paint(uint pixel, byte strength, uint color, bool perStamp) =>
        color & 0xFFFFFF | Math.Min((pixel >> 24) + strength, perStamp ? 255 : color >> 24) << 24;
}
