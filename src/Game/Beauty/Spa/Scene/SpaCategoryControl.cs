using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// The bar with the steps of whoever is treated. Selecting one prepares the face and brings its tools; a finished step leads to the next by
/// itself. Drags beside the interface turn the person or move the shower.
/// </summary>
public sealed class SpaCategoryControl : GameView
{
    /// <summary>For each layout unit that the finger moves: the face goes with it.</summary>
    private const float TurnDegrees = -0.3f;

    /// <summary>Who was turned away and let go looks back after that.</summary>
    private const double AwaySeconds = 1.5;

    /// <summary>Where the bar ends, as seen from its top; where a button below that comes to lie; and the seconds for a hundred units.</summary>
    private const float Lowest = -690, LowestPlace = -631, ScrollSeconds = 0.3f;

    [Setting] public LumoScrollControl m_CategoryScroll = null!;
    [Setting] public SpaPlantControl m_PlantControl = null!;
    [Setting] public GameSpaNozzleItemView m_NozzleView = null!;

    [Inject] public SpaNextSignal m_NextSingal { get; set; } = null!;
    [Inject] public DragGestureSignal dragGestureSignal { get; set; } = null!;
    [Inject] public DownEventSignal DownEventSignal { get; set; } = null!;
    [Inject] public SpaCategorySignal m_CategorySignal { get; set; } = null!;
    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;
    [Inject] public SpaGuideHideSignal SpaGuideHideSignal { get; set; } = null!;

    private readonly List<SpaCategoryButton> m_ButtonList = [];
    private readonly List<SpaCategory> m_FinishList = [];
    private SpaCategory m_Category = SpaCategory.Cleanser;
    private SpaCategoryButton? m_SelectedButton;
    private bool m_IsDragRotating, m_InDragNozzle;
    private RoutineHandle? _lookingBack;

    /// <summary>Called when a drag in the scene begins and with every move.</summary>
    public Action? m_dragAction { get; set; }

    /// <summary>The shower is in the hand.</summary>
    public bool IsRinsing => m_InDragNozzle;

    private static SpaData Data => SpaData.Instance;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(m_NextSingal, SetNext);
        Listen(DownEventSignal, finger => Grip(finger.Position));
        Listen(dragGestureSignal, OnSceneDrag);
        Listen(SelectRoleSignal, OnSelectRole);
        Listen(NormalStateSignal, NormalState);
    }

    /// <summary>Builds the bar for whoever is treated, and selects the first step that is still to do.</summary>
    public void InitCategory()
    {
        CleanCategoryButton();
        foreach (var step in SpaData.Face.Bar)
        {
            var button = SpaCategoryButton.Create(step, m_CategoryScroll.Content);
            (button.m_EnableMove, button.onCategoryClick) = (false, OnCategoryClick);
            if (SpaData.CharacterControl.finishList.Contains(step)) button.SetFinished();
            m_ButtonList.Add(button);
        }
        TickRest();
        MarkWishes();
        m_CategoryScroll.InitSize();
        var next = SpaData.GetSpaCategory(SpaData.CharacterControl);
        OnCategoryClick(m_ButtonList.Find(b => b.Category == next) ?? m_ButtonList[0]);
    }

    public void CleanCategoryButton()
    {
        foreach (var button in m_ButtonList) SceneObject.Destroy(button.Object);
        m_ButtonList.Clear();
        m_SelectedButton = null;
    }

    private void OnCategoryClick(SpaCategoryButton button)
    {
        SpaGuideHideSignal.Dispatch();
        if (button == m_SelectedButton) return;
        if (m_SelectedButton is { } before)
        {
            before.SetUnSelected();
            SpaData.CharacterControl.FaceToCamera();
            if (before.Category == SpaCategory.Nosestrip) StopStripGuide();
        }
        button.SetSelected();
        m_SelectedButton = button;
        (Data.canDrag, Data.isPasteMask) = (true, false);
        m_NozzleView.Hide(null);
        SetCategory(button.Category);
    }

    private static void StopStripGuide() => SceneObject.FindFirst<SpaNosestripControl>()?.StopsGuide();

    public void SetCategory(SpaCategory step)
    {
        var character = SpaData.CharacterControl;
        if (step != SpaCategory.None) character.WipeCream();
        m_Category = step;
        CheckSelectStates();
        character.HidePouchGuide();
        character.ShowProblems(step);
        Prepare(character, step);
        m_CategorySignal.Dispatch(step);
        character.SetEyeOpenEnable(true);
        character.FaceToCamera();
        CheckScorll();
    }

    private static void Prepare(SpaCharacterControl character, SpaCategory step)
    {
        switch (step)
        {
            case SpaCategory.Cleanser or SpaCategory.Cleanser_Boy or SpaCategory.Mask:
                Data.InitCleanserData(step);
                if (step == SpaCategory.Mask) Data.InitMaskData();
                character.InitCleaner();
                character.ResumeCream(step);
                break;
            case SpaCategory.Pimple:
                character.InitPimple();
                break;
            case SpaCategory.Pouch:
                character.ShowPouchGuide();
                character.InitPouch();
                break;
            case SpaCategory.Concealer:
                character.InitConcealer();
                break;
        }
    }

    private void SetNext(SpaCategory step)
    {
        SetFinished(step);
        var character = SpaData.CharacterControl;
        character.FaceToCamera();
        character.Finish(step);
        TickRest();
        MarkWishes();
        (Data.canDrag, Data.isPasteMask) = (true, false);
        // The other tools of such an entry stay in reach.
        if (m_Category is SpaCategory.Mix or SpaCategory.Mix_Boy) return;
        var next = SpaData.GetSpaCategory(character);
        if (next == SpaCategory.None) next = step.GetNext();
        if (next != SpaCategory.None) m_NozzleView.Hide(() => SetCategory(next));
    }

    public void SetFinished(SpaCategory step)
    {
        if (!m_FinishList.Contains(step)) m_FinishList.Add(step);
        foreach (var button in m_ButtonList)
            if (button.Category == step) button.SetFinished();
    }

    /// <summary>The last entry stands for several steps and is never reported itself.</summary>
    private void TickRest()
    {
        if (m_ButtonList is [.., var last] && SpaData.IsRestDone(SpaData.CharacterControl)) last.SetFinished();
    }

    /// <summary>Whoever can't read finds the step of a wish by its heart.</summary>
    private void MarkWishes()
    {
        var face = SpaData.Face;
        foreach (var button in m_ButtonList) button.wishMark.SetActive(face.Steps.Any(s => face.EntryOf(s) == button.Category && face.Character.IsStepWished(s)));
    }

    private void CheckSelectStates()
    {
        foreach (var button in m_ButtonList)
        {
            if (button.Category != m_Category)
            {
                button.SetUnSelected();
                continue;
            }
            button.SetSelected();
            m_SelectedButton = button;
        }
    }

    private void OnSelectRole(bool isGirl) => m_NozzleView.Hide(null);

    private void NormalState()
    {
        m_NozzleView.Hide(null);
        SetCategory(SpaCategory.None);
    }

    /// <summary>Steps are not rated.</summary>
    public void StarScore(SpaCategory step) { }

    private void OnSceneDrag(DragGesture gesture)
    {
        switch (gesture.Phase)
        {
            case GesturePhase.Started:
                StartDrag(gesture.StartPosition);
                break;
            case GesturePhase.Updated:
                if (m_IsDragRotating && Data is { canDrag: true, HaveSelectRole: true })
                    SpaData.CharacterControl.Turn(TurnDegrees * gesture.Move.X / InterfaceSpace.PixelsPerUnit);
                else if (m_InDragNozzle) m_NozzleView.OnDrag(new Vector3(gesture.Position, 0));
                m_dragAction?.Invoke();
                break;
        }
    }

    /// <summary>However the finger went up: gestures don't tell it below a pop-up, or while touch is blocked.</summary>
    public override void OnFrame()
    {
        if (Input.IsPointerDown) return;
        LetGo();
        if (m_IsDragRotating && Data.HaveSelectRole) _lookingBack = StartRoutine(LookBack());
        m_IsDragRotating = false;
    }

    /// <summary>The shower sprays as long as a finger is on it, dragged or not.</summary>
    private void Grip(Vector2 touch)
    {
        m_InDragNozzle = EventSystem.ElementAt(touch) is null && m_NozzleView.IsTouch(touch);
        if (!m_InDragNozzle) return;
        m_PlantControl.SetAside(true);
        m_NozzleView.DragStart();
    }

    private void LetGo()
    {
        if (!m_InDragNozzle) return;
        m_NozzleView.DragEnd();
        m_PlantControl.SetAside(false);
        m_InDragNozzle = false;
    }

    private static IEnumerator LookBack()
    {
        yield return new WaitSeconds(AwaySeconds);
        SpaData.CharacterControl.FaceToCamera();
    }

    private void StartDrag(Vector2 touch)
    {
        StopRoutine(_lookingBack);
        m_IsDragRotating = false;
        if (EventSystem.ElementAt(touch) is not null) return;
        m_IsDragRotating = !m_InDragNozzle;
        if (m_Category == SpaCategory.Nosestrip) StopStripGuide();
        if (m_Category == SpaCategory.Pouch) SpaData.CharacterControl.HidePouchGuide();
        m_dragAction?.Invoke();
    }

    /// <summary>Scrolls the selected step into view.</summary>
    private void CheckScorll()
    {
        if (m_SelectedButton is not { } button || !Alive(button)) return;
        var grid = m_CategoryScroll.Content;
        var top = grid.Parent!.Rect!.Max.Y;
        var at = grid.Transform.LocalPosition.Y - top;
        var place = at + button.Transform.LocalPosition.Y;
        if (place is >= Lowest and <= 0) return;
        var target = place > 0 ? 0 : at - place + LowestPlace;
        Tweens.MoveLocalY(grid, target + top, MathF.Abs(at - target) / 100 * ScrollSeconds);
    }
}
