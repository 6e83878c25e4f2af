namespace Zelvora.ZVPlugins;

/// <summary>How far the player has come, for the device's layer. It outlives the program.</summary>
public static class ZVPGameProgression
{
    public static int Level { get; set; }
}
