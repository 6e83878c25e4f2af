using Lumora.Content;

namespace Game.Stage;

/// <summary>The clips of the game's characters, by actor and clip as their files are named: "designer@response".</summary>
public static class AnimationConfig
{
    /// <summary>Clips that lie in a file of another name, which then holds several.</summary>
    private static readonly Dictionary<string, string> SharedFiles = new()
    {
        ["player01@close_eye"] = "player01@face_open_eye_V03",
        ["player01@open_eye"] = "player01@face_open_eye_V03",
        ["player02@close_eye"] = "player02@face_openeye",
        ["player02@open_eye"] = "player02@face_openeye",
        ["player02@lower_head"] = "player02@face_zhengmian",
        ["player02@rise_head"] = "player02@face_zhengmian",
    };

    private static readonly Dictionary<string, QVAnimationData> Records = [];

    /// <summary>The same record each time.</summary>
    public static QVAnimationData Get(string clip)
    {
        if (!Records.TryGetValue(clip, out var record))
            Records.Add(clip, record = new QVAnimationData(clip[(clip.IndexOf('@') + 1)..], assetsPath: SharedFiles.GetValueOrDefault(clip, clip)));
        return record;
    }
}
