namespace Lumora.Content;

/// <summary>Knows what a character does next when nobody asks for anything.</summary>
public interface ISceneAnimationData
{
    /// <summary>All that may come: read beforehand, or the picture would stop when one begins.</summary>
    IEnumerable<QVAnimationData> Clips => [];

    /// <returns>None to stay as they are.</returns>
    QVAnimationData? GetNextAnimData();
}
