namespace Zelvora.Kernel;

public interface IBackButtonService : IService
{
    void AddListener(IBackButtonListener listener);

    void RemoveListener(IBackButtonListener listener);

    /// <summary>Ends the application.</summary>
    void DefaultBackButtonAction();
}
