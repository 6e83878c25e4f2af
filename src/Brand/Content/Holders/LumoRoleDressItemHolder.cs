using System.Text.Json.Serialization;

namespace Lumora.Content;

/// <summary>An offer: a dress item, by its id, and what it takes to get it.</summary>
public sealed class LumoRoleDressItemHolder : LumoHolderBase
{
    public int price;
    public LumoLockType lockType;

    /// <summary>None when there is no such item.</summary>
    [JsonIgnore] public LumoDressItemHolder? LinkedDressItemHolder { get; set; }
}
