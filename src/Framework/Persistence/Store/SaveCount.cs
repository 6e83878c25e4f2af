using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// Each save leaves a higher number in the file. So the game notices when a synchronised folder or a restored backup has laid another
/// copy over the open save, and a start knows which of two files is the later one.
/// </summary>
internal static class SaveCount
{
    public static long Read(SqliteConnection connection) =>
        connection.Read<long>("SELECT COUNT(*) FROM sqlite_master WHERE name = 'last_save'") == 0 ? 0 : connection.Read<long>("SELECT last_save_number FROM last_save");

    /// <param name="connection">Inside the save's transaction.</param>
    /// <param name="saves">The new number.</param>
    public static void Write(SqliteConnection connection, long saves)
    {
        // Files of earlier versions have no such table.
        connection.Execute("CREATE TABLE IF NOT EXISTS last_save (last_save_number INTEGER NOT NULL)");
        if (connection.Execute("UPDATE last_save SET last_save_number = $1", saves) == 0) connection.Execute("INSERT INTO last_save VALUES ($1)", saves);
    }
}
