using System.Text;
using System.Threading.Tasks;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// All resources in one file. An old disk takes its time for each file that is opened, and so does a virus scanner; a scene needs a
/// hundred of them. This one is opened once and then read through on another thread, so that the system has it in memory before anybody asks.
/// </summary>
public sealed class ResourcePack
{
    private const int Mark = 0x31504452, PieceBytes = 1 << 20;

    private readonly SafeFileHandle _file;
    private readonly Dictionary<string, (long At, int Length)> _parts = [];

    /// <param name="file">The pack.</param>
    /// <param name="root">The folder whose files it stands for.</param>
    /// <exception cref="IOException">It can't be read.</exception>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    internal ResourcePack(string file, string root)
    {
        _file = File.OpenHandle(file);
        try
        {
            var parts = ReadIndex(_file, out var at);
            foreach (var (name, length) in parts)
            {
                if (name.Contains('\0')) throw new InvalidDataException("A name is none");
                _parts[Path.Combine(root, name.Replace('/', Path.DirectorySeparatorChar))] = (at, length);
                at += length;
            }
            if (at != RandomAccess.GetLength(_file)) throw new InvalidDataException("The end is missing");
        }
        catch
        {
            // Held open, a damaged one could not be replaced.
            _file.Dispose();
            throw;
        }
    }

    /// <summary>The full names that the files would have.</summary>
    internal IEnumerable<string> Files => _parts.Keys;

    internal bool Has(string file) => _parts.ContainsKey(file);

    internal Stream Open(string file)
    {
        var (at, length) = _parts[file];
        return new BufferedStream(new PartStream(_file, at, length));
    }

    internal byte[] Read(string file)
    {
        var (at, length) = _parts[file];
        var bytes = new byte[length];
        for (int read, done = 0; done < length; done += read)
            if ((read = RandomAccess.Read(_file, bytes.AsSpan(done), at + done)) == 0) throw new EndOfStreamException(file);
        return bytes;
    }

    /// <summary>In the order in which it lies on the disk, which is quick even on an old one.</summary>
    internal void ReadThrough() => Task.Factory.StartNew(() =>
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        try
        {
            var piece = new byte[PieceBytes];
            for (long read, at = 0; (read = RandomAccess.Read(_file, piece, at)) > 0; at += read) { }
        }
        catch (IOException e)
        {
            // Whoever needs the part that can't be read will tell.
            Log.Debug($"The resources can't be read ahead: {e.Message}");
        }
    }, TaskCreationOptions.LongRunning);

    /// <summary>Packs a folder, unless the file is up to date.</summary>
    public static void Make(string folder, string file)
    {
        var sources = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories)
            .Select(source => (Name: Path.GetRelativePath(folder, source.FullName).Replace('\\', '/'), File: source)).OrderBy(static s => s.Name, StringComparer.Ordinal).ToList();
        if (IsUpToDate(file, sources)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var unfinished = $"{file}.{Environment.ProcessId}";
        using (var writer = new BinaryWriter(File.Create(unfinished)))
        {
            writer.Write(Mark);
            writer.Write(sources.Count);
            foreach (var (name, source) in sources)
            {
                writer.Write(name);
                writer.Write((int)source.Length);
            }
            foreach (var (_, source) in sources)
            {
                using var from = source.OpenRead();
                from.CopyTo(writer.BaseStream);
            }
        }
        File.Move(unfinished, file, overwrite: true);
    }

    private static bool IsUpToDate(string file, List<(string Name, FileInfo File)> sources)
    {
        if (!File.Exists(file) || sources.Exists(source => source.File.LastWriteTimeUtc > File.GetLastWriteTimeUtc(file))) return false;
        try
        {
            using var handle = File.OpenHandle(file);
            return ReadIndex(handle, out _).SequenceEqual(sources.Select(static s => (s.Name, (int)s.File.Length)));
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException)
        {
            return false;
        }
    }

    /// <param name="file">The pack.</param>
    /// <param name="end">Where the first part begins.</param>
    private static List<(string Name, int Length)> ReadIndex(SafeFileHandle file, out long end)
    {
        using var reader = new BinaryReader(new BufferedStream(new PartStream(file, 0, int.MaxValue), 1 << 17), Encoding.UTF8);
        if (reader.ReadInt32() != Mark) throw new InvalidDataException("These are no resources");
        var parts = new List<(string, int)>();
        try
        {
            for (var left = reader.ReadInt32(); left > 0; left--) parts.Add((reader.ReadString(), reader.ReadInt32()));
        }
        catch (FormatException e)
        {
            throw new InvalidDataException("A name has no length", e);
        }
        end = reader.BaseStream.Position;
        return parts;
    }
}
