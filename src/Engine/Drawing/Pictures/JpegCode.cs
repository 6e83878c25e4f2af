namespace Engine;

/// <summary>Short bit patterns for frequent symbols: how many there are of each length, and the symbols in that order.</summary>
internal sealed class JpegCode
{
    public JpegCode(byte id, byte[] counts, byte[] values)
    {
        (Id, Counts, Values) = (id, counts, values);
        for (int length = 1, bits = 0, next = 0; length <= 16; length++, bits <<= 1)
            for (var i = 0; i < counts[length - 1]; i++)
                (Bits[values[next]], Lengths[values[next++]]) = (bits++, length);
    }

    public byte Id { get; }

    public byte[] Counts { get; }

    public byte[] Values { get; }

    public int[] Bits { get; } = new int[256];

    public int[] Lengths { get; } = new int[256];
}
