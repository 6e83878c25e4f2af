using Lumora.App;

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

    /// <summary>Of a thing, not a person; for whoever writes the documents.</summary>
    public bool isProp;

    public QVAnimationData() { }

    /// <param name="animName">Name of the clip.</param>
    /// <param name="audio">A sound of the game's table.</param>
    /// <param name="wrapMode">What happens at its end.</param>
    public QVAnimationData(string animName, LumoAudioID audio, QVWrapMode wrapMode)
        : this(animName, LumoRoot.GetInstance<ILumoAudioData>().GetAudioName(audio), wrapMode) { }

    public QVAnimationData(string animName, string audio = "", QVWrapMode wrapMode = QVWrapMode.Once, float normalizedTime = 0, string assetsPath = "")
    {
        (AnimName, Audio, mWrapMode) = (animName, audio, wrapMode);
        (this.normalizedTime, AssetsPath) = (normalizedTime, assetsPath);
    }

    /// <summary>For changes of one's own. It is no prop.</summary>
    public QVAnimationData Clone() => new(AnimName, Audio, mWrapMode, normalizedTime, AssetsPath) { Key = Key };
}
