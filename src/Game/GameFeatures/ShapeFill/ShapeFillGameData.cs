using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>
/// A picture puzzle: the cells that are filled from the start, and the figures that complete the picture.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShapeFillGameData
{
    [JsonProperty("board_start")] readonly int[]? boardStart = null;
    [JsonProperty("figure_set_with_coords")] readonly ShapeFillFigureSet figureSetWithCoords = new();

    public ShapeFillFigureSet FigureSetWithCoords => figureSetWithCoords;

    /// <summary>
    /// The cells that are filled from the start. The JSON alternates between x and y; an unpaired last value is
    /// ignored.
    /// </summary>
    public IEnumerable<Coord> BoardStart =>
        (boardStart ?? [])
            .Chunk(2)
            .Where(static pair => pair.Length == 2)
            .Select(static pair => new Coord(pair[0], pair[1]));
}

/// <summary>The figures of a picture and their positions.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShapeFillFigureSet
{
    [JsonProperty("shapes")] readonly string[]? shapes = null;
    /// <summary>The x and y coordinates of each shape, alternating.</summary>
    [JsonProperty("coords")] readonly int[]? coords = null;

    public int FiguresAmount => shapes?.Length ?? 0;

    public IEnumerable<ShapeFillFigure> Figures
    {
        get
        {
            if (shapes is null || coords is null) return [];

            if (coords.Length < 2 * shapes.Length)
            {
                ZorvaneLogger.LogError("Shape fill figure set is missing coordinates");
                return [];
            }
            return shapes.Select((shape, i) => new ShapeFillFigure(shape, new(coords[2 * i], coords[2 * i + 1])));
        }
    }
}

/// <summary>The shape of a figure, and the cell where its lower-left corner belongs.</summary>
public readonly record struct ShapeFillFigure(string Value, Coord Coord);
