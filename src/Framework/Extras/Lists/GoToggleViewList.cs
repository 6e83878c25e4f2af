/*
 * Keeps the items' GoToggles in step with the inherited _selectedIndex. Each toggle is listened to
 * from its adding to its removal, and a click runs through OnToggle into SelectItemByIndex.
 * Setting IsOn there raises no ToggleEvent, so the selection doesn't set itself off again.
 */
using Engine;

namespace Zelvora.Contexts;

/// <summary>A selection among items with a <see cref="GoToggle"/>. A click on the selected one selects it again.</summary>
public class GoToggleViewList<TItemView, TData, TId> : SelectionViewList<TItemView, TData, TId> where TItemView : class
{
    public override void SelectItemByIndex(int index, bool allowEventDispatch)
    {
        // Off comes before on: with 2 selected and 2 asked for, item 2 still ends on.
        if (_selectedIndex != -1) Switch(_selectedIndex, false);
        _selectedIndex = index;
        Switch(index, true);
        if (allowEventDispatch) TellSelected();
    }

    public void ResetSelected()
    {
        _selectedIndex = -1;
        for (var i = 0; i < sceneObjectList.Count; i++) Switch(i, false);
    }

    protected override void OnItemAdded(TItemView? view, SceneObject item)
    {
        base.OnItemAdded(view, item);
        item.Get<GoToggle>()?.ToggleEvent += OnToggle;
    }

    protected override void OnItemRemoved(TItemView? view, SceneObject item)
    {
        base.OnItemRemoved(view, item);
        item.Get<GoToggle>()?.ToggleEvent -= OnToggle;
    }

    /// <summary>
    /// Looked up at each click, because removals shift the indexes.
    /// </summary>
    private void OnToggle(GoToggle toggle) => SelectItemByIndex(sceneObjectList.IndexOf(toggle.Object), true);

    private void Switch(int index, bool isOn) => sceneObjectList[index].Get<GoToggle>()?.IsOn = isOn;
}

/// <summary>A selection of any components, with any records.</summary>
public class GoToggleViewList : GoToggleViewList<Component, object, string>;
