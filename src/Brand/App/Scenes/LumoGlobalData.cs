using Engine;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Where the player is, was and goes back to. The game derives its own global data from it.</summary>
public class LumoGlobalData
{
    static LumoGlobalData() => Host.OnReset(static () => (IsGamePlayStarted, EnterSceneID) = (false, LumoSceneID.None));

    public LumoGlobalData() => Init();

    /// <summary>The scene whose loading began last.</summary>
    public static LumoSceneID EnterSceneID { get; set; }

    /// <summary>The player has left the cover page in this run.</summary>
    public static bool IsGamePlayStarted { get; private set; }

    public LumoSceneID CurSceneID { get; private set; }

    /// <summary>The scene before the current one.</summary>
    public LumoSceneID FrontSceneID { get; private set; }

    /// <summary>Where a scene's way back leads, when the game has set it.</summary>
    public LumoSceneID BackToSceneID { get; set; }

    /// <summary>The player goes into the game itself. Only the first time in a run begins a session.</summary>
    public static void StartGamePlay()
    {
        if (IsGamePlayStarted) return;
        IsGamePlayStarted = true;
        // An advert that fails must not keep a child on the cover page.
        Guard.Call(LumoRoot.GetInstance<PublishingSessionStartSignal>(), static s => s.Dispatch());
    }

    public virtual void Init() => (CurSceneID, FrontSceneID) = (LumoSceneID.None, LumoSceneID.None);

    public void SetCurSceneID(LumoSceneID sceneId)
    {
        FrontSceneID = CurSceneID;
        CurSceneID = sceneId;
    }

    /// <summary>Every switch except one that leaves the cover page.</summary>
    public virtual bool CanShowInterstitialBetweenScene(LumoSceneID front, LumoSceneID next) => front != LumoSceneID.CoverPage;

    /// <summary>Takes back what gifts have opened for now.</summary>
    public virtual void ClearRvRelease() { }
}
