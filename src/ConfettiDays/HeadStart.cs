using System.Threading.Tasks;
using Engine;
using Game;
using Lumora.Content;
using Zelvora.Persistence;

namespace ConfettiDays;

/// <summary>What the game's first second needs and no window has to be there for: other threads do it while the window opens.</summary>
internal static class HeadStart
{
    /// <summary>Needs no engine.</summary>
    public static void Begin() => Task.Run(static () => JsonMapper.GetReady(typeof(LumoAssetConfigHolder), typeof(ConfigData)));

    /// <summary>Everything up to the first frame.</summary>
    public static void StartEngine(IPlatform platform, HostSettings settings)
    {
        Host.Start(platform, settings);
        Registrations.Run();
        Task.Run(() => GameDB.Rehearse(settings.PackagedFolder));
        GameTemplates.ReadFirstPicture();
        SceneHost.Load(0);
    }
}
