/*
 * Holds the numbers by which callers log to the framework's modules. CoreLogger's reset empties
 * its table and then calls Register, without which these numbers would no longer match it.
 */
namespace Zelvora.Kernel;

/// <summary>The framework's own logger modules, in the order in which they are registered.</summary>
public static class LoggerModules
{
    public static int SceneManager { get; private set; }
    public static int SocialServices { get; private set; }
    public static int AssetManager { get; private set; }
    public static int GameApplication { get; private set; }
    public static int Tasks { get; private set; }
    public static int InputSystem { get; private set; }

    static LoggerModules() => Register();

    /// <summary>
    /// May run twice, as a known name gives back its number. Right after a clear, "Default" has 0,
    /// so SceneManager gets 1 and InputSystem 6.
    /// </summary>
    public static void Register()
    {
        SceneManager = CoreLogger.RegisterModule("SceneManager");
        SocialServices = CoreLogger.RegisterModule("SocialServices");
        AssetManager = CoreLogger.RegisterModule("AssetManager");
        GameApplication = CoreLogger.RegisterModule("GameApplication");
        Tasks = CoreLogger.RegisterModule("Tasks");
        InputSystem = CoreLogger.RegisterModule("InputSystem");
    }
}
