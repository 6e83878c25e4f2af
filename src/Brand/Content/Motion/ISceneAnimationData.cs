namespace Lumora.Content;

/// <summary>Knows what a character does next when nobody asks for anything.</summary>
public interface ISceneAnimationData
{
    /// <returns>None to stay as they are.</returns>
    QVAnimationData? GetNextAnimData();
}
