namespace Zelvora.Kernel;

public interface IProgress
{
    /// <summary>0 to 1, where the work can tell.</summary>
    float Progress { get; }
}
