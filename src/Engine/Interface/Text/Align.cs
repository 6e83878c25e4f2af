/*
 * Lists nine positions row by row, so value / 3 gives the row.
 */
namespace Engine;

public enum Align
{
    TopLeft, Top, TopRight,
    Left, Middle, Right,
    BottomLeft, Bottom, BottomRight,
}
