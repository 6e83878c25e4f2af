namespace Zelvora.Contexts;

/// <summary>A request for a modal that needs no data.</summary>
public sealed class AppModalHandle(string templatePath, IModalMaskType maskType = IModalMaskType.Masked)
    : AppModalHandle<object?>(templatePath, null, maskType);
