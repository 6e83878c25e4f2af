using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// A database file of the game. Connections live for one piece of work and are never pooled: an upgrade replaces the file, and
/// a pooled connection would go on writing to the old one.
/// </summary>
internal sealed class StoreFile(string path, bool readOnly = false)
{
    /// <summary>Marks the file as ours ("CoDa").</summary>
    public const int ApplicationId = 0x436F4461;

    /// <summary>Of the tables' form. Raise it when an older program could no longer use the file.</summary>
    public const int FormatVersion = 1;

    /// <summary>No release will ever get there: such a number is damage.</summary>
    private const int ImpossibleFormat = 1000;

    /// <summary>For tests: what a disk may do to a connection.</summary>
    internal static Action<SqliteConnection>? Opened { get; set; }

    public string Path => path;

    public bool ReadOnly => readOnly;

    public string Journal => path + "-journal";

    /// <exception cref="StoreOutOfReachException">Nobody may look.</exception>
    public bool Exists => StoreSteps.IsThere(path);

    /// <exception cref="SqliteException">The file can't be opened; it is never made.</exception>
    public SqliteConnection ConnectDB()
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Mode = readOnly ? SqliteOpenMode.ReadOnly : SqliteOpenMode.ReadWrite,
            Pooling = false,
            DefaultTimeout = 1,
        }.ToString());
        try
        {
            connection.Open();
            // With less, a power cut right after a save can bring the journal back and with it the state before that save.
            connection.Execute("PRAGMA synchronous = EXTRA");
            Opened?.Invoke(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Checks and reads the whole file at one moment. Finishes a save that a crash interrupted.</summary>
    /// <exception cref="StoreOutOfReachException">The file can't be read now, which says nothing about what it holds.</exception>
    public StoreContent Read() => Read(isWhole: true);

    /// <summary>Only which content it shipped with, which takes a tenth of the time. The rest may be damaged.</summary>
    /// <exception cref="StoreOutOfReachException">As above.</exception>
    public StoreContent ReadVersion() => Read(isWhole: false);

    private StoreContent Read(bool isWhole)
    {
        try
        {
            using var connection = ConnectDB();
            using var moment = connection.BeginTransaction(deferred: true);
            if (connection.Read<long>("PRAGMA application_id") != ApplicationId) return new StoreContent("it is no database of this game");
            var format = (int)connection.Read<long>("PRAGMA user_version");
            if (format is < 0 or >= ImpossibleFormat) return new StoreContent($"its format can't be {format}");
            if (format > FormatVersion) return new StoreContent(null, format);
            if (isWhole && connection.Read<string>("PRAGMA integrity_check(1)") is not "ok" and var problem) return new StoreContent(problem);
            var names = connection.ReadAll("SELECT name FROM sqlite_master WHERE type = 'table'", row => row.GetString(0));
            if (!names.Contains(StoreTable.States)) return new StoreContent("it has no states");
            var (version, fingerprint) = names.Contains("db_version")
                ? ((int)connection.Read<long>("SELECT db_version_version FROM db_version"), connection.Read<string>("SELECT db_version_content FROM db_version"))
                : (0, null);
            var content = new StoreContent(null, format, version, fingerprint ?? "");
            return !isWhole ? content : content with
            {
                Saves = SaveCount.Read(connection),
                Tables = names.Where(StoreTable.IsOurs).ToDictionary(name => name, name => new StoreTable(name).Read(connection)),
            };
        }
        catch (SqliteException e) when (e.MeansDamage)
        {
            return new StoreContent(e.Message);
        }
        catch (SqliteException e)
        {
            throw new StoreOutOfReachException(e);
        }
        catch (InvalidCastException e)
        {
            return new StoreContent(e.Message);
        }
    }
}
