using Engine;

namespace Zelvora.Contexts;

/// <summary>A list of which at most one item is selected.</summary>
public abstract class SelectionViewList<TItemView, TData, TId> : GenericViewList<TItemView, TData, TId> where TItemView : class
{
    protected int _selectedIndex = -1;

    public event Action<TItemView?>? ToggleSelectedEvent;

    /// <summary>-1 for none.</summary>
    public int SelectedIndex => _selectedIndex;

    public TItemView? SelectedItem => _selectedIndex >= 0 && _selectedIndex < ItemList.Count ? ItemList[_selectedIndex] : null;

    public abstract void SelectItemByIndex(int index, bool allowEventDispatch);

    /// <summary>An id that no item answers to means nothing.</summary>
    public void SelectItemById(TId id, bool allowEventDispatch)
    {
        if (GetItemIndexById(id) is >= 0 and var index) SelectItemByIndex(index, allowEventDispatch);
    }

    protected void TellSelected() => ToggleSelectedEvent?.Invoke(SelectedItem);

    /// <summary>The selection stays with its item, and goes with it.</summary>
    protected override void OnItemRemoved(TItemView? view, SceneObject item)
    {
        var index = sceneObjectList.IndexOf(item);
        if (index == _selectedIndex) _selectedIndex = -1;
        else if (index < _selectedIndex) _selectedIndex--;
        base.OnItemRemoved(view, item);
    }
}
