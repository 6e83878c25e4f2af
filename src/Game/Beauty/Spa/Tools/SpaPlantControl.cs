using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// The shelf with the tools of the selected step: it slides out, gets other tools and slides in again. The first three visits a hand shows
/// how to use them.
/// </summary>
public sealed class SpaPlantControl : GameView
{
    private const double SlideSeconds = 0.3;

    /// <summary>Until somebody who has just sat up has waved.</summary>
    private const double GreetingSeconds = 2.6;

    /// <summary>From the end of a rinse until the shelf comes back.</summary>
    private const double RestSeconds = 0.6;

    /// <summary>How often the hand shows, and how much further apart the tools lie on the widest screen.</summary>
    private const int MostGuides = 2;
    private const float MoreSpacing = 70;

    [Setting] public Vector3 m_ShowPos;
    [Setting] public Vector3 m_HidePos;
    [Setting] public DragGuideControl _dragGuideControl = null!;
    [Setting] public GameSpaNozzleItemView nozzle = null!;

    /// <summary>Covers the tools while they must not be touched.</summary>
    [Setting] public SceneObject m_mask = null!;

    /// <summary>Of the tools below the cover.</summary>
    [Setting] public Material restingLook = null!;

    /// <summary>On the face.</summary>
    [Setting] public SceneObject _guideEndPos = null!;
    [Setting] public float _normalScreenWeight = 1024;
    [Setting] public float _maxScrreenWeight = 1664;

    [Inject] public SpaCategorySignal m_CategorySignal { get; set; } = null!;
    [Inject] public SpaGuideHideSignal SpaGuideHideSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;
    [Inject] public GameRoleStateModel GameRoleStateModel { get; set; } = null!;

    private readonly List<Image> _resting = [];
    private SpaCategory m_CurCategory;
    private SceneObject? m_Plant;
    private float m_ShowDistance;
    private bool m_IsMoving, _isAside;
    private RoutineHandle? m_SwitchPlantRoutine;

    public override void OnCreated()
    {
        base.OnCreated();
        m_ShowDistance = Vector3.Distance(m_HidePos, m_ShowPos);
        Transform.LocalPosition = m_HidePos;
        HideGuide();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(m_CategorySignal, OnCategoryClick);
        Listen(SpaGuideHideSignal, HideGuide);
        Listen(NormalStateSignal, HideGuide);
    }

    private void OnCategoryClick(SpaCategory category)
    {
        if (category == m_CurCategory) return;
        m_CurCategory = category;
        StopRoutine(m_SwitchPlantRoutine);
        m_SwitchPlantRoutine = StartRoutine(SwitchPlant(category.GetPlantName()));
    }

    private IEnumerator SwitchPlant(string plantName)
    {
        while (m_IsMoving) yield return null;
        ShowMask();
        yield return StartRoutine(MoveTo(m_HidePos));
        SceneObject.Destroy(m_Plant);
        m_Plant = null;
        if (plantName.Length > 0)
        {
            m_Plant = LumoLoad.Instantiate(plantName, Object)!;
            m_mask.Transform.SiblingIndex = Object.ChildCount - 1;
            if (m_Plant.Get<HorizontalLayout>() is { } layout) SetLayout(layout);
            yield return StartRoutine(MoveTo(m_ShowPos));
        }
        ShowGuide();
        m_SwitchPlantRoutine = null;
        HideMask();
        m_Plant?.GetInChildren<SpaCleanserButton>()?.BringCreamBack();
    }

    private IEnumerator MoveTo(Vector3 pos)
    {
        while (m_IsMoving) yield return null;
        Tweens.Cancel(Object);
        m_IsMoving = true;
        var seconds = Vector3.Distance(Transform.LocalPosition, pos) * SlideSeconds / m_ShowDistance;
        Tweens.MoveLocal(Object, pos, seconds).With(Ease.OutQuad);
        yield return new WaitSeconds(seconds);
        m_IsMoving = false;
    }

    /// <summary>Makes way for the shower, which would pass behind the shelf, and comes back once it rests.</summary>
    public void SetAside(bool isAside)
    {
        _isAside = isAside;
        StartRoutine(isAside ? MoveTo(m_HidePos) : ComeBack());
    }

    private IEnumerator ComeBack()
    {
        yield return new WaitSeconds(RestSeconds);
        // A finished step has sent for other tools by now.
        if (!_isAside && m_SwitchPlantRoutine is null && m_Plant is not null) yield return StartRoutine(MoveTo(m_ShowPos));
    }

    /// <summary>Out of sight, with its tools.</summary>
    public void Hide()
    {
        ShowMask();
        StartRoutine(MoveTo(m_HidePos));
    }

    public void ShowMask()
    {
        m_mask.SetActive(true);
        foreach (var picture in m_Plant?.GetAllInChildren<Image>() ?? [])
        {
            if (picture.Material is not null) continue;
            picture.Material = restingLook;
            _resting.Add(picture);
        }
    }

    public void HideMask()
    {
        m_mask.SetActive(false);
        foreach (var picture in _resting)
            if (Alive(picture)) picture.Material = null;
        _resting.Clear();
    }

    private void ShowGuide()
    {
        if (SpaData.Instance.HaveGuide || GameRoleStateModel.HaveGuideCount > MostGuides || m_Plant is null) return;
        var character = SpaData.CharacterControl;
        // Who comes back may find everything done.
        var tools = m_Plant.GetAllInChildren<SpaDragButton>().FindAll(t => !character.IsDone(t.m_category) && !character.WantsCreamBack(t.m_category));
        var wished = tools.Find(t => character.IsWished(t.m_category));
        if (wished is null && character.Face.Steps.Any(character.IsStepWished))
        {
            // It lies on another shelf, and the hand shows that first.
            SceneObject.FindFirst<SpaIdleGuide>()?.Hurry(GreetingSeconds);
            return;
        }
        if ((wished ?? tools.FirstOrDefault()) is not { } tool) return;
        SpaData.Instance.HaveGuide = true;
        GameRoleStateModel.HaveGuideCount++;
        GameRoleStateModel.PublicSave();
        _dragGuideControl.ShowGuide(tool.Transform, _guideEndPos.Transform);
    }

    public void HideGuide() => _dragGuideControl.HideGuide();

    /// <summary>A wider screen has more room between the tools.</summary>
    private void SetLayout(HorizontalLayout layout) =>
        layout.Spacing += (Object.Rect!.Size.X - _normalScreenWeight) / (_maxScrreenWeight - _normalScreenWeight) * MoreSpacing;

    /// <summary>Hidden on its way, it is there when it shows again.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        m_IsMoving = false;
    }
}
