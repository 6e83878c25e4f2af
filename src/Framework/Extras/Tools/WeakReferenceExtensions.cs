namespace Zelvora.Kernel;

public static class WeakReferenceExtensions
{
    extension<T>(WeakReference<T> reference) where T : class
    {
        /// <summary>None once it has been collected, which may happen between two readings.</summary>
        public T? Target => reference.TryGetTarget(out var target) ? target : null;
    }
}
