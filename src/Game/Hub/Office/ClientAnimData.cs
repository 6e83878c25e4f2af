using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>A customer sits and listens, and now and then looks around or says something.</summary>
public sealed class ClientAnimData(bool isWoman) : ISceneAnimationData
{
    /// <summary>Calm clips before the next other one.</summary>
    public int PlaysNum { get; private set; } = 2;

    public QVAnimationData GetNextAnimData()
    {
        if (PlaysNum > 0)
        {
            PlaysNum--;
            return isWoman ? AnimationConfig.STANDBY_CLIENT01 : AnimationConfig.MAN_STANDBY_CLIENT;
        }
        PlaysNum = Chance.Next(2, 4);
        return isWoman ? AnimationConfig.LOOK_CLIENT01 : AnimationConfig.MAN_TALK_CLIENT;
    }
}
