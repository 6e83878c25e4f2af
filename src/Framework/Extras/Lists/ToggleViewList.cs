using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>A selection among items with a <see cref="Toggle"/>; the group is on the list's own object.</summary>
public class ToggleViewList<TItemView, TData, TId> : SelectionViewList<TItemView, TData, TId> where TItemView : class
{
    private ToggleGroup? _toggleGroup;

    /// <summary>Only where the group allows that none is on.</summary>
    public event Action<TItemView?>? ToggleUnSelectedEvent;

    public override void OnCreated()
    {
        _toggleGroup = Get<ToggleGroup>();
        base.OnCreated();
    }

    public override void SelectItemByIndex(int index, bool allowEventDispatch)
    {
        var toggle = sceneObjectList[index].Get<Toggle>()!;
        if (!toggle.IsOn)
        {
            if (!allowEventDispatch) toggle.Changed -= OnToggleValueChanged;
            toggle.IsOn = true;
            if (!allowEventDispatch) toggle.Changed += OnToggleValueChanged;
        }
        // Last: the toggle that went off has told the old selection's end.
        _selectedIndex = index;
    }

    public void ResetSelected()
    {
        _selectedIndex = -1;
        _toggleGroup?.SwitchAllOff();
    }

    protected override void OnItemAdded(TItemView? view, SceneObject item)
    {
        base.OnItemAdded(view, item);
        if (item.Get<Toggle>() is not { } toggle)
        {
            CoreLogger.LogError("ToggleViewList", "ImplementToggle missing Toggle component");
            return;
        }
        toggle.SetSilently(false);
        toggle.Group = _toggleGroup;
        toggle.Changed += OnToggleValueChanged;
    }

    protected override void OnItemRemoved(TItemView? view, SceneObject item)
    {
        base.OnItemRemoved(view, item);
        item.Get<Toggle>()?.Changed -= OnToggleValueChanged;
    }

    private void OnToggleValueChanged(bool isSelected)
    {
        if (isSelected)
        {
            if (_toggleGroup?.FirstOn is not { } on || sceneObjectList.IndexOf(on.Object) is not (>= 0 and var index)) return;
            _selectedIndex = index;
            TellSelected();
        }
        else if (_toggleGroup is { AllowsAllOff: true } && _selectedIndex != -1)
        {
            ToggleUnSelectedEvent?.Invoke(SelectedItem);
            _selectedIndex = -1;
        }
    }
}

/// <summary>A selection of any components, with any records.</summary>
public class ToggleViewList : ToggleViewList<Component, object, string>;
