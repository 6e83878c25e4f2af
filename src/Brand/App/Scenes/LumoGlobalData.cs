using Engine;

namespace Lumora.App;

/// <summary>Where the player is, was and goes back to. The game derives its own global data from it.</summary>
public class LumoGlobalData
{
    static LumoGlobalData() => Host.OnReset(static () => IsGamePlayStarted = false);

    /// <summary>The player has left the cover page in this run.</summary>
    public static bool IsGamePlayStarted { get; set; }

    public LumoSceneID CurSceneID { get; private set; }

    /// <summary>The scene before the current one.</summary>
    public LumoSceneID FrontSceneID { get; private set; }

    public void SetCurSceneID(LumoSceneID sceneId)
    {
        FrontSceneID = CurSceneID;
        CurSceneID = sceneId;
    }

    /// <summary>Every switch except one that leaves the cover page.</summary>
    public virtual bool CanShowInterstitialBetweenScene(LumoSceneID front, LumoSceneID next) => front != LumoSceneID.CoverPage;
}
