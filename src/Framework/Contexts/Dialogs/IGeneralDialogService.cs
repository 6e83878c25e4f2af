using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Shows messages with buttons.</summary>
public interface IGeneralDialogService : IService
{
    /// <returns>None when it can't show any.</returns>
    IModalHandle? Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking);
}
