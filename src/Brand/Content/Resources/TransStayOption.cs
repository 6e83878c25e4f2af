namespace Lumora.Content;

/// <summary>How an object is placed under its new parent.</summary>
public enum TransStayOption
{
    /// <summary>At the parent's origin, unturned, scale one.</summary>
    Non = 0,

    /// <summary>Keeps its local values.</summary>
    Local = 1,

    /// <summary>Keeps its pose in the world.</summary>
    World = 2,
}
