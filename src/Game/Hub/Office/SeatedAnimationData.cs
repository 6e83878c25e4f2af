using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>Somebody who sits: two calm clips, then one where something happens.</summary>
/// <param name="calm">Played most of the time.</param>
/// <param name="pickOther">What happens in between.</param>
internal sealed class SeatedAnimationData(string calm, Func<string> pickOther) : ISceneAnimationData
{
    private int _calmClips = 2;

    public QVAnimationData GetNextAnimData()
    {
        if (_calmClips-- > 0) return AnimationConfig.Get(calm);
        _calmClips = 2;
        return AnimationConfig.Get(pickOther());
    }
}
