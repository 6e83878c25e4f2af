using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Persistence;
using Zelvora.ZVPlugins;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class PlayRecordTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_record_keeps_its_rules_and_survives_the_end()
    {
        var record = The<GameRecordStateModel>();
        record.SetData("spa", true);
        Assert.Equal((true, 0, true), (record.GetBool("spa"), record.GetInt("spa"), record.HasKey("spa")));

        record.currentStar = 5;
        Assert.Equal(3, record.currentStar);
        record.maxStar = 2;
        Assert.Equal(2, record.currentStar);
        record.currentStar = -1;
        Assert.Equal(0, record.currentStar);

        record.CharacterFans = 4;
        record.CharacterFans = 9;
        Assert.Equal((9, 4), (record.CharacterFans, record.LastCharacterFans));

        // One scene's name is a part of the other's.
        record.SetFirstEnteredScene(LumoSceneID.DressUpSecondary, false);
        Assert.Equal((true, false), (record.firstEnterScene(LumoSceneID.DressUp), record.firstEnterScene(LumoSceneID.DressUpSecondary)));
        record.SetFirstEnteredScene(LumoSceneID.Spa, false);
        record.SetFirstEnteredScene(LumoSceneID.DressUpSecondary, true);
        Assert.Equal(";Spa", record.EnteredScenesString);

        record.SetFinishedPhotoGestureTips("x");
        Assert.Equal("Girl", record.GetRoleNameByRoleID(GameRoleID.Girl));
        _game.Restart(properly: false);
        record = The<GameRecordStateModel>();
        Assert.Equal((";x", 9, true), (record.GetFinishedPhotoGestureTips(), record.CharacterFans, record.GetBool("spa")));
    }

    [Fact]
    public void A_save_from_before_the_newest_fields_keeps_its_progress()
    {
        var store = The<IGameDB>();
        The<GameSaveModule>().LevelData.ScoreNum = 340;
        The<GameSaveModule>().AchievementData.buttonLevelData.AddItem("card_3");
        The<GameSaveModule>().SaveState();
        var old = JsonMapper.ToJson(store.LoadState<GameSaveData>())
            .Replace("\"inited\":true,", "", StringComparison.Ordinal)
            .Replace("""{"m_DataList":["card_3"]}""", """["card_3"]""", StringComparison.Ordinal);
        Assert.DoesNotContain("inited", old);
        Assert.DoesNotContain("m_DataList", old);
        store.UpdateState("GameSaveData", old);
        store.UpdateState("GameRecordState", """{"curSceneId": 2, "intKeyValueDic": {"GameAgeGateAgeKey": 13}}""");
        var couples = The<TaskRecordModel>().CurTaskSystems.ConvertAll(static j => j.CustomerKey);

        _game.Restart(properly: false);
        Assert.Equal((340, 1), (The<GameSaveModule>().LevelData.ScoreNum, The<ScheduleManager>().ScheduleData.CurDayNum));
        Assert.True(The<GameSaveModule>().AchievementData.buttonLevelData.Contains("card_3"));
        Assert.Equal(couples, The<TaskRecordModel>().CurTaskSystems.ConvertAll(static j => j.CustomerKey));
        Assert.Equal((13, 50), (The<GameRecordStateModel>().GetInt("GameAgeGateAgeKey"), The<GameRecordStateModel>().CharacterLastIndex));
    }

    [Fact]
    public void Facts_of_all_games_survive_damage_and_the_end()
    {
        var record = The<LumoGlobalRecordModel>();
        Assert.Equal((1, 0, false), (record.SessionNumber, record.GetInt("spa"), record.HasKey("spa")));
        record.SetData("spa", 3);
        record.SetData("seen", true);
        record.SetData("share", 0.5f);
        record.CurGPType = GPType.Test_B;
        _game.Restart(properly: false);
        record = The<LumoGlobalRecordModel>();
        Assert.Equal((2, 3, 3f, "3"), (record.SessionNumber, record.GetInt("spa"), record.GetFloat("spa"), record.GetString("spa")));
        Assert.Equal((true, 0.5f, GPType.Test_B), (record.GetBool("seen"), record.GetFloat("share"), record.CurGPType));
        Assert.Throws<FormatException>(() => record.GetInt("seen"));

        The<IGameDB>().UpdateState("LumoRecordState", """{"SaveStr": "[3]", "mSessionNumber": 7}""");
        _game.Restart(properly: false);
        record = The<LumoGlobalRecordModel>();
        record.SetData("spa", "new");
        Assert.Equal((8, """{"spa":"new"}"""), (record.SessionNumber, record.GetState().SaveStr));
    }

    [Fact]
    public void Achievements_are_earned_once()
    {
        var earned = new Earnings();
        (Log.Handler, Log.Least) = (earned, LogLevel.Debug);
        var center = The<GameCenterData>();
        string Earned(Action deed)
        {
            earned.Names.Clear();
            deed();
            return string.Join(' ', earned.Names);
        }
        Assert.Equal("i ii", Earned(() => center.SetItemCount(GameCenterData.KEY_EXPERIENCEDPLANNER, 16)));
        Assert.Equal("", Earned(() => center.SetItemCount(GameCenterData.KEY_EXPERIENCEDPLANNER, 16)));
        Assert.Equal("iii", Earned(() => center.SetItemCount(GameCenterData.KEY_EXPERIENCEDPLANNER, 30)));
        Assert.Equal("i", Earned(() => center.AddUserData(GameCenterData.KEY_CHOREOGRAPHER, "spin", "jump", "bow", "spin")));
        Assert.Equal("", Earned(() => center.AddUserData(GameCenterData.KEY_CHOREOGRAPHER, "jump")));
        Assert.Equal("readyforwork", Earned(() => center.AddItem(GameCenterData.KEY_READYFORWORK)));
        Assert.Equal("", Earned(() => center.AddItem(GameCenterData.KEY_READYFORWORK)));
    }

    /// <summary>At each start it would fail again.</summary>
    [Fact]
    public void A_wedding_counts_though_the_device_fails_to_hear_of_it()
    {
        DeviceBridge.Current = new FailingDevice();
        var job = The<TaskRecordModel>().CurSelectTask = The<TaskRecordModel>().CurTaskSystems[0];
        The<GameTaskManager>().HandInWedding(10);
        The<GameCenterData>().AddItem(GameCenterData.KEY_READYFORWORK);
        Assert.Equal((true, 10), (job.MissionComplete, The<GameSaveModule>().LevelData.ScoreNum));
    }

    [Theory]
    [InlineData(false, FtueStep.Non)]
    [InlineData(true, FtueStep.Ftue_MU)]
    public void The_guide_begins_anew_only_while_it_is_unfinished(bool isFinished, FtueStep step)
    {
        var player = The<GameRoleStateModel>();
        (player.IsFtueFinished, player.FtueCurStep, player.IsGuessingGuided, player.HaveGuideCount) = (isFinished, FtueStep.Ftue_MU, true, 3);
        player.RestGuide();
        Assert.Equal((step, isFinished, 3), (player.FtueCurStep, player.IsGuessingGuided, player.HaveGuideCount));
    }

    /// <summary>The ends of the names that were reported.</summary>
    private sealed class Earnings : ILogHandler
    {
        public List<string> Names { get; } = [];

        public void Write(LogLevel level, string message, object? context)
        {
            if (message.Split(" = ") is [var told, var name] && told == $"Achievement {name}") Names.Add(name.Split('_')[^1]);
        }

        public void LogException(Exception exception, object? context) { }
    }

    private sealed class FailingDevice : IDeviceBridge
    {
        public IDeviceObject? CurrentActivity => null;

        public IDeviceObject? FindClass(string name) => throw new InvalidOperationException("No connection");

        public IDeviceObject? Create(string className, params object?[] arguments) => null;

        public object? CreateProxy(string interfaceName, Action<string, string> called) => null;
    }
}
