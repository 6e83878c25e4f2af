using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Nothing shows over the cover page: a session begins for adverts when the player has left it.</summary>
public sealed class LumoSessionStartCommand : ShowSessionStartCommand
{
    public override void Execute()
    {
        if (LumoGlobalData.IsGamePlayStarted) base.Execute();
    }
}
