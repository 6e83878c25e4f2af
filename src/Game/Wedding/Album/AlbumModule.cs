using Lumora.App;

namespace Game.Wedding;

/// <summary>Brings whoever fills the album into the game.</summary>
public sealed class AlbumModule : LumoModuleBase
{
    protected override void InitObjects() => BindValue(Object.GetOrAdd<CardKeeper>());
}
