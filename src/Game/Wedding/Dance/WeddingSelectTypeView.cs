using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Lets the player choose the dance's style.</summary>
public sealed class WeddingSelectTypeView : GameBackView
{
    public static WeddingSelectTypeView Create(SceneObject parent) => new SceneObject("wedding_popup_selecttype", parent).Add<WeddingSelectTypeView>();

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SceneObject.Destroy(Object);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectType);
    }
}
