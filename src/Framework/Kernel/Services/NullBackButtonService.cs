namespace Zelvora.Kernel;

public sealed class NullBackButtonService : NullService, IBackButtonService
{
    public void AddListener(IBackButtonListener listener) { }

    public void RemoveListener(IBackButtonListener listener) { }

    public void DefaultBackButtonAction() { }
}
