using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The couple alone, or everybody.</summary>
public sealed class PhotoSelectTypeItem : LumoUIDataButton<PhotoSelectTypeItem, PhotoType>
{
    /// <summary>Sits on the picture's edge once it is chosen.</summary>
    [Setting] public SceneObject tick = null!;
}
