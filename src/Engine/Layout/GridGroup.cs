using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Places children in a grid of equally sized cells, row by row from the upper left.</summary>
public class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Write(ref field, value); } = new(100);
    public int Columns { get; set => Write(ref field, Math.Max(value, 1)); } = 1;

    public override void LayoutAxis(Axis axis)
    {
        var cell = CellSize[(int)axis];
        var placed = Placed;
        var start = Start(axis, Length(axis, axis == Axis.Horizontal ? Math.Min(Columns, placed.Length) : Rows));
        for (var i = 0; i < placed.Length; i++)
        {
            placed[i].Place(axis, start + (axis == Axis.Horizontal ? i % Columns : i / Columns) * (cell + Spacing), cell);
        }
    }

    protected internal override RequestedSize Measure(Axis axis)
    {
        var length = Length(axis, axis == Axis.Horizontal ? Columns : Rows) + Padding.Both(axis);
        return new(length, length, 0);
    }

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
