using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>How a list lays out one kind of item.</summary>
public readonly record struct GridInfo(Padding Padding, Vector2 CellSize, Vector2 Spacing)
{
    public void ApplyTo(GridLayout grid) => (grid.Padding, grid.CellSize, grid.Spacing) = (Padding, CellSize, Spacing);
}
