/*
 * Turns guide and story signals into what the overlay shows. A point is looked up in GuideTip.All,
 * its step is noted as started, and after the tip's delay the hand goes to the GuideSpot found for
 * it. One pending wait is held in _waiting, so a newer tip, Non or a scene change cancels it.
 */
using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>
/// Shows a new player the way through the first wedding. Scenes say when a point is due; where it is, a <see cref="GuideSpot"/> says.
/// </summary>
public sealed class FtueManager : GameView
{
    /// <summary>
    /// It has a cheek, so the bubble is 292 + 120 = 412 wide. On a screen 1024 wide its X is held
    /// to (1024 - 412) / 2 - 24 = 282 instead of 392.
    /// </summary>
    private static readonly GuideBubble Idea = new("txt_ftue_intro_talk1", "sticker-home", new(392, 262), new(177, 125));

    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;
    [Inject] public FTUEGuideSignal FtueGuideSignal { get; set; } = null!;
    [Inject] public FTUEStorySignal FtueStorySignal { get; set; } = null!;
    [Inject] public LumoSceneLoadingStartSignal loadStartSignal { get; set; } = null!;

    private FtueOverlay? _overlay;
    private RoutineHandle? _waiting;

    /// <summary>None before it was first needed.</summary>
    public SceneObject? Hand => _overlay?.hand;

    /// <summary>
    /// Made at first need; hiding goes through _overlay instead, so that it doesn't create one.
    /// </summary>
    private FtueOverlay Overlay => _overlay ??= LumoLoad.Instantiate<FtueOverlay>(FtueOverlay.TemplatePath, Object)!;

    protected override void AddListeners()
    {
        Listen(FtueGuideSignal, ShowGuideBySubStep);
        Listen(FtueStorySignal, ShowStoryByStep);
        Listen(loadStartSignal, OnLoadingStart);
    }

    private void OnLoadingStart(LumoSceneID next) => HideTips();

    private void HideTips()
    {
        // Without this a delayed tip would still appear after the hiding.
        StopRoutine(_waiting);
        _overlay?.HideTips();
    }

    /// <summary>
    /// Points without an entry in GuideTip.All, such as FtueSub_office_task2, do nothing here.
    /// </summary>
    private void ShowGuideBySubStep(FtueSubStep point)
    {
        if (point == FtueSubStep.Non) HideTips();
        else if (point == FtueSubStep.FtueSub_completejob) FinishTutorial();
        else if (GuideTip.All.GetValueOrDefault(point) is { } tip && (tip.IsForEver || !RoleStateModel.IsFtueFinished))
        {
            // Noted before the wait, so the step counts as started even if no spot is found later.
            if (tip.Step is not null) FtueDDNAExtensions.TutorialStepStart(tip.Step);
            StopRoutine(_waiting);
            if (tip.Delay > 0) _waiting = StartRoutine(ShowHandRoutine(point, tip));
            else Show(point, tip);
        }
    }

    private void FinishTutorial()
    {
        if (RoleStateModel.IsFtueFinished) return;
        (RoleStateModel.FtueCurStep, RoleStateModel.IsFtueFinished) = (FtueStep.Ftue_ResultPanel, true);
        // Saved before the signal, so its listeners already find the tutorial finished.
        RoleStateModel.PublicSave();
        FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_office_rank);
        LumoMainController.Instance.SetTouchEnable(true);
    }

    private IEnumerator ShowHandRoutine(FtueSubStep point, GuideTip tip)
    {
        // The block ends with the wait, before the hand is shown.
        using (LumoMainController.BlockTouch()) yield return new WaitSeconds(tip.Delay);
        Show(point, tip);
    }

    private void Show(FtueSubStep point, GuideTip tip)
    {
        // Looked up only after the delay, so a spot that appears meanwhile is found.
        if (GuideSpot.Find(point) is not { } spot) return;
        Overlay.ShowHand(spot, tip.IsMirrored);
        if (tip.Hole is { } hole) Overlay.ShowMask(hole);
        if (tip.Bubble is { } bubble) Overlay.ShowStoryTips(bubble);
    }

    private void ShowStoryByStep(FtueStoryStep step)
    {
        // Other story steps leave the bubble as it is.
        if (step == FtueStoryStep.FtueStory_intro1) Overlay.ShowStoryTips(Idea);
        else if (step == FtueStoryStep.Non) _overlay?.HideStoryTips();
    }
}
