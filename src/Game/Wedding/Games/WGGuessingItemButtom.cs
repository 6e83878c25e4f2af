using Lumora.App;

namespace Game.Wedding;

/// <summary>A hand that the player can choose.</summary>
public sealed class WGGuessingItemButtom : LumoUIDataButton<WGGuessingItemButtom, WGGuessingType>;
