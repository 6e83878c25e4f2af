namespace Lumora.Content;

/// <summary>Bones that scenes ask for: to put a prop into a hand, to look at a face.</summary>
public enum LumoRoleBoneID
{
    None = 0,
    Root = 1,
    Head = 2,
    Body = 3,
    Hand_Right = 4,
}
