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

    /// <summary>For tests: what a disk may do to a connection.</summary>
    internal static Action<SqliteConnection>? Opened { get; set; }

    public string Path => path;

    public bool ReadOnly => readOnly;

    public string Journal => path + "-journal";

    public bool Exists => File.Exists(path);

    /// <summary>There, sound and within reach.</summary>
    public bool IsGood
    {
        get
        {
            try
            {
                return Exists && Inspect().Damage is null;
            }
            catch (SqliteException)
            {
                return false;
            }
        }
    }

    /// <exception cref="SqliteException">The file can't be opened; it is never made.</exception>
    public SqliteConnection Open()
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

    /// <summary>Looks whether the whole file is sound. Finishes a save that a crash interrupted.</summary>
    /// <exception cref="SqliteException">The file can't be reached, which says nothing about its content.</exception>
    public StoreCondition Inspect()
    {
        try
        {
            using var connection = Open();
            if (connection.Read<long>("PRAGMA application_id") != ApplicationId) return new StoreCondition("it is no database of this game");
            if (connection.Read<string>("PRAGMA quick_check(1)") is not "ok" and var problem) return new StoreCondition(problem);
            connection.Read<long>("SELECT count(*) FROM state");
            var format = (int)connection.Read<long>("PRAGMA user_version");
            return connection.Read<string>("SELECT name FROM sqlite_master WHERE name = 'db_version'") is null
                ? new StoreCondition(null, format)
                : new StoreCondition(null, format, (int)connection.Read<long>("SELECT db_version_version FROM db_version"),
                    connection.Read<string>("SELECT db_version_content FROM db_version") ?? "");
        }
        catch (SqliteException e) when (e.MeansDamage)
        {
            return new StoreCondition(e.Message);
        }
    }
}
