using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Debug;

/// <summary>
/// Lets a tester choose the game after the dance, or go on to the result. It only keeps the choice; <see cref="WeddingShortcut"/> takes the
/// wedding there.
/// </summary>
public sealed class WeddingTest : Component
{
    [Setting] public SceneObject m_UIRoot = null!;
    [Setting] public WeddintTestSceneButton m_ResultButton = null!;
    [Setting] public WeddintTestSceneButton m_SkipDanceButton = null!;

    private WeddintTestSceneButton? m_SelectButton;
    private bool m_InSkipDance;

    public Action? OnClickAction { get; set; }

    public WeddintTestSceneButton? SelectButton => m_SelectButton;

    public bool InResultMode => m_ResultButton.InSelect;

    /// <summary>A game was chosen. The button that leaves out the dance alone has its own state.</summary>
    public bool InSkipDanceMode => m_InSkipDance;

    public override void OnFirstFrame()
    {
        foreach (var button in m_UIRoot.GetAllInChildren<WeddintTestSceneButton>(includeInactive: true)) button.OnClickAction = OnButtonClick;
        m_SkipDanceButton.OnClickAction = OnSwitchClick;
        Object.SetActive(LumoDebugSettingsData.Instance.IsDebugStoreMode);
    }

    /// <summary>The chosen button once more means none.</summary>
    public void OnButtonClick(WeddintTestSceneButton? button)
    {
        if (button is null) return;
        m_SelectButton?.SetUnScelec();
        if (button == m_SelectButton)
        {
            (m_SelectButton, m_InSkipDance) = (null, false);
            return;
        }
        m_SelectButton = button;
        button.SetSelected();
        m_InSkipDance = button != m_ResultButton;
        OnClickAction?.Invoke();
    }

    public void OnSwitchClick(WeddintTestSceneButton button)
    {
        if (button.InSelect) button.SetUnScelec();
        else button.SetSelected();
        OnClickAction?.Invoke();
    }
}

/// <summary>Cyan while it is chosen. The key of its data is the scene of a game.</summary>
public sealed class WeddintTestSceneButton : LumoUIDataButton<WeddintTestSceneButton, GameItemTag>
{
    /// <summary>Becomes the button's data.</summary>
    [Setting] public GameItemTag? tag;

    public bool m_InSelect { get; private set; }

    public bool InSelect => m_InSelect;

    protected override void OnRegister()
    {
        base.OnRegister();
        SetButtonData(tag);
    }

    public void SetSelected() => Select(true, Color.Hex("#00FFFF"));

    public void SetUnScelec() => Select(false, Color.White);

    private void Select(bool isSelected, Color color)
    {
        m_InSelect = isSelected;
        MainImage?.Color = color;
    }
}
