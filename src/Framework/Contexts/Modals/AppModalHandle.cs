using Engine;

namespace Zelvora.Contexts;

/// <summary>A request for a modal that needs no data.</summary>
public sealed class AppModalHandle : AppModalHandle<object?>
{
    public AppModalHandle(SceneObject existing) : base(existing) { }

    public AppModalHandle(string templatePath, IModalMaskType maskType = IModalMaskType.Masked) : base(templatePath, maskType) { }
}
