using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What somebody does who waits to be dressed: stands, and now and then looks at what they wear.</summary>
public sealed class DressupAnimationData(RoleGender gender) : ISceneAnimationData
{
    private readonly QVAnimationData _standbyData = gender == RoleGender.Male ? AnimationConfig.COMMON_STANDBY_PLAYER02 : AnimationConfig.COMMON_STANDBY_PLAYER01;

    private readonly List<QVAnimationData> _poseData = gender == RoleGender.Male
        ? [AnimationConfig.DU_BOTTOM_PLAYER02, AnimationConfig.DU_SHOES_PLAYER02, AnimationConfig.DU_TOP_PLAYER02]
        : [AnimationConfig.DU_BOTTOM_PLAYER01, AnimationConfig.DU_HEAD_PLAYER01, AnimationConfig.DU_TOP_PLAYER01];

    /// <summary>They only stand.</summary>
    public bool back { get; private set; }

    /// <summary>How often they still stand before the next look.</summary>
    public int PlaysNum { get; set; } = 1;

    public QVAnimationData GetNextAnimData()
    {
        if (back || --PlaysNum >= 0) return _standbyData;
        PlaysNum = 2;
        return Chance.One(_poseData);
    }

    public void HavePlayedPoseData() => PlaysNum = 2;

    public void SetEnableSwitch(bool on) => back = !on;
}
