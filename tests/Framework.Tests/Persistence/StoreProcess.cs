using System.Diagnostics;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>This test program started once more, as a game that gets killed.</summary>
internal static class StoreProcess
{
    private const string Order = "STORE_TEST_ORDER";

    /// <param name="order">"save" saves without end; a number dies before that many file steps of the start.</param>
    public static Process Start(StoreFolder folder, string order)
    {
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", [typeof(StoreProcess).Assembly.Location])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { [Order] = $"{order}|{folder.Data}|{folder.Packaged}", ["DOTNET_TieredPGO"] = "0" },
        };
        return Process.Start(start)!;
    }

    /// <returns>False in the process that runs the tests.</returns>
    public static bool Run()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } order) return false;
        var parts = order.Split('|');
        Log.Least = LogLevel.Error;
        if (int.TryParse(parts[0], out var steps))
            StoreSteps.Before = () => { if (--steps < 0) Process.GetCurrentProcess().Kill(); };
        var store = new GameDB(parts[1], parts[2]);
        store.InitDB();
        if (parts[0] == "save") SaveWithoutEnd(store);
        store.Terminate();
        return true;
    }

    private static void SaveWithoutEnd(GameDB store)
    {
        store.AddMissingState("third");
        for (var i = store.LoadState<First>()!.value + 1; ; i++)
        {
            var text = $$"""{"value": {{i}}, "long": "{{new string('x', i % 97 * 300)}}"}""";
            store.SaveTogether(() =>
            {
                store.UpdateState("first", text);
                store.UpdateState("second", text);
                store.UpdateState("third", text);
            });
            // Most saves are not waited for, as in the game.
            if (i % 4 != 0) continue;
            store.Flush();
            Console.WriteLine(i);
        }
    }
}
