using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>The lock on an item's button: what has a level opens on that day of the schedule.</summary>
public class GameButtonStateControl : LumoLockableStateControl
{
    private Tween? _bounce;

    /// <summary>The badge with the day.</summary>
    [Setting] public SceneObject? m_LevelShowObj;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;

    protected override int GetGameLevel() => GameSaveModule.ScheduleData.CurDayNum;

    protected override string LevelText(int level) => level > 0 ? $"Day.{level}" : "";

    /// <summary>A tap on an item that can't be used yet.</summary>
    public void Work()
    {
        if (Label == LabelState.Level) PlayLevelAniamtion();
        TryUnlock();
    }

    /// <summary>The badge asks for patience, once a tap.</summary>
    public void PlayLevelAniamtion()
    {
        if (m_LevelShowObj is not null && _bounce is null or { IsEnded: true }) _bounce = Tweens.Scale(m_LevelShowObj!, new Vector3(1.1f), 0.2).PingPong(2);
    }
}
