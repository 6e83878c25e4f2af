using Zelvora.Persistence;

// Makes the database that ships with the game from the texts in content/database. The build runs it.
if (args.Length != 2)
{
    Console.Error.WriteLine("MakeGameDb SOURCES DATABASE");
    return 2;
}
try
{
    ShippedDatabase.Make(args[0], args[1]);
    return 0;
}
catch (Exception e) when (e is FormatException or System.Text.Json.JsonException or IOException)
{
    Console.Error.WriteLine($"error: {e.Message}");
    return 1;
}
