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
