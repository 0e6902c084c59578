/*
 * Derives each child's cell from its index alone, one axis at a time; the children's own sizes
 * play no part. Placing and measuring share the same length formula and row count, so they must
 * change together.
 */
using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Places children in a grid of equally sized cells, row by row from the upper left.</summary>
public class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Write(ref field, value); } = new(100);
    /// <summary>
    /// At least 1, because the row and column calculations divide by it.
    /// </summary>
    public int Columns { get; set => Write(ref field, Math.Max(value, 1)); } = 1;

    public override void LayoutAxis(Axis axis)
    {
        var isHorizontal = axis == Axis.Horizontal;
        var placed = Placed;
        // A single incomplete row is aligned by the cells it really has, whereas Measure still
        // requests the full column count.
        var cellCount = isHorizontal ? Math.Min(Columns, placed.Length) : Rows;
        var cellLength = CellSize[(int)axis];
        var start = Start(axis, Length(axis, cellCount));
        for (var i = 0; i < placed.Length; i++)
        {
            // With 3 columns, index 7 is in column 1 of row 2.
            var cell = isHorizontal ? i % Columns : i / Columns;
            placed[i].Place(axis, start + cell * (cellLength + Spacing), cellLength);
        }
    }

    protected internal override RequestedSize Measure(Axis axis)
    {
        var length = Length(axis, axis == Axis.Horizontal ? Columns : Rows) + Padding.Both(axis);
        return new(length, length, 0);
    }

    /// <summary>
    /// Rounds up: 7 children in 3 columns give 9 / 3 = 3 rows.
    /// </summary>
    int Rows => (Placed.Length + Columns - 1) / Columns;

    float Length(Axis axis, int cells) => cells * CellSize[(int)axis] + Math.Max(cells - 1, 0) * Spacing;

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var other = (GridGroup)source;
        CellSize = other.CellSize;
        Columns = other.Columns;
    }
}
