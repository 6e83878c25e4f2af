using Engine;
using Game.Jobs;
using Game.Wedding;

namespace Game.Debug;

/// <summary>Takes the wedding where a <see cref="WeddingTest"/> wants it, as soon as the ceremony is over and the dance would be chosen.</summary>
public sealed class WeddingShortcut : Component
{
    private VowstepSceneManager? _wedding;
    private string _ownGame = "";

    [Setting] public WeddingTest choice = null!;

    private WeddingSaveData? Job => _wedding?.TaskRecordModel.CurSelectTask?.WeddingData;

    private bool SkipsDance => choice.InResultMode || choice.InSkipDanceMode || choice.m_SkipDanceButton.InSelect;

    public override void OnFirstFrame()
    {
        _wedding = SceneObject.FindFirst<VowstepSceneManager>();
        _ownGame = Job?.miniGameType ?? "";
    }

    public override void OnFrame()
    {
        if (!SkipsDance || _wedding is not { m_StepUIRoot: { ChildCount: > 0 } views } || Job is not { } job) return;
        for (var i = views.ChildCount - 1; i >= 0; i--) SceneObject.Destroy(views.Child(i));
        Enabled = false;
        _wedding.m_SceneData.cardItem = _wedding.m_CardEditManager.CardItem;
        job.miniGameType = choice.InResultMode ? WeddingSaveData.Skip : choice.SelectButton?.ButtonData?.key ?? _ownGame;
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        // The wedding has read it by now.
        job.miniGameType = _ownGame;
    }
}
