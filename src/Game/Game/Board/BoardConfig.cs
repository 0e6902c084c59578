using Newtonsoft.Json;

namespace Zorvane.Scripts.Game.BoardModule.Configs;

public enum ClearType { Row, Column, Box }

/// <summary>
/// A region that can be cleared. Rows and columns only list their first cell, boxes list all their cells.
/// </summary>
public readonly record struct ClearRegionConfig(
    [property: JsonProperty("clear_type")] ClearType ClearType,
    [property: JsonProperty("coordinates")] Coord[] Coordinates);

/// <summary>The layout of a board: its cells, their colours, and the regions that can be cleared.</summary>
public readonly record struct BoardConfig(
    [property: JsonProperty("board_id")] string BoardId,
    [property: JsonProperty("width")] int Width,
    [property: JsonProperty("height")] int Height,
    [property: JsonProperty("sockets")] int[,] Sockets,
    [property: JsonProperty("clear_regions")] ClearRegionConfig[] ClearRegions)
{
    public const int Hole = 0;
    public const int Light = 1;
    public const int Dark = 2;

    public bool HasCell(Coord at)
    {
        var isInBounds = at.X >= 0 && at.Y >= 0 && at.X < Sockets.GetLength(1) && at.Y < Sockets.GetLength(0);
        return isInBounds && Sockets[at.Y, at.X] is Light or Dark;
    }
}
