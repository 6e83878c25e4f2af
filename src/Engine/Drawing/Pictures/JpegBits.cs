/*
 * Turns each block into wave strengths, rounds them to steps and writes them as Huffman codes,
 * each followed by its number's own bits. WriteBlock leads: Transform fills _steps, then
 * WriteNumber and Write push bits through a buffer that carries an unfinished byte over to the
 * next block. So the blocks of one scan go through one instance in file order, and End comes last.
 */
using System.Numerics;

namespace Engine;

/// <summary>Packs blocks of 8 x 8 values into a JPEG file's stream of bits.</summary>
internal sealed class JpegBits(Stream file)
{
    private static readonly float[] Waves = MakeWaves();

    private readonly float[] _turned = new float[64];
    private readonly int[] _steps = new int[64];
    private uint _bits;
    private int _count;

    /// <summary>Gives the block's average, from which the next block of its kind counts.</summary>
    public int WriteBlock(ReadOnlySpan<float> values, byte[] steps, int lastAverage, JpegCode averages, JpegCode others)
    {
        Transform(values, steps);
        WriteNumber(averages, 0, _steps[0] - lastAverage);
        var zeros = 0;
        for (var i = 1; i < 64; i++)
        {
            var value = _steps[JpegTables.ZigZag[i]];
            if (value == 0)
            {
                zeros++;
                continue;
            }
            // A symbol has room for 15 zeros, so every sixteen before a value get a code of their
            // own: 20 zeros give one, and 4 remain.
            for (; zeros > 15; zeros -= 16) Write(others.Bits[0xF0], others.Lengths[0xF0]);
            WriteNumber(others, zeros, value);
            zeros = 0;
        }
        // One code stands for all zeros up to the block's end; a block whose last wave is not 0
        // gets none.
        if (zeros > 0) Write(others.Bits[0], others.Lengths[0]);
        return _steps[0];
    }

    /// <summary>From 64 values to the strengths of 64 waves, counted in steps.</summary>
    private void Transform(ReadOnlySpan<float> values, byte[] steps)
    {
        for (var row = 0; row < 8; row++)
            for (var wave = 0; wave < 8; wave++)
            {
                var sum = 0f;
                for (var i = 0; i < 8; i++) sum += values[row * 8 + i] * Waves[wave * 8 + i];
                _turned[row * 8 + wave] = sum;
            }
        for (var wave = 0; wave < 8; wave++)
            for (var column = 0; column < 8; column++)
            {
                var sum = 0f;
                for (var i = 0; i < 8; i++) sum += _turned[i * 8 + column] * Waves[wave * 8 + i];
                _steps[wave * 8 + column] = (int)MathF.Round(sum / steps[wave * 8 + column]);
            }
    }

    private static float[] MakeWaves()
    {
        var waves = new float[64];
        for (var i = 0; i < 64; i++)
            waves[i] = (i < 8 ? MathF.Sqrt(0.125f) : 0.5f) * MathF.Cos((2 * (i % 8) + 1) * (i / 8) * MathF.PI / 16);
        return waves;
    }

    /// <summary>
    /// The symbol holds the run of zeros above its lower four bits and the value's bit length in
    /// them. Negative values are sent less one: 5 becomes 101, -5 becomes 010.
    /// </summary>
    private void WriteNumber(JpegCode code, int zeros, int value)
    {
        var length = 32 - BitOperations.LeadingZeroCount((uint)Math.Abs(value));
        var symbol = zeros << 4 | length;
        Write(code.Bits[symbol], code.Lengths[symbol]);
        if (length > 0) Write((value < 0 ? value - 1 : value) & ((1 << length) - 1), length);
    }

    private void Write(int bits, int length)
    {
        _bits = _bits << length | (uint)bits;
        for (_count += length; _count >= 8; _count -= 8)
        {
            var whole = (byte)(_bits >> (_count - 8));
            file.WriteByte(whole);
            if (whole == 0xFF) file.WriteByte(0);
        }
    }

    /// <summary>
    /// Ones fill the last byte: with 3 bits waiting, five complete it and two are never written.
    /// </summary>
    public void End() => Write(0x7F, 7);
}
