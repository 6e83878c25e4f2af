/*
 * Wraps a scene operation as a progress source that asks the operation at each read and stores no
 * value.
 */
using Engine;

namespace Zelvora.Kernel;

public static class Progress
{
    /// <summary>Always that of the running operation.</summary>
    public static IProgress FromAsyncOperation(SceneOperation operation) => new AsyncOperationProgress(operation);

    private sealed class AsyncOperationProgress(SceneOperation operation) : IProgress
    {
        float IProgress.Progress => operation.Progress;
    }
}
