using System.Threading.Tasks;
using Engine;
using Lumora.Content;

namespace ConfettiDays;

/// <summary>What the game's first second needs and nothing else has to be there for: another thread does it while the window opens.</summary>
internal static class HeadStart
{
    public static void Begin() => Task.Run(static () => JsonMapper.GetReady(typeof(LumoAssetConfigHolder), typeof(ConfigData)));
}
