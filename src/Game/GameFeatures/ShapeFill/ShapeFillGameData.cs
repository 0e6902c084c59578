using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>A picture to complete: the cells that are there from the start, and the figures that fill the others.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShapeFillGameData
{
    [JsonProperty("board_start")] readonly int[]? boardStart = null;
    [JsonProperty("figure_set_with_coords")] readonly ShapeFillFigureSet figureSetWithCoords = new();

    public ShapeFillFigureSet FigureSetWithCoords => figureSetWithCoords;

    /// <summary>The list holds x and y in turn; a last value without its partner does not count.</summary>
    public IEnumerable<Coord> BoardStart =>
        (boardStart ?? []).Chunk(2).Where(static pair => pair.Length == 2).Select(static pair => new Coord(pair[0], pair[1]));
}

/// <summary>The figures of a picture and where each belongs.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShapeFillFigureSet
{
    [JsonProperty("shapes")] readonly string[]? shapes = null;
    /// <summary>x and y for each shape in turn.</summary>
    [JsonProperty("coords")] readonly int[]? coords = null;

    public int FiguresAmount => shapes?.Length ?? 0;

    public IEnumerable<ShapeFillFigure> Figures
    {
        get
        {
            if (shapes is null || coords is null) return [];
            if (coords.Length >= 2 * shapes.Length)
                return shapes.Select((shape, i) => new ShapeFillFigure(shape, new(coords[2 * i], coords[2 * i + 1])));
            ZorvaneLogger.LogError("Shape fill figure set is missing coordinates");
            return [];
        }
    }
}

/// <summary>A figure's shape and the cell of the board that its lower left corner belongs on.</summary>
public readonly record struct ShapeFillFigure(string Value, Coord Coord);
