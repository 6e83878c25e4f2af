using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What somebody does who sits before the mirror: mostly nothing special, and now and then a pose.</summary>
public sealed class MakeupAnimationData(RoleGender gender) : ISceneAnimationData
{
    private const int ClipsBetweenPoses = 2;

    private readonly QVAnimationData _standbyData =
        gender == RoleGender.Male ? AnimationConfig.FACE_STANDBY_PLAYER02 : AnimationConfig.FACE_STANDBY_PLAYER01;

    private readonly List<QVAnimationData> _poseData = gender == RoleGender.Male
        ? [AnimationConfig.FACE_LOOK_PLAYER02, AnimationConfig.FACE_HI_PLAYER02, AnimationConfig.FACE_SEE_PLAYER02, AnimationConfig.FACE_SING_PLAYER02]
        : [AnimationConfig.FACE_LOOK_PLAYER01, AnimationConfig.FACE_HI_PLAYER01, AnimationConfig.FACE_SING_PLAYER01, AnimationConfig.FACE_SEE_PLAYER01];

    /// <summary>No poses at all.</summary>
    public bool back { get; private set; }

    /// <summary>Until the next pose.</summary>
    public int PlaysNum { get; private set; } = 1;

    public QVAnimationData GetNextAnimData()
    {
        if (back) return _standbyData;
        if (PlaysNum-- > 0) return _standbyData;
        HavePlayedPoseData();
        return Chance.One(_poseData);
    }

    /// <summary>Something else has happened: the next pose has time.</summary>
    public void HavePlayedPoseData() => PlaysNum = ClipsBetweenPoses;

    /// <param name="OnOff">Whether there are poses.</param>
    public void SetEnableSwitch(bool OnOff) => back = !OnOff;
}
