using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Who dances: a group by its picture and name.</summary>
public sealed class WeddingSelectDancerItem : LumoScrollDragButton
{
    public const string TemplatePath = "wedding_selectdancer_item";

    private WeddingStepType m_StepType;

    [Setting] public SceneObject m_SelectSign = null!;

    /// <summary>A tick in front of the picture, which the golden paper of <see cref="m_SelectSign"/> lies behind.</summary>
    [Setting] public SceneObject tick = null!;

    [Setting] public Text m_TextTittle = null!;
    [Setting] public Image m_Icon = null!;
    [Setting] public DancerButtonState m_ButtonState = null!;

    /// <summary>From 1.</summary>
    public int DancerIndex { get; private set; }

    public Action<WeddingSelectDancerItem>? OnClickAction { get; set; }

    public static WeddingSelectDancerItem Create(SceneObject parent) =>
        LumoLoad.Instantiate<WeddingSelectDancerItem>(TemplatePath, parent, TransStayOption.Local)!;

    public void Init(WeddingStepType stepType, int index)
    {
        (m_StepType, DancerIndex, ButtonKey) = (stepType, index, stepType.GetID(index));
        m_TextTittle.Content = m_StepType.GetDancerName(index);
        m_Icon.Sprite = Resources.Load<Sprite>(m_StepType.GetDancerIconPath(index));
        SetUnselect();
    }

    public void SetLockInfo(LumoLockableItemData stateData, ILumoLockStateModel stateModel) => m_ButtonState.InitState(stateData, stateModel);

    public void SetSelect() => ShowSelected(true);

    public void SetUnselect() => ShowSelected(false);

    private void ShowSelected(bool isSelected)
    {
        m_SelectSign.SetActive(isSelected);
        tick.SetActive(isSelected);
    }

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke(this);
    }
}
