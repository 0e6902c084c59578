using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Places children in cells of one size, row by row from the upper left.</summary>
public class GridGroup : LayoutGroup
{
    Vector2 cellSize = new(100);
    int columns = 1;

    public Vector2 CellSize { get => cellSize; set => Write(ref cellSize, value); }
    public int Columns { get => columns; set => Write(ref columns, Math.Max(value, 1)); }

    public override void LayoutAxis(Axis axis)
    {
        var cell = cellSize[(int)axis];
        var placed = Placed;
        var start = Start(axis, Length(axis, axis == Axis.Horizontal ? Math.Min(columns, placed.Length) : Rows));
        for (var i = 0; i < placed.Length; i++)
            placed[i].Place(axis, start + (axis == Axis.Horizontal ? i % columns : i / columns) * (cell + Spacing), cell);
    }

    protected internal override AskedSize Measure(Axis axis)
    {
        var length = Length(axis, axis == Axis.Horizontal ? columns : Rows) + Padding.Both(axis);
        return new(length, length, 0);
    }

    int Rows => (Placed.Length + columns - 1) / columns;

    float Length(Axis axis, int cells) => cells * cellSize[(int)axis] + Math.Max(cells - 1, 0) * Spacing;

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        (CellSize, Columns) = (((GridGroup)source).cellSize, ((GridGroup)source).columns);
    }
}
