using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>For those who stand in the dressing room: their poses are looks at what they wear.</summary>
public sealed class DressupAnimationData(RoleGender gender) : WaitingAnimationData(
    gender == RoleGender.Male ? AnimationConfig.COMMON_STANDBY_PLAYER02 : AnimationConfig.COMMON_STANDBY_PLAYER01,
    gender == RoleGender.Male
        ? [AnimationConfig.DU_BOTTOM_PLAYER02, AnimationConfig.DU_SHOES_PLAYER02, AnimationConfig.DU_TOP_PLAYER02]
        : [AnimationConfig.DU_BOTTOM_PLAYER01, AnimationConfig.DU_HEAD_PLAYER01, AnimationConfig.DU_TOP_PLAYER01])
{
    internal static bool BeginsWithTurn(QVAnimationData clip) => clip.AnimName is "du_top" or "du_bottom";
}
