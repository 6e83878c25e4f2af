using Engine;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The whole game, whose program can be killed and started again.</summary>
public abstract class KilledGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-").FullName;
    private int _runs;

    protected KilledGame() => Player = PlayedDaysTests.Open(seed: 3, DataOf(0));

    protected HeadlessHost Player { get; private set; }

    private string DataOf(int run) => Path.Combine(_folder, $"{run}");

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>The next run finds the files as they are now; what this one still does at its end doesn't reach them.</summary>
    protected void Kill()
    {
        The<IGameDB>().Flush();
        FileWork.WaitForAll();
        var (from, to) = (DataOf(_runs), DataOf(++_runs));
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Player = PlayedDaysTests.Open(seed: 4, to);
    }
}
