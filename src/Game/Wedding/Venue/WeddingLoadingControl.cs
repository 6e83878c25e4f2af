/*
 * Loads a curtain view from its template, looks up the transition among its children on the first
 * frame, and lets a caller run PlayStart once to play it and destroy the view.
 */
using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Covers the wedding for a moment.</summary>
public sealed class WeddingLoadingControl : GameView
{
    public const string TemplatePath = "Wedding_Loading";

    /// <summary>
    /// Null before the first frame or without such a child; PlayStart then skips the curtain and
    /// destroys the view at once.
    /// </summary>
    private LumoSceneTransitionBase? m_Transition;

    public static WeddingLoadingControl Create() => LumoLoad.InstantiateOrCreate<WeddingLoadingControl>(TemplatePath, null, TransStayOption.Non);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_Transition = GetInChildren<LumoSceneTransitionBase>();
    }

    /// <summary>A routine that closes the curtain, opens it again, and takes it away.</summary>
    public IEnumerator PlayStart()
    {
        // Held across both yields, and released before the view is destroyed.
        using (LumoMainController.BlockTouch())
        {
            if (m_Transition is not null)
            {
                yield return m_Transition.TransitionInAsync();
                yield return m_Transition.TransitionOutAsync();
            }
        }
        SceneObject.Destroy(Object);
    }
}
