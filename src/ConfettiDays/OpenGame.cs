using System.Diagnostics;
using System.Runtime.InteropServices;

namespace ConfettiDays;

/// <summary>
/// Marks the player's folder as in use. A child clicks the icon twice, and two games on one database would save over each other: the
/// second one calls the first to the front instead.
/// </summary>
public sealed class OpenGame : IDisposable
{
    private static readonly TimeSpan ListensEvery = TimeSpan.FromSeconds(0.5);

    /// <summary>An old, busy disk may need half of this until everything is stored and the game has ended.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly IDisposable _mark;
    private readonly string _call;
    private readonly Timer _listening;

    private OpenGame(IDisposable mark, string folder)
    {
        (_mark, _call) = (mark, CallIn(folder));
        // From a game that was called when it was about to end.
        TakeCall();
        _listening = new Timer(_ => { if (TakeCall()) Called?.Invoke(); }, null, ListensEvery, ListensEvery);
    }

    /// <summary>Somebody has started the game once more and wants to see it. Raised on a thread of its own.</summary>
    public event Action? Called;

    /// <summary>None when another game has the folder open.</summary>
    private static OpenGame? TryEnter(string folder) => FolderLock.TryTake(folder) is { } mark ? new OpenGame(mark, folder) : null;

    /// <summary>
    /// None when another game has the folder open and will show itself. One that is just ending doesn't answer: whoever closes the game
    /// and opens it again at once gets a new one.
    /// </summary>
    public static OpenGame? EnterOrCall(string folder)
    {
        if (TryEnter(folder) is { } free) return free;
        Call(folder);
        for (var began = Stopwatch.GetTimestamp(); File.Exists(CallIn(folder)) && Stopwatch.GetElapsedTime(began) < Patience; Thread.Sleep(100))
            if (TryEnter(folder) is { } freed) return freed;
        return null;
    }

    /// <summary>The game ends and can't show itself any more.</summary>
    public void StopListening() => _listening.Dispose();

    /// <summary>Asks the game that has the folder open to show itself.</summary>
    private static void Call(string folder)
    {
        // Only the program that was just started may hand the screen's front to another.
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(-1);
        try
        {
            File.WriteAllBytes(CallIn(folder), []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The open game can't be called: {e.Message}");
        }
    }

    public void Dispose()
    {
        _listening.Dispose();
        _mark.Dispose();
    }

    private static string CallIn(string folder) => Path.Combine(folder, "show");

    private bool TakeCall()
    {
        if (!File.Exists(_call)) return false;
        try
        {
            File.Delete(_call);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    [DllImport("user32.dll")]
    private static extern bool AllowSetForegroundWindow(int process);
}
