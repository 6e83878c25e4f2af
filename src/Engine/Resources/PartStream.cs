/*
 * Serves a stretch of an open file as a read-only stream. Each read adds start to Position and
 * names that place to the handle, so several streams can share one handle while each keeps its own
 * place.
 */
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>A part of a file that several threads read at once.</summary>
internal sealed class PartStream(SafeFileHandle file, long start, int length) : Stream
{
    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => false;
    public override long Length => length;
    public override long Position { get; set; }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        // Clamped at the part's end: with length 10 and Position 8, a buffer of 4 gets 2 bytes,
        // and the next read gets 0.
        var count = (int)Math.Min(buffer.Length, Math.Max(0, length - Position));
        var read = count == 0 ? 0 : RandomAccess.Read(file, buffer[..count], start + Position);
        Position += read;
        return read;
    }

    public override long Seek(long offset, SeekOrigin origin) => Position = offset + origin switch
    {
        SeekOrigin.Current => Position,
        SeekOrigin.End => length,
        _ => 0,
    };

    public override void Flush() { }

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
