using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Opens all modals of the game, one in front at a time.</summary>
public interface IModalityManager : IService
{
    bool IsModalPresent { get; }

    /// <summary>Of the one in front; empty when there is none.</summary>
    string ModalName { get; }

    /// <summary>Opens the modal, or queues it behind the one that shows when both flags are off.</summary>
    /// <param name="handle">Used once.</param>
    /// <param name="isOverriding">Opens now and hides the one that shows, until this one has closed.</param>
    /// <param name="isStacking">With <paramref name="isOverriding"/>: the one that shows stays visible below.</param>
    IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking);

    void CloseAllModals();
}
