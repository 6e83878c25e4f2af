using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>One of the things to choose from.</summary>
public sealed class WeddingSelectItemButton : LumoUINormalButton
{
    /// <summary>Its number, from 1.</summary>
    [Setting] public int tagIndex;

    /// <summary>Shown while it is chosen.</summary>
    [Setting] public SceneObject mark = null!;
}
