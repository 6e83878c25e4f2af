using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What somebody does who sits there and waits: a greeting, then twice nothing special. Who waits for the shower is busy with the foam.</summary>
public sealed class SpaAnimationData(bool isGirl) : ISceneAnimationData
{
    private readonly List<QVAnimationData> m_basicData = [isGirl ? AnimationConfig.FACE_STANDBY_PLAYER01 : AnimationConfig.FACE_STANDBY_PLAYER02];

    private readonly List<QVAnimationData> m_poseData = isGirl
        ? [AnimationConfig.Get("player01@spa_hi"), AnimationConfig.FACE_LOOK_PLAYER01]
        : [AnimationConfig.Get("player02@spa_hi"), AnimationConfig.FACE_LOOK_PLAYER02];

    private readonly QVAnimationData _foam = AnimationConfig.Get(isGirl ? "player01@face_foam" : "player02@face_foam");

    /// <summary>Clips until the next pose.</summary>
    private int random_count;

    private bool _hasLaughed;

    public IEnumerable<QVAnimationData> Clips => [.. m_basicData, .. m_poseData, _foam];

    public QVAnimationData GetNextAnimData()
    {
        _hasLaughed = SpaData.Instance.isShowerWaiting && !_hasLaughed;
        if (_hasLaughed) return _foam;
        var greets = random_count == 0 && !SpaData.Instance.isShowerWaiting;
        var next = greets ? m_poseData[0] : Chance.One(m_basicData);
        random_count = greets ? 2 : Math.Max(0, random_count - 1);
        Log.Debug($"SpaAnimationData GetNextAnimData : {next.AnimName}");
        return next;
    }
}
