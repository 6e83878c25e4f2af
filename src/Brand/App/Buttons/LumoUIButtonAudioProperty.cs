using Lumora.Content;

namespace Lumora.App;

/// <summary>A sound of the game's table, or any other by its name.</summary>
public sealed record LumoUIButtonAudioProperty : LumoAlternativeProperty<LumoAudioID, string>
{
    public LumoUIButtonAudioProperty() : base(LumoAudioID.Button_Click_01) { }
    public LumoUIButtonAudioProperty(LumoAudioID id) : base(id) { }
    public LumoUIButtonAudioProperty(string name) : base(name) { }

    public static implicit operator LumoUIButtonAudioProperty(LumoAudioID id) => new(id);
    public static implicit operator LumoUIButtonAudioProperty(string name) => new(name);
}
