using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The cells of a board, indexed by column and row, with checks for where a figure fits.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FieldData
{
    [JsonProperty("socketField")] readonly SocketData?[,] socketField;
    [JsonProperty("size")] readonly Coord size;

    public FieldData(Coord size) : this(new SocketData?[size.X, size.Y], size)
    {
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++) socketField[x, y] = new();
        }
    }

    public FieldData(Coord size, BaseTileData?[,] tiles) : this(size)
    {
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++) socketField[x, y]!.TileData = tiles[x, y];
        }
    }

    [JsonConstructor]
    FieldData(SocketData?[,] socketField, Coord size)
    {
        if (socketField is null || socketField.GetLength(0) != size.X || socketField.GetLength(1) != size.Y)
        {
            throw new InvalidDataException($"The cells of the board do not match its size of {size}");
        }
        this.socketField = socketField;
        this.size = size;
    }

    public Coord Size => size;

    public bool IsSocketOnField(Coord at) => at.X >= 0 && at.Y >= 0 && at.X < size.X && at.Y < size.Y;

    public SocketData GetSocketData(Coord at) => socketField[at.X, at.Y] ??= new();

    public bool CanPlaceTile(SocketData cell, Coord at)
    {
        var target = GetSocketData(at);
        return !target.IsPlacementLocked && target.CanJoin(cell);
    }

    public void SetPlacementLock(Coord at, bool locked) => GetSocketData(at).IsPlacementLocked = locked;

    /// <summary>Returns a copy with the same tiles and locks, for trying out placements.</summary>
    public FieldData CopyCells()
    {
        var copy = new FieldData(size);
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++)
            {
                var from = GetSocketData(new(x, y));
                var to = copy.GetSocketData(new(x, y));
                to.JoinSocketData(from);
                to.IsPlacementLocked = from.IsPlacementLocked;
            }
        }
        return copy;
    }

    /// <summary>
    /// Returns whether the figure, in its current rotation, fits with its lower left corner at
    /// <paramref name="offset"/>. If so, adds the cells it would occupy to <paramref name="result"/>.
    /// </summary>
    public bool TryFillFigurePlace(List<Coord>? result, FigureItem figure, Coord offset)
    {
        var coords = figure.AsCoordsWithRotation();
        if (coords is null) return false;

        using var _ = Borrow.List<SocketData>(out var cells);
        figure.LoadSocketsDataOrderedByRotation(cells);
        return TryFill(result, coords, cells, offset);
    }

    /// <summary>
    /// Finds the first position where the figure fits, searching column by column from the lower left.
    /// </summary>
    public bool TryFindFigurePlace(List<Coord>? result, FigureItem figure)
    {
        var coords = figure.AsCoordsWithRotation();
        if (coords is null) return false;

        using var _ = Borrow.List<SocketData>(out var cells);
        figure.LoadSocketsDataOrderedByRotation(cells);
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++)
            {
                if (TryFill(result, coords, cells, new(x, y))) return true;
            }
        }
        return false;
    }

    bool TryFill(List<Coord>? result, List<Coord> coords, List<SocketData> cells, Coord offset)
    {
        for (var i = 0; i < coords.Count; i++)
        {
            var target = coords[i] + offset;
            if (!IsSocketOnField(target) || !CanPlaceTile(cells[i], target)) return false;
        }

        if (result is not null)
        {
            foreach (var coord in coords) result.Add(coord + offset);
        }
        return true;
    }
}
