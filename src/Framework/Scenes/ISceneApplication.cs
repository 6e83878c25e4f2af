using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>The application object with what this layer brings along.</summary>
public interface ISceneApplication : IKernelApplication, ITransform
{
    /// <inheritdoc cref="IKernelApplication.Registered"/>
    internal static new ISceneApplication? Registered => (ISceneApplication?)IKernelApplication.Registered;

    IAssetManager AssetManager { get; }

    ISceneManager SceneManager { get; }
}
