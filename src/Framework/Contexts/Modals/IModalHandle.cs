using Engine;

namespace Zelvora.Contexts;

/// <summary>One request to show a modal. The modality manager opens it when its turn comes, and destroys it after it has closed.</summary>
public interface IModalHandle
{
    /// <summary>Raised once, also when the modal can't be opened; then already while it is being added: subscribe before.</summary>
    event Action<IModalHandle>? CloseCompleteEvent;

    /// <summary>The view has its data and opens next.</summary>
    event Action? OpenHandlerEvent;

    /// <summary>The view has closed; before <see cref="CloseCompleteEvent"/>.</summary>
    event Action? CloseHandlerEvent;

    IModalMaskType MaskType { get; set; }

    /// <summary>What the modal is placed on; set by the manager.</summary>
    SceneObject? Parent { get; set; }

    /// <summary>None before it has opened and after it has closed.</summary>
    AppModalView? AppModalView { get; }

    /// <summary>Name of the template; empty before that is loaded.</summary>
    string Name { get; }

    void Open();

    /// <summary>Does nothing before the modal has opened.</summary>
    void Close();

    /// <summary>Tells the end of a request that never opened.</summary>
    void Drop();

    void MoveToBackground();

    void RetunToForeground();

    void Destroy();
}
