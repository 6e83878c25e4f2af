namespace Lumora.Content;

/// <summary>A clip to play on a character. Records are shared; nobody changes them.</summary>
public sealed class QVAnimationData
{
    /// <summary>Of the clip, and of the state that plays it.</summary>
    public string AnimName = "";

    /// <summary>A sound that the character makes with it; may be empty.</summary>
    public string Audio = "";
    public QVWrapMode mWrapMode = QVWrapMode.Once;

    /// <summary>Where in the clip to begin, 0 to 1.</summary>
    public float normalizedTime;

    /// <summary>The file that holds the clip, for characters whose controller lacks it.</summary>
    public string AssetsPath = "";

    /// <summary>Finds the record in <c>Config/animConfig</c>.</summary>
    public string Key = "";

    public QVAnimationData() { }

    public QVAnimationData(string animName, string audio = "", QVWrapMode wrapMode = QVWrapMode.Once, float normalizedTime = 0, string assetsPath = "")
    {
        (AnimName, Audio, mWrapMode) = (animName, audio, wrapMode);
        (this.normalizedTime, AssetsPath) = (normalizedTime, assetsPath);
    }
}
