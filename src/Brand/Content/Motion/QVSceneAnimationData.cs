namespace Lumora.Content;

/// <summary>Always the same clip, until it is given another.</summary>
public sealed class QVSceneAnimationData(QVAnimationData standby) : ISceneAnimationData
{
    public QVAnimationData Basic_StandBy { get; private set; } = standby;

    public void SetStanbyData(QVAnimationData standby) => Basic_StandBy = standby;

    public QVAnimationData GetNextAnimData() => Basic_StandBy;
}
