/*
 * Copies padding, cell size and spacing from one value onto a grid together, and leaves the grid's
 * other settings alone.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>How a catalogue lays out its items.</summary>
public readonly record struct GridInfo(Padding padding, Vector2 cellSize, Vector2 spacing);

public static class QVGridExtensions
{
    public static void SetInfo(this GridLayout grid, GridInfo info) => (grid.Padding, grid.CellSize, grid.Spacing) = (info.padding, info.cellSize, info.spacing);
}
