using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>The application object with what shows pop-ups.</summary>
public interface IContextApplication : ISceneApplication
{
    /// <inheritdoc cref="IKernelApplication.Instance"/>
    static new IContextApplication? Instance => (IContextApplication?)IKernelApplication.Instance;

    IGeneralDialogService GeneralDialog { get; }

    IModalityManager ModalityManager { get; }
}
