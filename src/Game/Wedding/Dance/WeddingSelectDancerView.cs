using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Lets the player choose who dances.</summary>
public sealed class WeddingSelectDancerView : GameBackView
{
    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;

    public static WeddingSelectDancerView Create(SceneObject parent) => new SceneObject("wedding_popup_selectdancer", parent).Add<WeddingSelectDancerView>();

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_SceneData.dancerIndex = 1;
        SceneObject.Destroy(Object);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectDancer);
    }
}
