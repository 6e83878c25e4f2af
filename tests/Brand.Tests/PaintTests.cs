using System.Diagnostics;
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class PaintTests : IDisposable
{
    private const int Size = 512;

    private readonly HeadlessHost _host = new(new HostSettings());
    private readonly Material _face = new("Head");

    public void Dispose() => _host.Dispose();

    private Color At(int x, int y)
    {
        var texture = _face.GetTexture("_DetailTex1")!;
        var p = texture.Pixels.AsSpan((y * texture.Width + x) * 4, 4);
        return new Color(p[0] / 255f, p[1] / 255f, p[2] / 255f, p[3] / 255f);
    }

    private LumoMakeupPaintKit MakeKit(Color ground)
    {
        var kit = new LumoMakeupPaintKit(_face, "_DetailTex1", Size, Size, ground) { CurrentBrush = new LumoMakeupBrush(null), CurrentPaintMask = new LumoMakeupMask(null) };
        kit.CurrentBrush.SetSize(32);
        return kit;
    }

    private static LumoMakeupPattern Plain(byte r, byte g, byte b, byte a) =>
        new(new Texture(1, 1, [r, g, b, a]), LumoMakeupPattern.FillMode.CanvasArea);

    [Fact]
    public void Strokes_fill_gaps_in_their_layer_and_can_be_taken_away_again()
    {
        var kit = MakeKit(Color.White);
        kit.SetCurrentCanvasLayer(2);
        kit.CurrentPattern = Plain(255, 0, 0, 255);
        kit.Paint(new Vector2(0.25f, 0.75f));
        kit.Paint(new Vector2(0.45f, 0.75f));
        kit.Paint(new Vector2(0.9f, 0.75f));
        kit.PaintEnd();
        Assert.Equal(new Color(1, 0, 0), At(180, 384));
        // A jump is no stroke, and v counts from the bottom row.
        Assert.Equal((Color.White, Color.White), (At(330, 384), At(180, 128)));

        kit.SetCurrentCanvasLayer(1);
        kit.CurrentPattern = Plain(0, 0, 255, 255);
        kit.Paint(new Vector2(0.35f, 0.75f));
        Assert.Equal(new Color(1, 0, 0), At(180, 384));
        kit.SetCurrentCanvasLayer(2);
        kit.IsEraseMode = true;
        kit.Paint(new Vector2(0.35f, 0.75f));
        Assert.Equal(new Color(0, 0, 1), At(180, 384));
        kit.Reset();
        Assert.Equal(Color.White, At(180, 384));
    }

    [Fact]
    public void Half_covering_layers_mix_with_what_lies_below()
    {
        var kit = MakeKit(Color.White);
        kit.SetCurrentCanvasLayer(0);
        kit.CurrentPattern = Plain(0, 0, 0, 100);
        kit.Paint(new Vector2(0.5f));
        var mixed = At(256, 256);
        Assert.Equal((155, 255), ((int)MathF.Round(mixed.R * 255), (int)MathF.Round(mixed.A * 255)));
    }

    /// <summary>Colours as 0xAABBGGRR.</summary>
    [Theory]
    [InlineData(false, 0u, 255, 0, 0xFF808080u, 0xFF405060u, 0u)] // The brush doesn't reach it.
    [InlineData(false, 0u, 0, 255, 0xFF808080u, 0xFF405060u, 0u)] // Paint doesn't stick.
    [InlineData(false, 0u, 9, 100, 0xFF808080u, 0xFFC8407Fu, 0x64C9407Fu)] // Grey leaves the pattern, but for one step in light parts.
    [InlineData(false, 0xC8000000u, 255, 100, 0xFF808080u, 0x96000000u, 0x96000000u)] // No more than the pattern has.
    [InlineData(false, 0u, 255, 255, 0xFF0000FFu, 0xFFC84040u, 0xFF910080u)] // Red mixed in.
    [InlineData(true, 0x1E102030u, 255, 50, 0u, 0u, 0x00102030u)]
    [InlineData(true, 0x64102030u, 255, 50, 0u, 0u, 0x32102030u)]
    public void A_stamp_changes_a_pixel(bool erases, uint pixel, int mask, int brush, uint mix, uint pattern, uint expected)
    {
        var kit = MakeKit(Color.White);
        kit.CurrentPattern = new LumoMakeupPattern(null, LumoMakeupPattern.FillMode.CanvasArea);
        PaintKit.PaintPixelDelegate change = erases ? kit.ErasePixel : kit.PaintPixel;
        Assert.Equal($"{expected:X8}", $"{change(pixel, (byte)mask, (byte)brush, mix, pattern):X8}");
    }

    [Fact]
    public void A_kit_paints_in_its_owners_way_and_makes_the_result_the_first_look()
    {
        var kit = MakeKit(Color.White);
        kit.SetCurrentCanvasLayer(1);
        kit.CurrentPattern = Plain(9, 9, 9, 255);
        var calls = 0;
        kit.PaintPixelFunc = (_, _, _, _, _) =>
        {
            calls++;
            return 0xFF000000;
        };
        kit.Paint(new Vector2(0.5f));
        Assert.Equal((32 * 32, Color.Black), (calls, At(256, 256)));
        kit.ApplyToTarget();
        kit.Reset();
        Assert.Equal(Color.Black, At(256, 256));
        // Another picture may have another size.
        kit.ResetByTexture(new Texture(64, 64));
        kit.Paint(new Vector2(0.5f));
        Assert.Equal((64, Color.Black, Color.Clear), (_face.GetTexture("_DetailTex1")!.Width, At(32, 32), At(2, 2)));
    }

    [Fact]
    public void New_lashes_take_the_place_of_the_old_ones_under_the_brush_until_they_are_cleared()
    {
        var kit = MakeKit(Color.Black);
        kit.SetMixMode(QVPaintMode.NonMixOrigin);
        kit.SetCurrentCanvasLayer(1);
        kit.CurrentPattern = Plain(255, 0, 0, 0);
        kit.Paint(new Vector2(0.5f));
        Assert.Equal((0f, Color.Black), (At(256, 256).A, At(100, 100)));
        kit.ResetCurrentLayer();
        Assert.Equal(Color.Black, At(256, 256));
    }

    [Fact]
    public void Soft_strokes_look_the_same_however_slowly_the_finger_moves_and_take_no_memory()
    {
        var tip = new byte[64 * 64];
        for (var i = 0; i < tip.Length; i++) tip[i] = (byte)Math.Clamp(255 * (1.3 - new Vector2(i % 64 - 31.5f, i / 64 - 31.5f).Length() / 24), 0, 255);
        var looks = new List<byte[]>();
        foreach (var steps in (int[])[4, 150])
        {
            var kit = MakeKit(Color.Clear);
            kit.CurrentBrush = new LumoMakeupBrush(tip, 64, new Vector2(40)) { IsSoft = true };
            kit.SetCurrentCanvasLayer(1);
            kit.CurrentPattern = Plain(255, 255, 255, 255);
            var taken = 0L;
            for (var again = 0; again < 2; again++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                for (var i = 0; i <= steps; i++) kit.Paint(new Vector2(0.2f + 0.6f * i / steps, 0.3f + 0.3f * i / steps));
                kit.PaintEnd();
                taken = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            Assert.Equal(0, taken);
            looks.Add([.. _face.GetTexture("_DetailTex1")!.Pixels.Where(static (_, i) => i % 4 == 3)]);
        }
        Assert.All(looks[0].Zip(looks[1]), static p => Assert.InRange(Math.Abs(p.First - p.Second), 0, 12));
        // From bare to covered it takes several pixels.
        Assert.InRange(Enumerable.Range(0, Size).Count(y => looks[0][y * Size + 256] is > 20 and < 235), 8, 40);
    }

    [Fact]
    public void The_plain_kit_paints_straight_into_the_picture()
    {
        var kit = new LumoPaintKit(_face, "_DetailTex1", 64, 64, Color.Clear)
        {
            CurrentBrush = new LumoMakeupBrush([100], 1, new Vector2(20)), CurrentPaintMask = new LumoMakeupMask(null), CurrentPattern = Plain(255, 0, 0, 255),
        };
        kit.Paint(new Vector2(0.5f));
        kit.CurrentBrush = new LumoMakeupBrush([60], 1, new Vector2(20));
        kit.CurrentPattern = Plain(0, 0, 255, 255);
        kit.Paint(new Vector2(0.5f));
        Assert.Equal(new Color(0, 0, 1, 100 / 255f), At(32, 32));
        kit.IsEraseMode = true;
        kit.Paint(new Vector2(0.5f));
        Assert.Equal(40, At(32, 32).A * 255, 0.5f);
        kit.ResetTexture(_face, null);
        Assert.False(kit.CanPaint());
    }

    [Fact]
    public void Only_what_a_stroke_touched_goes_to_the_graphics_processor()
    {
        var kit = MakeKit(Color.White);
        kit.SetCurrentCanvasLayer(1);
        kit.CurrentPattern = Plain(0, 0, 0, 255);
        var (device, _) = ((SilentGraphics)Host.Platform.Graphics, _face.GetTexture("_DetailTex1")!.Handle);
        kit.Paint(new Vector2(0.5f), save: false);
        Assert.Equal(0, device.UpdatedPixels);
        kit.Paint(new Vector2(0.5f + 16f / Size, 0.5f));
        Assert.Equal(48 * 32, device.UpdatedPixels);
    }

    [Fact]
    public void Twenty_stamps_fit_into_a_frame_beside_everything_else()
    {
        var kit = MakeKit(Color.White);
        for (var layer = 0; layer < 6; layer++) kit.SetCurrentCanvasLayer(layer);
        kit.CurrentPattern = Plain(200, 100, 50, 255);
        kit.CurrentBrush!.SetSize(64);
        var best = double.MaxValue;
        for (var run = 0; run < 200; run++)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < 20; i++) kit.Paint(new Vector2(0.2f + i * 0.03f, 0.3f + i * 0.02f));
            kit.PaintEnd();
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
        }
        Assert.InRange(best, 0, 4);
    }
}
