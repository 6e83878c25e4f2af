namespace Zelvora.Kernel;

/// <summary>Work of the start scene that must succeed before the application starts.</summary>
public interface IApplicationPreInit
{
    /// <summary>Raised exactly once: true for success.</summary>
    event Action<bool> Done;

    void Init();
}
