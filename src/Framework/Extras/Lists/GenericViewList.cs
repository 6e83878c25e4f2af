using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>
/// Makes an item for each record, below its own object; the layout there places them. Items that the template has already are taken over.
/// </summary>
/// <typeparam name="TItemView">The component or interface that each item carries.</typeparam>
/// <typeparam name="TData">The record of an item that is an <see cref="IGenericListData{TData}"/>.</typeparam>
/// <typeparam name="TId">The id of an item that is an <see cref="IIdentifiable{TId}"/>.</typeparam>
public class GenericViewList<TItemView, TData, TId> : Component where TItemView : class
{
    private const string LogModule = "GenericViewList";

    /// <summary>In step with <see cref="sceneObjectList"/>; none where an item that was there before has no such component.</summary>
    private readonly List<TItemView?> _itemList = [];

    /// <summary>Items whose removal is being told. Whoever hears of it may remove others, and can't remove these again.</summary>
    private readonly List<SceneObject> _leaving = [];

    private IAssetManager? _assetManager;

    /// <summary>For the first item; the others' when it names none.</summary>
    [Setting] public TemplateData templateDataFirst { get; set; } = new();

    [Setting] public TemplateData templateData { get; set; } = new();

    [Setting] public List<SceneObject> sceneObjectList { get; set; } = [];

    public Action<TItemView?>? ItemAddedAction { get; set; }

    public Action<TItemView?>? ItemRemovedAction { get; set; }

    public IReadOnlyList<TItemView?> ItemList => _itemList;

    public override void OnCreated()
    {
        if (IContextApplication.Instance is not { } application) return;
        _assetManager = application.AssetManager;
        templateDataFirst = HandleLoadTemplate(templateDataFirst);
        templateData = HandleLoadTemplate(templateData);
        if (_itemList.Count > 0) return;
        foreach (var item in sceneObjectList)
        {
            _itemList.Add(item.Get<TItemView>());
            OnItemAdded(_itemList[^1], item);
        }
    }

    public override void OnDestroyed()
    {
        Reset();
        (ItemAddedAction, ItemRemovedAction) = (null, null);
    }

    /// <summary>From now on items are made from this template.</summary>
    public void LoadTemplate(string path)
    {
        if (path == templateData.itemTemplatePath && templateData.itemTemplate is not null) return;
        _assetManager = IContextApplication.Instance?.AssetManager;
        templateData = HandleLoadTemplate(new TemplateData { itemTemplatePath = path });
    }

    private TemplateData HandleLoadTemplate(TemplateData data)
    {
        if (data.itemTemplate is not null || data.itemTemplatePath.Length == 0) return data;
        var template = _assetManager?.GetResource<SceneObject>(data.itemTemplatePath);
        if (template is null) CoreLogger.LogError(LogModule, $"LoadTemplate cannot find template {data.itemTemplatePath}");
        return data with { itemTemplate = template };
    }

    /// <summary>A new object that isn't in the list yet.</summary>
    public SceneObject? AddItemGo()
    {
        var data = _itemList.Count == 0 && templateDataFirst.itemTemplate is not null ? templateDataFirst : templateData;
        if (data.itemTemplate is not null) return SceneObject.Instantiate(data.itemTemplate);
        CoreLogger.LogError(LogModule, "AddItemGo missing template");
        return null;
    }

    public TItemView? AddItem()
    {
        if (AddItemGo() is not { } item) return null;
        item.Transform.SetParent(Transform, ReparentMode.KeepLocalValues);
        if (item.Get<TItemView>() is not { } view)
        {
            CoreLogger.LogError(LogModule, $"AddItem {item} missing component {typeof(TItemView).Name}");
            SceneObject.Destroy(item);
            return null;
        }
        _itemList.Add(view);
        sceneObjectList.Add(item);
        OnItemAdded(view, item);
        return view;
    }

    public TItemView? AddItem(TData data)
    {
        var view = AddItem();
        (view as IGenericListData<TData>)?.SetData(data);
        return view;
    }

    public void AddItems(IEnumerable<TData> dataList)
    {
        foreach (var data in dataList) AddItem(data);
    }

    /// <summary>In place of those that are there.</summary>
    public void SetItems(IEnumerable<TData> dataList)
    {
        Reset();
        AddItems(dataList);
    }

    /// <returns>-1 when no item answers to it.</returns>
    public int GetItemIndexById(TId id) => _itemList.FindIndex(view => view is IIdentifiable<TId> item && item.Identify(id));

    public TItemView? GetItemById(TId id) => GetItemIndexById(id) is >= 0 and var index ? _itemList[index] : null;

    public void RemoveItemById(TId id) => RemoveItemAt(GetItemIndexById(id));

    /// <summary>An index outside the list means nothing.</summary>
    public void RemoveItemAt(int index)
    {
        if (index < 0 || index >= _itemList.Count) return;
        var (view, item) = (_itemList[index], sceneObjectList[index]);
        if (_leaving.Contains(item)) return;
        _leaving.Add(item);
        try
        {
            OnItemRemoved(view, item);
        }
        finally
        {
            _leaving.Remove(item);
        }
        index = sceneObjectList.IndexOf(item);
        SceneObject.Destroy(item);
        _itemList.RemoveAt(index);
        sceneObjectList.RemoveAt(index);
    }

    public void Reset()
    {
        for (var i = _itemList.Count - 1; i >= 0; i--) RemoveItemAt(i);
    }

    protected virtual void OnItemAdded(TItemView? view, SceneObject item) => ItemAddedAction?.Invoke(view);

    /// <summary>The item is still in the list.</summary>
    protected virtual void OnItemRemoved(TItemView? view, SceneObject item) => ItemRemovedAction?.Invoke(view);
}

/// <summary>A list of any components, with any records.</summary>
public class GenericViewList : GenericViewList<Component, object, string>;

/// <inheritdoc cref="GenericViewList"/>
public class GenericViewList<T> : GenericViewList<T, object, string> where T : class;

/// <inheritdoc cref="GenericViewList"/>
public class GenericViewList<T1, T2> : GenericViewList<T1, T2, string> where T1 : class;
