using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Debug;

/// <summary>Opens the list of task types; the next click hands over those that were chosen.</summary>
public sealed class TestTaskCreateButton : LumoUINormalButton
{
    private static readonly Color Red = Color.Hex("#FF0000"), Dark = Color.Hex("#323232");

    private List<TestTeskTypeButton> m_TypeButtonList = [];
    private bool m_InCreat;

    /// <summary>Holds a <see cref="TestTeskTypeButton"/> for each type.</summary>
    [Setting] public SceneObject m_Root = null!;

    [Setting] public Text m_Info = null!;

    public Action<IReadOnlyList<TaskType>>? OnClickAction { get; set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_TypeButtonList = m_Root.GetAllInChildren<TestTeskTypeButton>(includeInactive: true);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (!m_InCreat)
        {
            ShowLayer();
            (m_Info.Content, m_Info.Color) = ("Create Task", Red);
            return;
        }
        var chosen = m_TypeButtonList.FindAll(static b => b.m_InSelect).ConvertAll(static b => b.type);
        if (chosen.Count > 0) OnClickAction?.Invoke(chosen);
        (m_Info.Content, m_Info.Color) = ("Select Task", Dark);
        HideLayer();
    }

    private void ShowLayer()
    {
        m_InCreat = true;
        m_Root.SetActive(true);
        m_TypeButtonList.ForEach(static b => b.SetUnSelect());
    }

    private void HideLayer()
    {
        m_InCreat = false;
        m_Root.SetActive(false);
    }
}

/// <summary>Cyan while its type is chosen.</summary>
public sealed class TestTeskTypeButton : LumoUINormalButton
{
    [Setting] public TaskType type;

    public bool m_InSelect { get; private set; }

    protected override void OnClick()
    {
        base.OnClick();
        if (m_InSelect) SetUnSelect();
        else SetSelect();
    }

    public void SetSelect() => Select(true, Color.Hex("#00FFFF"));

    public void SetUnSelect() => Select(false, Color.White);

    private void Select(bool isSelected, Color color)
    {
        m_InSelect = isSelected;
        MainImage?.Color = color;
    }
}
