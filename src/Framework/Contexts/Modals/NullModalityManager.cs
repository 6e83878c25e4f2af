using Zelvora.Contexts;

namespace Zelvora.Kernel;

/// <summary>Opens nothing, but says that a modal is present.</summary>
public sealed class NullModalityManager : NullService, IModalityManager
{
    public bool IsModalPresent => true;

    public string ModalName => "NullModal";

    public IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking) => handle;

    public void CloseAllModals() { }
}
