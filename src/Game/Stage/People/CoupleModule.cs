using Lumora.App;

namespace Game.Stage;

/// <summary>Brings the maker of couples and their wardrobe into the game.</summary>
public sealed class CoupleModule : LumoModuleBase
{
    protected override void InitDatas() => Bind<Wardrobe>();

    protected override void InitObjects() => BindValue(Object.GetOrAdd<GameCoupleControl>());
}
