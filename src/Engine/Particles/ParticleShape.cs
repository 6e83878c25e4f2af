/*
 * Builds four corners for each particle on the processor and draws them all in one call, with
 * turn, size, colour and sheet picture worked out anew each time. The buffers are kept between
 * calls and only grow, so Draw passes on just the part it has filled.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns particles into squares that face the viewer.</summary>
internal sealed class ParticleShape
{
    private static Texture? _soft;
    private FlatVertex[] _corners = [];
    private ushort[] _indices = [];

    /// <summary>A soft round speck.</summary>
    public static Texture Soft => _soft ??= MakeSoft();

    public void Draw(ReadOnlySpan<Particle> particles, ParticleSystem system, in Matrix4x4 view, Vector3 right, Vector3 up)
    {
        Reserve(particles.Length);
        var space = system.Emitter.LeavesBehind ? Matrix4x4.Identity : system.Transform.World;
        // Halved because corners are offset from the middle, while Size runs from edge to edge.
        var scale = system.Transform.WorldScale.X / 2;
        var sheet = new Vector2(system.SheetColumns, system.SheetRows);
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var p = ref particles[i];
            var (sin, cos) = MathF.SinCos(p.Turn * Angles.ToRadians);
            var size = p.Size * system.Emitter.SizeOverAge.At(p.Age) * scale;
            var (x, y) = ((right * cos + up * sin) * size, (up * cos - right * sin) * size);
            var color = p.Color.WithAlpha(p.Color.A * system.Emitter.AlphaOverAge.At(p.Age)).ToBytes();
            // Brings any drawn number onto the sheet: with 4 columns and 2 rows, 13 becomes 5,
            // which is column 1, row 1, so low is (0.25, 0.5) and high (0.5, 1).
            var frame = p.Frame % (system.SheetColumns * system.SheetRows);
            var (low, at) = (new Vector2(frame % system.SheetColumns, frame / system.SheetColumns) / sheet, Vector3.Transform(p.Position, space));
            var high = low + Vector2.One / sheet;
            _corners[i * 4] = new FlatVertex(at - x - y, low, color);
            _corners[i * 4 + 1] = new FlatVertex(at + x - y, new Vector2(high.X, low.Y), color);
            _corners[i * 4 + 2] = new FlatVertex(at + x + y, high, color);
            _corners[i * 4 + 3] = new FlatVertex(at - x + y, new Vector2(low.X, high.Y), color);
        }
        var texture = (system.Texture ?? Soft).Handle;
        Host.Platform.Graphics.DrawTriangles(_corners.AsSpan(0, particles.Length * 4), _indices.AsSpan(0, particles.Length * 6), texture, view, null, !system.IsOverlay && !system.IsInFront);
    }

    private void Reserve(int count)
    {
        if (_corners.Length >= count * 4) return;
        // Doubling keeps reallocation rare: 40 particles make room for 80. The cap of 16383
        // squares keeps the highest corner index, 65531, within a ushort.
        var room = Math.Min(Math.Max(count, 32) * 2, ushort.MaxValue / 4);
        (_corners, _indices) = (new FlatVertex[room * 4], new ushort[room * 6]);
        // Each square gets corners 0, 1, 2 and 0, 2, 3. This pattern doesn't depend on the
        // particles, so it is written only when the buffers grow.
        for (var i = 0; i < room; i++)
            for (var k = 0; k < 6; k++) _indices[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2));
    }

    private static Texture MakeSoft()
    {
        const int Size = 32;
        var texture = new Texture(Size, Size) { HasMipmaps = true };
        for (var i = 0; i < Size * Size; i++)
        {
            // Measured from pixel centres: near 0 in the middle, 1 at the inscribed circle, about
            // 1.37 in the corners, where the clamp makes alpha 0.
            var far = new Vector2(i % Size + 0.5f - Size / 2, i / Size + 0.5f - Size / 2).Length() / (Size / 2);
            texture.Pixels.AsSpan(i * 4, 3).Fill(255);
            texture.Pixels[i * 4 + 3] = (byte)(255 * Easing.Of(Ease.InOutSine, Math.Clamp(1 - far, 0, 1)));
        }
        return texture;
    }
}
