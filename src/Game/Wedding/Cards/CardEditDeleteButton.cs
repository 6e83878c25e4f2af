using Lumora.App;

namespace Game.Wedding;

/// <summary>Takes the photograph off one place of a card; it stands for that place's index.</summary>
public sealed class CardEditDeleteButton : LumoUIDataButton<CardEditDeleteButton, int>;
