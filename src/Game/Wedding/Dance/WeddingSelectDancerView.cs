using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Asks who dances: all groups of the chosen style, seen at once.</summary>
public sealed class WeddingSelectDancerView : WeddingChoiceView
{
    public const string TemplatePath = "wedding_popup_selectdancer";

    /// <summary>Of the list's content, in layout units.</summary>
    private const float GroupWidth = 394, GroupHeight = 368, Margin = 16;

    /// <summary>A little lower than the screen's.</summary>
    private const float Middle = -16;

    /// <summary>More groups than that stand in two rows.</summary>
    private const int LongestRow = 3;

    /// <summary>The buttons in the upper corners take the first; the others stay free around all groups.</summary>
    private const float Corner = 130, Air = 92, Edge = 16;

    private WeddingSelectDancerItem? m_SelectItem;
    private LevelReleases m_ButtonLevelPlayList = null!;
    private Vector2 _room;

    [Setting] public LumoScrollControl m_ScrollControl = null!;

    /// <summary>Where the last new group comes to rest while it is presented.</summary>
    [Setting] public SceneObject m_LevelTrans = null!;

    private SceneObject m_ItemRoot => m_ScrollControl.Content;

    public static WeddingSelectDancerView Create(SceneObject parent) =>
        LumoLoad.Instantiate<WeddingSelectDancerView>(TemplatePath, parent, TransStayOption.Local)!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Arrange();
        LoadItems();
        StartRoutine(PlayButtonLevel());
    }

    private void LoadItems()
    {
        m_ButtonLevelPlayList = new LevelReleases(SaveModule);
        var type = m_SceneData.stepType;
        for (var number = 1; number <= VowstepDancerConfidData.CountOf(type); number++)
        {
            var item = WeddingSelectDancerItem.Create(m_ItemRoot);
            item.Init(type, number);
            item.OnClickAction = Select;
            var state = new LumoLockableItemData
            {
                itemId = type.GetID(number),
                lockType = LumoLockType.Level,
                level = VowstepDancerConfidData.GetLockLevel(type, number),
            };
            item.SetLockInfo(state, buttonStateModel);
            m_ButtonLevelPlayList.Check(item.m_ButtonState, state);
        }
    }

    /// <summary>The window may change its shape.</summary>
    public override void OnFrame()
    {
        if (Object.Rect!.Size != _room) Arrange();
    }

    /// <summary>As large as its groups, and as small as the screen: two rows stand between the buttons in the corners, or below them on a narrow screen.</summary>
    private void Arrange()
    {
        _room = Object.Rect!.Size;
        var count = VowstepDancerConfidData.CountOf(m_SceneData.stepType);
        var rows = count > LongestRow ? 2 : 1;
        var needed = new Vector2((count + rows - 1) / rows * GroupWidth, rows * GroupHeight) + new Vector2(Margin);
        var between = Fit(needed, _room - new Vector2(rows > 1 ? 2 * Corner : 0, Air));
        var below = Fit(needed, _room - new Vector2(2 * Edge, Corner + Edge));
        m_ScrollControl.GridGroup.ConstraintCount = rows;
        m_ScrollControl.Object.Rect!.Size = needed;
        m_ScrollControl.Transform.LocalScale = new Vector3(MathF.Max(between, below));
        m_ScrollControl.Object.Rect.AnchoredPosition = new Vector2(0, below > between ? (Edge - Corner) / 2 : Middle);
    }

    private static float Fit(Vector2 needed, Vector2 room) => MathF.Min(1, MathF.Min(room.X / needed.X, room.Y / needed.Y));

    /// <summary>Nothing can be touched until everything new was presented.</summary>
    private IEnumerator PlayButtonLevel()
    {
        using var presentation = LumoMainController.BlockTouch();
        var isShown = false;
        Show(GameAudioId.dance_popup_2_138, FtueSubStep.FtueSub_dance_dancer, () => isShown = true);
        yield return new WaitUntil(() => isShown);
        yield return m_ButtonLevelPlayList.Present(m_ScrollControl.ScrollRect, m_LevelTrans);
    }

    private void Select(WeddingSelectDancerItem item)
    {
        if (item == m_SelectItem) return;
        m_SelectItem?.SetUnselect();
        m_SelectItem = item;
        item.SetSelect();
        m_SceneData.dancerIndex = item.DancerIndex;
        FirstWedding.DanceQuestionAnswered(FtueSubStep.FtueSub_dance_dancer);
        Hide(static () => WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectDancer));
    }

    protected override void OnBackClick() => Hide(static () => WeddingSignals.StepBackSingal.Dispatch(WeddingSceneStep.SelectDancer));

    protected override void OnBackButtonClick() => OnBackClick();
}
