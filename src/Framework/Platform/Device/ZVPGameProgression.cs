using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>How far the player has come, for the device's layer. It outlives the program.</summary>
public static class ZVPGameProgression
{
    private const string Key = "zvpGameProgressionLevel";

    private static int _level;

    public static int Level
    {
        get => _level;
        set => Preferences.Set(Key, _level = value);
    }

    internal static void InternalInit() => _level = Preferences.GetInt(Key);
}
