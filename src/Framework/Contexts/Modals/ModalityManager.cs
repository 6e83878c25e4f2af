using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>
/// Shows one modal in front. Others wait in a queue, or lie below it on a stack. The first modal of a run decides whether the mask
/// shows; it stays until nothing is left.
/// </summary>
public sealed class ModalityManager : ComponentService, IModalityManager
{
    private readonly List<IModalHandle> _queueModals = [];
    private readonly List<IModalHandle> _sustainedModals = [];
    private SceneObject? _modalsParent;
    private IModalsCanvas? _modalsCanvas;
    private IModalHandle? _current;

    public bool IsModalPresent => _current is not null;

    public string ModalName => _current?.Name ?? "";

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        _modalsParent = GetInChildren<Canvas>()?.Object;
        if (_modalsParent is null) CoreLogger.LogError("ModalsService", "cannot find parent canvas in scene");
        _modalsCanvas = _modalsParent?.Get<IModalsCanvas>();
        _modalsCanvas?.MaskClickEvent += OnMaskClickEvent;
        yield break;
    }

    public IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking)
    {
        if (_current is null)
        {
            if (handle.MaskType != IModalMaskType.NonMasked) _modalsCanvas?.ShowMask();
        }
        else if (!isOverriding && !isStacking)
        {
            _queueModals.Add(handle);
            return handle;
        }
        // More than once when a modal that ends by it opens another one.
        while (_current is { } shown) Cover(shown, hide: !isOverriding || !isStacking);
        Open(handle);
        return handle;
    }

    /// <summary>One that is closing already ends when it is hidden; no longer the current one, it just leaves the stack.</summary>
    private void Cover(IModalHandle modal, bool hide)
    {
        _sustainedModals.Add(modal);
        _current = null;
        modal.AppModalView?.IsCovered = true;
        if (hide) modal.MoveToBackground();
    }

    private void Open(IModalHandle handle)
    {
        _current = handle;
        handle.CloseCompleteEvent += OnCloseComplete;
        handle.Parent = _modalsParent;
        if (Guard.Call(handle, static h => h.Open())) return;
        // One that can't be shown must not lie over the game unseen.
        if (handle.AppModalView is null) handle.Drop();
        else handle.Close();
    }

    private void OnCloseComplete(IModalHandle closed)
    {
        Drop(closed);
        if (closed == _current)
        {
            _current = null;
            ShowNext();
        }
        else _sustainedModals.Remove(closed);
    }

    private void ShowNext()
    {
        if (_sustainedModals.Count > 0)
        {
            _current = _sustainedModals[^1];
            _sustainedModals.RemoveAt(_sustainedModals.Count - 1);
            _current.AppModalView?.IsCovered = false;
            _current.RetunToForeground();
        }
        else if (_queueModals.Count > 0)
        {
            // Out of the queue first: a modal that can't be opened reports its end at once.
            var next = _queueModals[0];
            _queueModals.RemoveAt(0);
            Open(next);
        }
        else _modalsCanvas?.HideMask();
    }

    private void Drop(IModalHandle handle)
    {
        handle.CloseCompleteEvent -= OnCloseComplete;
        handle.Destroy();
    }

    private void OnMaskClickEvent()
    {
        if (_current is { MaskType: IModalMaskType.CloseOnOutSideTap }) _current.Close();
    }

    /// <summary>All hear of their end. The lists go first, or the end of one modal would bring the next one up. What is opened in answer stays.</summary>
    public void CloseAllModals()
    {
        var (waiting, shown) = (_queueModals.ToList(), _sustainedModals.Append(_current).ToList());
        _queueModals.Clear();
        _sustainedModals.Clear();
        foreach (var modal in waiting) modal.Drop();
        foreach (var modal in shown) modal?.Close();
    }
}
