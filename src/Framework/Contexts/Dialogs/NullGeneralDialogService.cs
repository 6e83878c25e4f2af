using Zelvora.Contexts;

namespace Zelvora.Kernel;

/// <summary>Shows nothing, so nobody will ever press a button.</summary>
public sealed class NullGeneralDialogService : NullService, IGeneralDialogService
{
    public IModalHandle? Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking) => null;
}
