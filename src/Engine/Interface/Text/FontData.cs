/*
 * Reads numbers at offsets from a movable start, so nested tables are followed with At while the
 * bytes stay shared. Reads beyond the array throw, but a table's own end is not checked.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads big-endian numbers out of a font file.</summary>
internal readonly struct FontData(byte[] bytes, int start)
{
    public int Start => start;

    public FontData At(int offset) => new(bytes, start + offset);

    public byte Byte(int offset) => bytes[start + offset];

    public int Unsigned(int offset) => BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(start + offset));

    public int Signed(int offset) => BinaryPrimitives.ReadInt16BigEndian(bytes.AsSpan(start + offset));

    public int Long(int offset) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(start + offset));

    public string Tag(int offset) => System.Text.Encoding.ASCII.GetString(bytes, start + offset, 4);
}
