using Game.Jobs;
using Game.Stage;

namespace Game.Beauty;

/// <summary>For those who are made up.</summary>
public sealed class MakeupAnimationData(RoleGender gender) : WaitingAnimationData(
    gender == RoleGender.Male ? AnimationConfig.FACE_STANDBY_PLAYER02 : AnimationConfig.FACE_STANDBY_PLAYER01,
    gender == RoleGender.Male
        ? [AnimationConfig.FACE_LOOK_PLAYER02, AnimationConfig.FACE_HI_PLAYER02, AnimationConfig.FACE_SEE_PLAYER02, AnimationConfig.FACE_SING_PLAYER02]
        : [AnimationConfig.FACE_LOOK_PLAYER01, AnimationConfig.FACE_HI_PLAYER01, AnimationConfig.FACE_SING_PLAYER01, AnimationConfig.FACE_SEE_PLAYER01]);
