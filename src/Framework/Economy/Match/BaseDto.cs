namespace Zelvora.Economy;

/// <summary>
/// A message between players of one match. Its bytes are its fields and nothing else, so the channel must tell which kind it is.
/// </summary>
public abstract class BaseDto
{
    public byte[] Serialize()
    {
        using var buffer = new MemoryStream();
        using var writer = new BinaryWriter(buffer);
        DoSerialize(writer);
        writer.Flush();
        return buffer.ToArray();
    }

    /// <exception cref="EndOfStreamException">There are fewer bytes than the message has; it keeps the fields read so far.</exception>
    public void Desserialize(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        DoDesserialize(reader);
    }

    protected virtual void DoSerialize(BinaryWriter writer) { }

    protected virtual void DoDesserialize(BinaryReader reader) { }
}

/// <summary>From now on all draw the same numbers.</summary>
public sealed class SyncRealtimeDto : BaseDto
{
    public int randomSeed;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(randomSeed);

    protected override void DoDesserialize(BinaryReader reader) => randomSeed = reader.ReadInt32();
}

public sealed class GameOverDto : BaseDto
{
    public int score;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(score);

    protected override void DoDesserialize(BinaryReader reader) => score = reader.ReadInt32();
}

public sealed class ReadyDto : BaseDto
{
    public int level;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(level);

    protected override void DoDesserialize(BinaryReader reader) => level = reader.ReadInt32();
}

/// <summary>Has no fields: that it comes is all it says.</summary>
public sealed class PingDto : BaseDto;
