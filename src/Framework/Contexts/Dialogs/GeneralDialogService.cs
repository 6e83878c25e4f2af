/*
 * Wraps dialog data in a modal handle for the generic dialog template and passes it to the
 * modality manager, so InitService has to run before Show.
 */
using System.Collections;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

public sealed class GeneralDialogService : ComponentService, IGeneralDialogService
{
    private IModalityManager _modalityManager = null!;

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        _modalityManager = resolver.Get<IModalityManager>()!;
        yield break;
    }

    public IModalHandle? Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking)
    {
        var maskType = isCloseOnOutSideTap ? IModalMaskType.CloseOnOutSideTap : IModalMaskType.Masked;
        // The manager's answer goes back as it is, and may be null.
        return _modalityManager.Add(new AppModalHandle<GeneralDialogData>("GamePopups/GenericDialog", data, maskType), isOverriding, stacking);
    }
}
