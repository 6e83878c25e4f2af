using Engine;

namespace Zelvora.Kernel;

/// <summary>Which clips a character's controller plays in place of others.</summary>
public static class AnimatorOverrideControllerExtensions
{
    /// <summary>"placeholder => walk", a line for each clip that can be replaced.</summary>
    public static string GetDump(this AnimationController controller) =>
        string.Concat(controller.Overrides.Select(static pair => $"{pair.Key.Name} => {pair.Value?.Name ?? "null"}\n"));

    /// <summary>Those that are replaced by another clip.</summary>
    public static IEnumerable<KeyValuePair<AnimationClip, AnimationClip?>> GetActivePairs(this AnimationController controller) =>
        controller.Overrides.Where(static pair => pair.Value is not null && pair.Value != pair.Key);
}
