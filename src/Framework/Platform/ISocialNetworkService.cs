/*
 * Gives social networks one entry point, which returns no outcome to its caller.
 */
namespace Zelvora.Platform;

public interface ISocialNetworkService
{
    void Init();
}
