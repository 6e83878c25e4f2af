namespace Lumora.App;

/// <summary>Buttons that the framework and the game's scenes know by number; all others have a text key.</summary>
public enum LumoUIButtonID
{
    None = 0,
    Common_Back = 1,
    Common_Ok = 2,
    Common_Complete = 3,
    Common_Next = 4,
    Popup_Close = 100,
    Wedding_Popup_Close = 101,
    Wedding_Popup_OK = 102,
    Wedding_Popup_Back = 103,
}
