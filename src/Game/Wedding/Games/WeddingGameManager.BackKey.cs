using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// The back key and the pause button do the same in all these games: they pause, as in the dance. Who leaves from there plays the game
/// another time.
/// </summary>
public abstract partial class WeddingGameManager
{
    /// <summary>The button; there until the card is filled: then OK leads on, and photographs lie where this was.</summary>
    [Setting] public SceneObject pause = null!;

    /// <summary>The player is on the way out; nothing may begin any more.</summary>
    protected bool m_InBack { get; private set; }

    protected override void OnBackButtonClick()
    {
        if (!m_InBack) WeddingPausePopup.Create();
    }

    /// <summary>The wedding behind this scene fades the music.</summary>
    protected override void OnLoadingStart(LumoSceneID nextSceneID) => m_InBack = true;
}
