using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Zelvora.Persistence;

/// <summary>Statements with values bound as $1, $2 and so on.</summary>
internal static class SqliteExtensions
{
    extension(SqliteException e)
    {
        /// <summary>The content is wrong, as opposed to a file that is locked, forbidden or on a failing disk.</summary>
        public bool MeansDamage => e.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR;

        public bool MeansFullDisk => e.SqliteErrorCode == raw.SQLITE_FULL;

        /// <summary>As opposed to a disk that is too full to finish an interrupted save.</summary>
        public bool IsReadError => e.SqliteExtendedErrorCode is raw.SQLITE_IOERR_READ or raw.SQLITE_IOERR_SHORT_READ;
    }

    extension(SqliteConnection connection)
    {
        public int Execute(string statement, params object[] values)
        {
            using var command = connection.Command(statement, values);
            return command.ExecuteNonQuery();
        }

        /// <summary>The first value; none when there is no row.</summary>
        public T? Read<T>(string statement, params object[] values)
        {
            using var command = connection.Command(statement, values);
            return command.ExecuteScalar() is T value ? value : default;
        }

        public List<T> ReadAll<T>(string statement, Func<SqliteDataReader, T> row, params object[] values)
        {
            using var command = connection.Command(statement, values);
            using var reader = command.ExecuteReader();
            var rows = new List<T>();
            while (reader.Read()) rows.Add(row(reader));
            return rows;
        }

        private SqliteCommand Command(string statement, object[] values)
        {
            var command = connection.CreateCommand();
            command.CommandText = statement;
            for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
            return command;
        }
    }

    /// <summary>A table or column name as it may stand in a statement, whatever it holds.</summary>
    public static string Quoted(this string name) => $"\"{name.Replace("\"", "\"\"", StringComparison.Ordinal)}\"";
}
