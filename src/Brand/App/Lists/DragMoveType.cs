namespace Lumora.App;

/// <summary>The direction of a list, or of a drag on one of its items.</summary>
public enum DragMoveType
{
    Both = 0,
    Horizontal = 1,
    Vertical = 2,

    /// <summary>Not decided yet.</summary>
    None = 3,
}
