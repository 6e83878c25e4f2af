using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>A customer sits and listens, and now and then looks around or says something.</summary>
public sealed class ClientAnimData(bool isWoman) : ISceneAnimationData
{
    private readonly QVAnimationData _calm = isWoman ? AnimationConfig.STANDBY_CLIENT01 : AnimationConfig.MAN_STANDBY_CLIENT;

    private readonly QVAnimationData _lively = isWoman ? AnimationConfig.LOOK_CLIENT01 : AnimationConfig.MAN_TALK_CLIENT;

    /// <summary>Calm clips before the next other one.</summary>
    public int PlaysNum { get; private set; } = 2;

    public IEnumerable<QVAnimationData> Clips => [_calm, _lively];

    public QVAnimationData GetNextAnimData()
    {
        if (PlaysNum > 0)
        {
            PlaysNum--;
            return _calm;
        }
        PlaysNum = Chance.Next(2, 4);
        return _lively;
    }
}
