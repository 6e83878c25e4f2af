/*
 * Builds a SQLite file from a folder of JSON texts. Make writes under a temporary name and moves
 * the result into place at the end, so a failure on the way leaves an existing file as it was. In
 * between, Fill creates the tables in a fixed order and feeds names, ids and texts to a running
 * SHA-256 hash. That hash ends up in db_version beside the version number.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// Makes the database that ships with the game from readable texts: "tables.json" names the version and the tables, and a file
/// named after a table holds its rows. The same texts always give the same bytes.
/// </summary>
public static class ShippedDatabase
{
    public static void Make(string sourceFolder, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = $"{file}.{Environment.ProcessId}";
        File.Delete(unfinished);
        // Without pooling, disposing the connection really closes the file, which the move below
        // needs.
        using (var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = unfinished, Pooling = false }.ToString()))
        {
            connection.Open();
            // These settings give up crash protection for speed, as the file can be made again
            // from its texts. They come before the transaction because SQLite doesn't change them
            // inside one.
            connection.Execute("PRAGMA journal_mode = MEMORY");
            connection.Execute("PRAGMA synchronous = OFF");
            connection.Execute($"PRAGMA application_id = {StoreFile.ApplicationId}");
            connection.Execute($"PRAGMA user_version = {StoreFile.FormatVersion}");
            using var transaction = connection.BeginTransaction();
            Fill(connection, sourceFolder);
            transaction.Commit();
        }
        File.Move(unfinished, file, overwrite: true);
    }

    private static void Fill(SqliteConnection connection, string folder)
    {
        // "tables.json" is required, while a missing row file just gives an empty table.
        var tables = Read(folder, "tables")!;
        using var content = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Fill(connection, content, "sync_info", "key", "value", "TEXT NOT NULL", Read(folder, "sync_info"));
        Fill(connection, content, "state", "id", "data", "TEXT NOT NULL, state_sync INTEGER NOT NULL DEFAULT 0", Read(folder, "state"));
        foreach (var name in tables["configurations"]!.AsArray().Select(table => $"{table}_config"))
            Fill(connection, content, name, "id", "data", "TEXT NOT NULL", ById(Read(folder, name)));
        // An entry "friends" becomes the table friends_state with the columns friends_state_id,
        // friends_state_data and friends_state_sync.
        foreach (var name in tables["shared"]!.AsArray().Select(table => $"{table}_state"))
            Fill(connection, content, name, "id", "data", $"TEXT NOT NULL, {name}_sync INTEGER NOT NULL DEFAULT 0", ById(Read(folder, name)));
        connection.Execute("CREATE TABLE db_version (db_version_version INTEGER NOT NULL, db_version_content TEXT NOT NULL)");
        // The hash covers neither the version nor the column definitions, so changing only those
        // leaves it the same. Reordering tables or rows changes it.
        connection.Execute("INSERT INTO db_version VALUES ($1, $2)", (int)tables["version"]!, Convert.ToHexStringLower(content.GetHashAndReset()));
    }

    private static void Fill(SqliteConnection connection, IncrementalHash content, string table, string key, string value, string columns, JsonNode? rows)
    {
        // SQL parameters can't stand for table or column names, so the names in "tables.json" must
        // be plain identifiers.
        connection.Execute($"CREATE TABLE {table} ({table}_{key} TEXT PRIMARY KEY NOT NULL, {table}_{value} {columns})");
        content.AppendData(Encoding.UTF8.GetBytes(table));
        foreach (var (id, row) in rows?.AsObject() ?? [])
        {
            // A JSON string is stored without its quotes, anything else as JSON text: "abc"
            // becomes abc, while {"a":1} stays an object.
            var text = row!.GetValueKind() == JsonValueKind.String ? row.GetValue<string>() : row.ToJsonString(Engine.JsonMapper.Options);
            connection.Execute($"INSERT INTO {table} ({table}_{key}, {table}_{value}) VALUES ($1, $2)", id, text);
            content.AppendData(Encoding.UTF8.GetBytes($"\n{id}\t{text}"));
        }
    }

    /// <summary>Configuration rows are a list of records, each with its "id".</summary>
    private static JsonObject ById(JsonNode? records)
    {
        var rows = new JsonObject();
        // A node can have only one parent, hence the clone. A missing or repeated "id" raises an
        // exception and ends the build.
        foreach (var record in records?.AsArray() ?? []) rows.Add((string)record!["id"]!, record.DeepClone());
        return rows;
    }

    private static JsonNode? Read(string folder, string name)
    {
        var file = Path.Combine(folder, name + ".json");
        if (!File.Exists(file)) return null;
        try
        {
            return JsonNode.Parse(File.ReadAllText(file), documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        }
        catch (JsonException e)
        {
            // The parser's message doesn't know the file, so its name is added here.
            throw new FormatException($"{name}.json: {e.Message}", e);
        }
    }
}
