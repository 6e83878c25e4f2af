using System.Threading.Tasks;

namespace Engine;

/// <summary>Reads the file of a resource on another thread, so that the load after it waits for no disk. A template has no file, and is ready at once.</summary>
public sealed class ResourceReading : IPolled
{
    private const int PieceBytes = 1 << 16;

    private readonly Task _work;
    private float _progress;

    internal ResourceReading(string? file) => _work = file is null ? Task.CompletedTask : FileWork.Do(() => Read(file));

    public bool IsDone => _work.IsCompleted;

    /// <summary>0 to 1.</summary>
    public float Progress => IsDone ? 1 : Volatile.Read(ref _progress);

    /// <summary>The system keeps in memory what was just read.</summary>
    private void Read(string file)
    {
        using var stream = Resources.OpenFile(file);
        var (piece, done) = (new byte[PieceBytes], 0L);
        for (int read; (read = stream.Read(piece)) > 0;) Volatile.Write(ref _progress, (float)(done += read) / stream.Length);
    }
}
