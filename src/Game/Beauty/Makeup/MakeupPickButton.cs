using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// One of several pictures of which one is marked. Tapped, or pulled out of its list onto the person, it is chosen. Whoever made it marks
/// it; a marked one ignores clicks and stays in the list.
/// </summary>
/// <typeparam name="TButton">The button's own class.</typeparam>
public abstract class MakeupPickButton<TButton> : LumoScrollDragButton where TButton : MakeupPickButton<TButton>
{
    [Setting] public Image m_Icons = null!;

    /// <summary>The mark. Without one the button can't be marked.</summary>
    [Setting] public Image? m_selectedIcon;

    /// <summary>Shows what keeps it from being used; none where nothing is locked.</summary>
    [Setting] public GameButtonStateControl? m_StateControl;

    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public LumoDressStateModel DressStateModel { get; set; } = null!;
    [Inject] public GameMakeupItemClickSignal GameMakeupItemClickSignal { get; set; } = null!;

    /// <summary>Puts the choice on; everybody else hears of it afterwards.</summary>
    public Action<TButton>? onItemClick { get; set; }

    public bool IsSelected { get; private set; }

    public LumoLockType LockType => m_StateControl?.StateData.lockType ?? LumoLockType.Non;

    /// <summary>What the signal tells.</summary>
    protected abstract MakeupRoleItemData Picked { get; }

    protected void Init(string name, string icon)
    {
        Object.Name = name;
        m_Goal = BeautyTemplates.PlaceOf(RoleControl.CurRole);
        m_Icons.Sprite = Resources.Load<Sprite>(icon);
        InitStatusControl();
    }

    private void InitStatusControl()
    {
        m_StateControl ??= GetInChildren<GameButtonStateControl>(includeInactive: true);
        m_StateControl?.InitState(GetButtonStateData(), DressStateModel);
    }

    /// <summary>All make-up is open to everybody.</summary>
    public LumoLockableItemData GetButtonStateData() => new() { itemId = Object.Name };

    protected override void OnClick()
    {
        if (IsSelected) return;
        TellClick();
        Pick();
    }

    private void Pick()
    {
        onItemClick?.Invoke((TButton)this);
        GameMakeupItemClickSignal.Dispatch(Picked);
    }

    protected override bool OnDrop(Vector2 screen)
    {
        if (!base.OnDrop(screen)) return false;
        if (!IsSelected) Pick();
        return true;
    }

    /// <summary>No sound and no growing for a click that does nothing.</summary>
    protected override void OnButtonPress(bool press)
    {
        if (!press || !IsSelected) base.OnButtonPress(press);
    }

    public void SetSelected(bool pValue)
    {
        if (m_selectedIcon is null || pValue == IsSelected) return;
        (IsSelected, m_EnableMove) = (pValue, !pValue);
        m_selectedIcon.Object.SetActive(pValue);
    }
}
