/*
 * Carries one modal from request to end. Open obtains a view from the pool, the scene or a
 * template, gives it the data and starts it; the view's own end then comes back through
 * OnCloseComplete to the handle's listeners. Closing doesn't give the object back: Destroy does
 * that, and only after it can the handle open again. A failed Open also reports
 * CloseCompleteEvent, so a waiting listener hears of an end either way.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>
/// A request for a modal: made from a template, taken from the object pool when that has the template, or an object of the scene, which
/// goes back to its place afterwards. Its view gets the data when it is an <see cref="IModalDataReceiver{T}"/>.
/// </summary>
public class AppModalHandle<T> : IModalHandle
{
    private const string LogModule = "AppModalHandle";

    private readonly string? templatePath;
    private readonly IAssetManager _assetManager = IContextApplication.Instance!.AssetManager;
    /// <summary>
    /// Optional: without a pool IsCached is false and Open goes through CreateView.
    /// </summary>
    private readonly ObjectPool? _objectPool = IContextApplication.Instance!.GetComponent<ObjectPool>();
    /// <summary>
    /// The scene's object, the loaded template or the first instance from the pool, depending on
    /// how the view was obtained. Name reads it, so a handle made from a path has an empty name
    /// until it is opened.
    /// </summary>
    private SceneObject? template;
    /// <summary>
    /// Set only for an object of the scene; Destroy takes it as the sign to put the object back.
    /// </summary>
    private SceneObject? originParent;
    /// <summary>
    /// Held from Open until Destroy, so also after the modal has closed.
    /// </summary>
    private AppModalView? _view;

    public AppModalHandle() { }

    public AppModalHandle(SceneObject existing) => template = existing;

    public AppModalHandle(SceneObject existing, T data) : this(existing) => Data = data;

    public AppModalHandle(string templatePath, IModalMaskType maskType = IModalMaskType.Masked) => (this.templatePath, MaskType) = (templatePath, maskType);

    public AppModalHandle(string templatePath, T data, IModalMaskType maskType = IModalMaskType.Masked) : this(templatePath, maskType) => Data = data;

    public event Action<IModalHandle>? CloseCompleteEvent;
    public event Action? OpenHandlerEvent;
    public event Action? CloseHandlerEvent;

    public IModalMaskType MaskType { get; set; } = IModalMaskType.Masked;

    public SceneObject? Parent { get; set; }

    public T? Data { get; set; }

    /// <summary>For the caller's own use.</summary>
    public string Id { get; private set; } = "";

    public string Name => template?.Name ?? "";

    public AppModalView? AppModalView => _view;

    public bool IsUsingExistingSceneObject => templatePath is null;

    /// <summary>The pool has the template.</summary>
    public bool IsCached => _objectPool is not null && (template is not null ? _objectPool.IsInPool(template) : templatePath is not null && _objectPool.IsInPool(templatePath));

    public void SetId(string id) => Id = id;

    public void Open()
    {
        if (_view is not null) return;
        if ((IsCached ? GetViewFromCache() : CreateView()) is not { } view)
        {
            // Nothing was shown, so OpenHandlerEvent is skipped and the end is told at once. The
            // view stays null, which lets Open be tried again.
            Guard.Raise(CloseCompleteEvent, this);
            return;
        }
        _view = view;
        // First, so that a view which can't show its data can still be closed.
        view.CloseCompleteEvent += OnCloseComplete;
        // The data arrives before the view opens, so the content is built by the time the opening
        // step runs. Data may be null here when none was given.
        view.Get<IModalDataReceiver<T>>()?.SetData(Data!);
        Guard.Raise(OpenHandlerEvent);
        // Somebody may have closed it in answer.
        if (_view == view) view.Open();
    }

    private AppModalView? CreateView()
    {
        if (templatePath is null)
        {
            if (template is null) return Fail("Open without a template or an object");
            // Remembered before SetParent replaces it.
            originParent = template.Parent;
            template.Transform.SetParent(Parent?.Transform, ReparentMode.KeepLocalValues);
            return ViewOf(template, $"Open {template.Name} does not contain AppModalBase component");
        }
        template = _assetManager.GetResource<SceneObject>(templatePath, true);
        if (template is null) return Fail($"Open template {templatePath} not found");
        return ViewOf(SceneObject.Instantiate(template, Parent), $"Open {template.Name} does not contain AppModalBase component");
    }

    private AppModalView? GetViewFromCache()
    {
        var made = template is not null ? _objectPool!.Allocate(template) : _objectPool!.Allocate(templatePath!);
        if (made is null) return Fail($"GetViewFromCache {templatePath} yields nothing");
        if (made.Parent != Parent) made.Transform.SetParent(Parent?.Transform, ReparentMode.KeepLocalValues);
        // Gives Name a source when only the path was known.
        template ??= made;
        return ViewOf(made, $"GetViewFromCache {made.Name} dous not contain AppModalBase component");
    }

    private static AppModalView? ViewOf(SceneObject made, string failure)
    {
        if (made.Get<AppModalView>() is { } view) return view;
        // An object without the view can't be opened or closed as a modal, so it must not stay
        // behind.
        SceneObject.Destroy(made);
        return Fail(failure);
    }

    /// <summary>
    /// Returns null so that a caller can log and give up in one expression; Open turns that null
    /// into the close event.
    /// </summary>
    private static AppModalView? Fail(string message)
    {
        CoreLogger.LogError(LogModule, message);
        return null;
    }

    public void Close() => _view?.Close();

    public void Drop()
    {
        // Ends a request that holds no view. With one it does nothing, as the end is told when
        // that view closes.
        if (_view is null) Guard.Raise(CloseCompleteEvent, this);
    }

    public void MoveToBackground() => _view?.MoveToBackground();

    public void RetunToForeground() => _view?.RetunToForeground();

    private void OnCloseComplete()
    {
        // Goes first, because a listener of CloseCompleteEvent may call Destroy, which takes the
        // view away.
        Guard.Raise(CloseHandlerEvent);
        Guard.Raise(CloseCompleteEvent, this);
    }

    public void Destroy()
    {
        if (_view is null) return;
        // Unsubscribed before the object goes: a view destroyed while open raises its end from
        // OnDestroyed, and the handle would pass that on.
        _view.CloseCompleteEvent -= OnCloseComplete;
        var shown = _view.Object;
        // Cleared before the object is given back, so a second Destroy returns early.
        _view = null;
        // Somebody else has destroyed it.
        if (shown.IsLeaving) return;
        // An object of the scene returns to its parent if that still exists; otherwise a pool
        // instance is released and anything else is destroyed.
        if (originParent is { IsDestroyed: false })
        {
            // One that has opened another as it ended may have been shown again below that.
            shown.SetActive(false);
            shown.Transform.SetParent(originParent.Transform, ReparentMode.KeepWorldPose);
        }
        else if (_objectPool?.IsInstanceAllocated(shown) == true) _objectPool.Release(shown);
        else SceneObject.Destroy(shown);
    }
}
