using System.Threading.Tasks;
using Engine;
using Game;
using Lumora.Content;
using Zelvora.Data;
using Zelvora.Persistence;

namespace ConfettiDays;

/// <summary>What the game's first second needs and no window has to be there for: other threads do it while the window opens.</summary>
internal static class HeadStart
{
    /// <summary>Everything up to the first frame. The player's folder must be ours by then.</summary>
    public static void StartEngine(IPlatform platform, HostSettings settings)
    {
        Begin(settings);
        Host.Start(platform, settings);
        Registrations.Run();
        GameTemplates.ReadFirstPicture();
        SceneHost.Load(0);
    }

    /// <summary>What takes long, at least the first time, and needs no engine.</summary>
    private static void Begin(HostSettings settings)
    {
        // The store judges records of all assemblies that are loaded.
        GC.KeepAlive(typeof(GameTemplates));
        GameDB.InitEarly(settings.DataFolder, settings.PackagedFolder);
        Task.Run(static () => JsonMapper.GetReady(typeof(LumoAssetConfigHolder), typeof(ConfigData)));
        Task.Run(static () => DataElement.Parse("""{ "a": [1, "b", true] }"""));
        Task.Run(static () => Console.Out);
    }
}
