using Game.Jobs;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Names of a style and of its groups of dancers, which count from 1.</summary>
public static class WeddingStepTypeExtensions
{
    public static string GetName(this WeddingStepType type) => type.ToString().ToLowerInvariant();

    /// <summary>In the player's language.</summary>
    public static string GetDancerName(this WeddingStepType type, int index) => LumoLocalization.Get($"txt_dancer_{Style(type)}_{index.Padded(3)}");

    public static string GetDancerIconPath(this WeddingStepType type, int index) => $"sprite/icon_{Style(type)}{index.Padded(2)}";

    /// <summary>Under which the group's lock is known.</summary>
    public static string GetID(this WeddingStepType type, int index) => $"{Style(type)}_dancer_{index.Padded(3)}";

    private static string Style(WeddingStepType type) => type == WeddingStepType.Classical ? "classical" : "modern";
}
