using Engine;

namespace Zelvora.Contexts;

/// <summary>A request for the modal of a template; its view gets the data when it is an <see cref="IModalDataReceiver{T}"/>.</summary>
public class AppModalHandle<T>(string templatePath, T data, IModalMaskType maskType = IModalMaskType.Masked) : IModalHandle
{
    private AppModalView? _view;

    public event Action<IModalHandle>? CloseCompleteEvent;

    public IModalMaskType MaskType => maskType;

    public string Name { get; private set; } = "";

    public AppModalView? AppModalView => _view;

    public void Open(SceneObject parent)
    {
        if (_view is not null) return;
        if (CreateView(parent) is not { } view)
        {
            CloseCompleteEvent?.Invoke(this);
            return;
        }
        _view = view;
        // First, so that a view which can't show its data can still be closed.
        view.CloseCompleteEvent += OnCloseComplete;
        view.Get<IModalDataReceiver<T>>()?.SetData(data);
        view.Open();
    }

    private AppModalView? CreateView(SceneObject parent)
    {
        if (Resources.Load<SceneObject>(templatePath) is not { } template)
        {
            Log.Error($"AppModalHandle: Open template {templatePath} not found");
            return null;
        }
        Name = template.Name;
        var made = SceneObject.Instantiate(template, parent);
        if (made.Get<AppModalView>() is { } view) return view;
        Log.Error($"AppModalHandle: Open {made.Name} does not contain AppModalBase component");
        SceneObject.Destroy(made);
        return null;
    }

    public void Close() => _view?.Close();

    public void Drop()
    {
        if (_view is null) CloseCompleteEvent?.Invoke(this);
    }

    public void MoveToBackground() => _view?.MoveToBackground();

    public void RetunToForeground() => _view?.RetunToForeground();

    private void OnCloseComplete() => CloseCompleteEvent?.Invoke(this);

    public void Destroy()
    {
        if (_view is null) return;
        _view.CloseCompleteEvent -= OnCloseComplete;
        SceneObject.Destroy(_view.Object);
        _view = null;
    }
}
