namespace Lumora.Content;

/// <summary>The surfaces of a face that take paint of their own.</summary>
public enum LumoMakeupPaintLayer
{
    Head = 0,
    Head_Layer1 = 1,

    /// <summary>Lies by the head's second texture points.</summary>
    Head_Layer2 = 2,

    Head_Layer3 = 3,
    EyeLash = 4,
    EyeBrow = 5,
    Eye = 6,
    EyeLine = 7,
}
