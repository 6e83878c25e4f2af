using Lumora.Content;

namespace Lumora.App;

/// <summary>What a button is known by: a number that the framework knows, or a key that only its scene knows.</summary>
public sealed record LumoUIButtonIDProperty : LumoAlternativeProperty<LumoUIButtonID, string>
{
    public LumoUIButtonIDProperty() { }
    public LumoUIButtonIDProperty(LumoUIButtonID id) : base(id) { }
    public LumoUIButtonIDProperty(string? key) : base(key!) { }
}
