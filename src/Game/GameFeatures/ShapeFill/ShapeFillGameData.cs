using Newtonsoft.Json;
using Zorvane.Scripts.Game;

/// <summary>A shape to fill: its start cells and the figures that fit into the rest.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShapeFillGameData
{
    /// <summary>A figure's shape and the cell that its first cell belongs on.</summary>
    public readonly record struct FigureWithCoords([property: JsonProperty("figure")] string Value, [property: JsonProperty("coord")] Coord TargetCoord);

    [JsonProperty("board_start")] readonly int[] boardStart = [];
    [JsonProperty("figure_set_with_coords")] public FigureWithCoords[] figureSetWithCoords = [];

    /// <summary>The list holds x and y in turn; a last value without its partner does not count.</summary>
    public IEnumerable<Coord> BoardStart => boardStart.Chunk(2).Where(static pair => pair.Length == 2).Select(static pair => new Coord(pair[0], pair[1]));
}

/// <summary>Gives the shape that is being played.</summary>
public interface IShapeFillDataProvider
{
    ShapeFillGameData Get();
}
