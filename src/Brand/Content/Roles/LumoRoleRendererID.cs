namespace Lumora.Content;

/// <summary>Parts of a person that are painted, tinted and shaped.</summary>
public enum LumoRoleRendererID
{
    None = 0,
    Head = 1,
    Body = 2,
    Eyelash = 3,
    EyeBall = 4,
    EyeBrow = 5,
    EyeLine = 6,
}
