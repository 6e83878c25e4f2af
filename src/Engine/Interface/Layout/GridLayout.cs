using System.Numerics;

namespace Engine;

/// <summary>Puts children into equal cells, row by row or column by column.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Setting] public Vector2 CellSize { get; set; } = new(100);

    [Setting] public Vector2 Spacing { get; set; }

    [Setting] public GridConstraint Constraint { get; set; }

    /// <summary>The number of columns or rows, as <see cref="Constraint"/> says.</summary>
    [Setting] public int ConstraintCount { get; set; } = 2;

    /// <summary>Fills a column before it begins the next one, for lists that scroll sideways.</summary>
    [Setting] public bool FillsColumns { get; set; }

    /// <summary>A last row that isn't full stands in the middle below the others.</summary>
    [Setting] public bool CentersLastRow { get; set; }

    /// <summary>Like stones of a wall: every other row, from the first one, has a cell less and stands over the gaps of the next.</summary>
    [Setting] public bool Staggers { get; set; }

    protected override int SettingsHash => HashCode.Combine(CellSize, Spacing, Constraint, ConstraintCount, FillsColumns, CentersLastRow, Staggers);

    public override Vector2 PreferredSize
    {
        get
        {
            var (columns, rows) = Shape(Items.Count);
            return SizeOf(columns, rows) + new Vector2(Padding.Width, Padding.Height);
        }
    }

    protected override Vector2 WantedSize(InterfaceRect item) => CellSize;

    protected override void Arrange(List<InterfaceRect> items)
    {
        for (var i = 0; i < items.Count; i++) Place(items[i], CornerOf(i, items.Count), CellSize);
    }

    /// <summary>The upper left corner of a cell among so many, counted from this rectangle's upper left corner, down being positive.</summary>
    public Vector2 CornerOf(int index, int count)
    {
        var (columns, rows) = Shape(count);
        var left = Rect.Size - new Vector2(Padding.Width, Padding.Height) - SizeOf(columns, rows);
        var cell = FillsColumns ? new Vector2(index / rows, index % rows) : new Vector2(index % columns, index / columns);
        if (CentersLastRow && !FillsColumns && index / columns == rows - 1) cell.X += (columns * rows - count) / 2f;
        if (IsStaggered(columns)) cell = StaggeredCell(index, columns);
        return new Vector2(Padding.Left, Padding.Top) + left * Side + cell * (CellSize + Spacing);
    }

    private bool IsStaggered(int columns) => Staggers && !FillsColumns && columns > 1;

    private static Vector2 StaggeredCell(int index, int columns)
    {
        var (pair, place) = Math.DivRem(index, 2 * columns - 1);
        return place < columns - 1 ? new Vector2(place + 0.5f, 2 * pair) : new Vector2(place - columns + 1, 2 * pair + 1);
    }

    /// <summary>Where the pivot of one of its children belongs, in this object's space; none for a child that it doesn't place.</summary>
    public Vector3? PlaceOf(SceneObject child)
    {
        var items = Items;
        var index = child.Rect is { } rect ? items.IndexOf(rect) : -1;
        if (index < 0) return null;
        var corner = CornerOf(index, items.Count) + new Vector2(items[index].Pivot.X, 1 - items[index].Pivot.Y) * CellSize;
        return new Vector3(Rect.Min.X + corner.X, Rect.Max.Y - corner.Y, 0);
    }

    private (int Columns, int Rows) Shape(int count)
    {
        if (count == 0) return (0, 0);
        var fixedCount = Math.Max(1, ConstraintCount);
        if (Constraint == GridConstraint.FixedRows)
        {
            var rows = Math.Min(fixedCount, count);
            return ((count + rows - 1) / rows, rows);
        }
        var fitting = (int)((Rect.Size.X - Padding.Width + Spacing.X + 0.001f) / Math.Max(1, CellSize.X + Spacing.X));
        var columns = Math.Min(count, Constraint == GridConstraint.FixedColumns ? fixedCount : Math.Max(1, fitting));
        return (columns, IsStaggered(columns) ? (int)StaggeredCell(count - 1, columns).Y + 1 : (count + columns - 1) / columns);
    }

    private Vector2 SizeOf(int columns, int rows) =>
        columns == 0 ? Vector2.Zero : new Vector2(columns, rows) * CellSize + new Vector2(columns - 1, rows - 1) * Spacing;
}
