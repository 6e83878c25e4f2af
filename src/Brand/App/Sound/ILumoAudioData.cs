namespace Lumora.App;

/// <summary>The game's table of sounds.</summary>
public interface ILumoAudioData
{
    /// <summary>One of the id's sounds at random; empty when it has none.</summary>
    string GetAudioName(LumoAudioID audioId);

    /// <summary>All of them.</summary>
    IReadOnlyList<string> GetAudioNames(LumoAudioID audioId) => [GetAudioName(audioId)];
}
