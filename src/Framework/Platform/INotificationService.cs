namespace Zelvora.Platform;

/// <summary>Messages that the device shows while the game is closed.</summary>
public interface INotificationService
{
    void Initialize();
}
