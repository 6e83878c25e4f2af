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
    /// <summary>What takes long the first time, and needs no engine.</summary>
    public static void Begin()
    {
        Task.Run(static () => JsonMapper.GetReady(typeof(LumoAssetConfigHolder), typeof(ConfigData)));
        Task.Run(static () => DataElement.Parse("""{ "a": [1, "b", true] }"""));
        Task.Run(static () => Console.Out);
    }

    /// <summary>Everything up to the first frame. The player's folder must be ours by then.</summary>
    public static void StartEngine(IPlatform platform, HostSettings settings)
    {
        Host.Start(platform, settings);
        Registrations.Run();
        GameDB.InitEarly(settings.DataFolder, settings.PackagedFolder);
        GameTemplates.ReadFirstPicture();
        SceneHost.Load(0);
    }
}
