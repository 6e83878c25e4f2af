/*
 * Holds a few shared values in one instance made at first use; a host reset drops that instance
 * and sets TestMode back to true.
 */
using Engine;
using Game.Jobs;

namespace Game.Debug;

/// <summary>What testers' code may share.</summary>
public sealed class GameData
{
    private static GameData? _instance;

    static GameData() => Host.OnReset(static () => (_instance, TestMode) = (null, true));

    public static GameData Instance => _instance ??= new GameData();

    public static bool TestMode { get; set; } = true;

    public GameRecordStateModel? recordStateModel { get; set; }

    public bool AppIsNewInstalled { get; set; }

    public void Init() { }
}
