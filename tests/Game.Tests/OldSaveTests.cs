using System.IO.Compression;
using Engine;
using Game.Jobs;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Databases that earlier versions of the game have written. Add one to the folder Saves whenever stored records change.</summary>
public sealed class OldSaveTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("confetti-").FullName;

    public void Dispose() => Directory.Delete(_data, recursive: true);

    [Theory]
    [InlineData("before-weddings", "Lin-Cohen")]
    [InlineData("before-economy", "Iqbal-Amari")]
    [InlineData("before-dances", "York-Nilsen")]
    [InlineData("before-spa", "York-Nilsen")]
    public void A_child_who_gets_a_new_version_goes_on_on_the_fifth_day(string save, string couple)
    {
        var database = Path.Combine(Directory.CreateDirectory(Path.Combine(_data, "DB")).FullName, "game.db");
        using (var packed = new GZipStream(File.OpenRead(Path.Combine(Content, "..", "tests", "Game.Tests", "Saves", save + ".db.gz")), CompressionMode.Decompress))
        using (var file = File.Create(database))
            packed.CopyTo(file);

        using var player = PlayedDaysTests.Open(seed: 5, data: _data);
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        Assert.Equal((5, 6, couple), (Child.Day, The<GameSaveModule>().LevelData.TotalCompleteNum, The<TaskRecordModel>().CurTaskSystems[0].CustomerKey));
        Assert.DoesNotContain(((GameDB)The<IGameDB>()).LoadStateRawData(), static state => state.ID.EndsWith("unreadable", StringComparison.Ordinal));
        Assert.Empty(Directory.GetFiles(_data, "*damaged*", SearchOption.AllDirectories));
        var child = new Child(player, 5);
        for (var touches = 0; touches < 100; touches++) child.Touch();
        Assert.True(errors.First is null, $"{errors.First}\nafter {child.Story}");
    }
}
