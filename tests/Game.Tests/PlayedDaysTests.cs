using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Debugging;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class PlayedDaysTests
{
    /// <summary>Days to play, for a longer run than each check can afford.</summary>
    private static readonly int Days = int.Parse(Environment.GetEnvironmentVariable("CONFETTI_DAYS") ?? "3", System.Globalization.CultureInfo.InvariantCulture);

    [Fact]
    public void Whatever_a_child_touches_the_days_go_on()
    {
        using var player = Open(seed: 5);
        var child = new Child(player, 5);
        var errors = new Errors(Log.Handler);
        Log.Handler = errors;
        for (var day = 1; day <= Days; day++)
        {
            var (touches, played) = (0, 0);
            while (Child.Day <= day)
            {
                child.Touch();
                // Later days have many weddings: each gets its own patience.
                if (The<GameSaveModule>().LevelData.TotalCompleteNum is var now && now != played) (touches, played) = (0, now);
                Assert.True(errors.First is null, $"{errors.First}\nafter {child.Story}");
                Assert.True(++touches < 4000, $"Day {day} doesn't end: {child.Story}");
            }
            Assert.Equal(day, The<GameSaveModule>().LevelData.TotalCompleteNum - Enumerable.Range(1, day).Sum(static d => LevelGLDData.GetRelevantLevelInfo(d).MissionTotal() - 1));
            // Only jobs whose change was told are written: none may have been forgotten.
            Assert.Equal(JsonMapper.ToJson(The<TaskRecordModel>().GetState()), JsonMapper.ToJson(The<IGameDB>().LoadState<TaskRecordData>()));
        }
    }

    [Fact]
    public void A_seed_repeats_a_run()
    {
        string Play()
        {
            using var player = Open(seed: 7);
            var child = new Child(player, 7);
            for (var touches = 0; touches < 120; touches++) child.Touch();
            return $"{child.Story} {Time.FrameCount} {Chance.Share()}";
        }
        Assert.Equal(Play(), Play());
    }

    /// <param name="framesForFiles">Photographs and cards may take their time on an old disk.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(45)]
    public void The_hand_leads_through_the_first_wedding_to_its_card(int framesForFiles)
    {
        using var player = Open();
        player.FramesForFiles = framesForFiles;
        var child = new Child(player, 1);
        for (var touches = 0; !The<GameRoleStateModel>().IsFtueFinished; touches++)
        {
            Assert.True(touches < 300, $"The hand led nowhere: {child.Story}");
            child.Follow();
        }
        Assert.Equal(2, The<GameRecordStateModel>().GetInt(FtueDDNAExtensions.Mission1_wedding_enter));
        FileWork.WaitForAll();
        player.Frames(2);
        Assert.Single(The<GameSaveModule>().CardData.cardDataList);
    }

    /// <summary>The whole game, as the player starts it, on its cover page.</summary>
    /// <param name="seed">Deals the same weddings again: a test that fails does so at each run.</param>
    /// <param name="data">A folder that outlives the run; none as a rule.</param>
    internal static HeadlessHost Open(int seed = 1, string data = "", bool isDebug = false)
    {
        var player = new HeadlessHost(new HostSettings
        {
            Seed = seed,
            DataFolder = data,
            ResourcesFolder = Path.Combine(Content, "resources"),
            PackagedFolder = Path.Combine(Content, "packaged"),
            IsDebug = isDebug,
        });
        FrameworkTemplates.Register();
        if (isDebug) DebugTemplates.Register();
        BrandTemplates.Register();
        GameTemplates.Register();
        SceneHost.Load("Launch");
        Assert.True(player.Until(static () => SceneHost.Active?.Name == "CoverPage" && Alive(LumoMainController.Instance)));
        return player;
    }

    /// <summary>Remembers the first error of a run.</summary>
    internal sealed class Errors(ILogHandler next) : ILogHandler
    {
        public string? First { get; private set; }

        public void Write(LogLevel level, string message, object? context)
        {
            if (level == LogLevel.Error) First ??= message;
            next.Write(level, message, context);
        }

        public void LogException(Exception exception, object? context)
        {
            First ??= exception.ToString();
            next.LogException(exception, context);
        }
    }
}
