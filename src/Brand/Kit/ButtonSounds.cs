using Lumora.App;

namespace Lumora.Kit;

/// <summary>A button sounds like what it is for, which its face tells: the same one is heard the same in every room.</summary>
public static class ButtonSounds
{
    /// <summary>For something that is on or off, or held for a while.</summary>
    public const string Switch = "sound_effect/button_click_07";

    private const string Choose = "sound_effect/button_click_02", Leave = "sound_effect/button_click_04", Done = "sound_effect/button_click_05",
        Page = "sound_effect/button_click_06", Sticker = "sound_effect/button_click_19", Begin = "sound_effect/button_click_21";

    /// <summary>By how the names of their faces begin.</summary>
    private static readonly (string Face, string Sound)[] Known =
    [
        ("round-sky", Leave), ("round-mint", Done), ("round-pink", Page), ("round-lilac", Switch), ("round-start", Begin),
        ("button-yes", Done), ("card-", Choose), ("sticker-", Sticker),
    ];

    /// <summary>The everyday tap for a face that tells nothing.</summary>
    public static LumoUIButtonAudioProperty Of(string face)
    {
        foreach (var (start, sound) in Known)
            if (face.StartsWith(start, StringComparison.Ordinal)) return sound;
        return LumoAudioID.Button_Click_01;
    }
}
