using Engine;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The designer reads at her desk and now and then does something else; in a meeting she talks and listens more.</summary>
public sealed class DesingerAnimdata : ISceneAnimationData
{
    private static readonly QVAnimationData[] Poses =
        [AnimationConfig.STANDBY02_DESIGNER, AnimationConfig.POSE02_DESIGNER, AnimationConfig.POSE03_DESIGNER];

    private static readonly QVAnimationData[] Meeting =
        [AnimationConfig.RESPONSE_DESIGNER, AnimationConfig.TALK01_DESIGNER, AnimationConfig.TALK02_DESIGNER];

    /// <summary>Calm clips before the next other one.</summary>
    public int PlaysNum { get; private set; } = 2;

    public bool IsMeeting { get; set; }

    public IEnumerable<QVAnimationData> Clips => [AnimationConfig.STANDBY01_DESIGNER, .. Poses, .. Meeting];

    public QVAnimationData GetNextAnimData()
    {
        if (PlaysNum > 0)
        {
            PlaysNum--;
            return AnimationConfig.STANDBY01_DESIGNER;
        }
        PlaysNum = IsMeeting ? 1 : Chance.Next(1, 3);
        return Pick.One(IsMeeting ? Meeting : Poses);
    }
}
