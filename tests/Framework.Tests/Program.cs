using Xunit.MicrosoftTestingPlatform;
using Xunit.Runner.InProc.SystemConsole;

namespace Zelvora.Tests;

internal static class Program
{
    /// <summary>Runs the tests, or the game that one of them wants to kill.</summary>
    public static async System.Threading.Tasks.Task<int> Main(string[] args)
    {
        if (StoreProcess.Run() || EconomyProcess.Run()) return 0;
        return args.Contains("--server")
            ? await TestPlatformTestFramework.RunAsync(args, global::Framework.Tests.SelfRegisteredExtensions.AddSelfRegisteredExtensions)
            : await ConsoleRunner.Run(args);
    }
}
