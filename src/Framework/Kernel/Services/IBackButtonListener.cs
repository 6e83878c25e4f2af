namespace Zelvora.Kernel;

public interface IBackButtonListener
{
    /// <summary>The listener's own hook, where it adds itself to the service; the service never calls it.</summary>
    void SubscribeToBackButtonEvent() { }

    /// <summary>The listener's own hook, where it removes itself from the service; the service never calls it.</summary>
    void UnSubscribeFromBackButtonEvent() { }

    /// <summary>True when the press goes no further.</summary>
    bool HandleBackButtonPress();
}
