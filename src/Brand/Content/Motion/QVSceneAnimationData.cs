namespace Lumora.Content;

/// <summary>Always the same clip.</summary>
public sealed class QVSceneAnimationData(QVAnimationData standby) : ISceneAnimationData
{
    public QVAnimationData GetNextAnimData() => standby;
}
