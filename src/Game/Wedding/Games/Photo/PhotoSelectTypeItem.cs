using Lumora.App;

namespace Game.Wedding;

/// <summary>The couple alone, or everybody.</summary>
public sealed class PhotoSelectTypeItem : LumoUIDataButton<PhotoSelectTypeItem, PhotoType>;
