/*
 * Satisfies INotificationService with an Initialize that returns without any effect.
 */
namespace Zelvora.Platform;

public sealed class NullNotificationService : INotificationService
{
    public void Initialize() { }
}
