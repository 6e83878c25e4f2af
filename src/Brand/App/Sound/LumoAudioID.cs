namespace Lumora.App;

/// <summary>Sounds that the interface names by number; the game's table says which files they are.</summary>
public enum LumoAudioID
{
    None = 0,
    Button_Click_01 = 1001,
    Button_Click_02 = 1002,
    Button_Click_03 = 1003,
    Button_Click_04 = 1004,
    Button_Click_05 = 1005,
    Button_Click_06 = 1006,
    Button_Click_07 = 1007,
}
