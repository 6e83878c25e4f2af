using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What somebody does while nothing happens to them: mostly nothing special, and every third time a pose.</summary>
/// <param name="standby">Nothing special.</param>
/// <param name="poses">One of them by chance.</param>
public abstract class WaitingAnimationData(QVAnimationData standby, List<QVAnimationData> poses) : ISceneAnimationData
{
    private const int ClipsBetweenPoses = 2;

    /// <summary>No poses at all.</summary>
    public bool back { get; private set; }

    /// <summary>Until the next pose.</summary>
    public int PlaysNum { get; private set; } = 1;

    /// <summary>Never poses at the same time: they would look like copies of each other.</summary>
    public WaitingAnimationData? Neighbour { get; set; }

    /// <summary>Takes turns with the standby, and comes first; for those who have somebody to look at.</summary>
    public QVAnimationData? Pastime { get; set => (field, _isPastimeNext) = (value, true); }

    private bool IsPosing { get; set; }

    private bool _isPastimeNext;

    public IEnumerable<QVAnimationData> Clips => [standby, .. poses];

    public QVAnimationData GetNextAnimData()
    {
        IsPosing = !back && PlaysNum-- <= 0 && Neighbour is not { IsPosing: true };
        if (!IsPosing)
        {
            _isPastimeNext = !_isPastimeNext;
            return _isPastimeNext ? standby : Pastime ?? standby;
        }
        HavePlayedPoseData();
        return Chance.One(poses);
    }

    /// <summary>Something else has happened: the next pose has time.</summary>
    public void HavePlayedPoseData() => PlaysNum = ClipsBetweenPoses;

    /// <param name="OnOff">Whether there are poses.</param>
    public void SetEnableSwitch(bool OnOff) => back = !OnOff;
}
