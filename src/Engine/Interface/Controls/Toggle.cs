/*
 * Keeps an on/off state, shows it through Mark and reports changes through Changed. Clicks, IsOn
 * and SetSilently all end in Set, which may refuse and which asks the group to switch the others
 * off. A toggle joins its group's list only once activated, so until then it neither switches
 * others off nor is held on by the group.
 */
namespace Engine;

/// <summary>On or off; of a group at most one is on.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool _isOn;
    private ToggleGroup? _group;

    public event Action<bool>? Changed;

    /// <summary>Shown while on.</summary>
    [Setting] public SceneObject? Mark { get; set; }

    [Setting]
    public bool IsOn
    {
        get => _isOn;
        set => Set(value, true);
    }

    [Setting]
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            if (Alive(_group)) _group.Remove(this);
            _group = value;
            if (IsActiveInGroup) _group!.Add(this);
        }
    }

    private bool IsActiveInGroup => Alive(_group) && (State & ComponentState.Activated) != 0;

    public override void OnActivated()
    {
        if (Alive(_group)) _group.Add(this);
        ShowMark();
    }

    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (Alive(_group)) _group.Remove(this);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) IsOn = !_isOn;
    }

    public void SetSilently(bool isOn) => Set(isOn, false);

    private void Set(bool isOn, bool tell)
    {
        if (_isOn == isOn) return;
        // The last one that is on stays on, unless the group allows none.
        if (!isOn && IsActiveInGroup && !_group!.AllowsAllOff && !_group.HasOtherOn(this)) return;
        // Stored before the others are switched off: each of them asks HasOtherOn, finds this one
        // and may go off. Its own Changed comes after theirs.
        _isOn = isOn;
        ShowMark();
        if (isOn && IsActiveInGroup) _group!.SwitchOthersOff(this, tell);
        if (tell) Guard.Raise(Changed, isOn);
    }

    private void ShowMark()
    {
        if (Alive(Mark)) Mark.SetActive(_isOn);
    }
}
