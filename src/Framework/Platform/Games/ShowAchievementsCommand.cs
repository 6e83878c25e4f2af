/*
 * Forwards the two show requests to the ISocialService it is given, which decides whether a screen
 * opens.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

public sealed class ShowAchievementsCommand(ISocialService socialService) : Command
{
    public override void Execute()
    {
        // The tag differs from the class name; search the log for this one.
        CoreLogger.LogDebug("AchievementsButtonCommand", "Execute");
        socialService.ShowAchievements();
    }
}

public sealed class ShowLeaderboardButtonCommand(ISocialService socialService) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug("ShowLeaderboardCommand", "Execute");
        socialService.ShowLeaderboard();
    }
}
