using System.Numerics;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using static global::Rotate.Rotation;

namespace Zorvane.Scripts.Game;

/// <summary>A figure that the player drags from the bank onto the board: a shape, and the tiles in its cells.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class FigureItem
{
    const int CurrentSaveVersion = 1;

    /// <summary>The tiles of a figure that was saved in an earlier format. Only set until it is migrated.</summary>
    [JsonProperty("Tiles", NullValueHandling = NullValueHandling.Ignore)] BaseTileData?[,]? oldTiles;
    /// <summary>The gems of a figure that was saved before all tiles were. Only set until it is migrated.</summary>
    [JsonProperty("Marks")] MarkPoint[] oldMarks = [];
    /// <summary>The version of the save format. Saves from before it was introduced count as version 0.</summary>
    [JsonProperty] int saveVersionNumber;
    [JsonProperty("targetCoord")] Coord targetCoord;

    /// <summary>Used by the deserializer, which then sets the saved properties.</summary>
    [JsonConstructor]
    FigureItem() => Value = "";

    public FigureItem(float rotation, string value)
    {
        Value = value;
        Rotation = rotation;
        CurrentRotation = InitialRotation;
        Sockets = CreateSocketsData();
        saveVersionNumber = CurrentSaveVersion;
    }

    public FigureItem(string value, Coord targetCoord) : this(0, value) => this.targetCoord = targetCoord;

    /// <summary>
    /// Picks a random rotation of 0, 90 or 180 degrees. Do not add 270, because existing seeds would then produce
    /// different figures.
    /// </summary>
    public FigureItem(Random random, string value) : this(random.Next(0, 3) * 90, value) { }

    /// <summary>A new one-cell figure with <see cref="IsSingleTilePowerUp"/> set.</summary>
    public static FigureItem SingleTilePowerUp => new(0, "1") { IsSingleTilePowerUp = true };

    /// <summary>The figure's cells in its initial rotation, indexed by column and row.</summary>
    [JsonProperty] public SocketData[,]? Sockets { get; set; }

    /// <summary>The figure's name in the figure set, if it has one.</summary>
    [JsonProperty] public string? Name { get; set; }

    /// <summary>The unrotated shape as rows of "1" and "0", top row first. Empty for an empty slot.</summary>
    [JsonProperty] public string Value { get; set; }

    /// <summary>The initial rotation in degrees.</summary>
    [JsonProperty] public float Rotation { get; private set; }

    public Rotation InitialRotation => RotationUtils.GetRotation(Rotation);
    public Rotation CurrentRotation { get; private set; }

    /// <summary>In shape-fill games, the board cell where the figure's lower left corner belongs.</summary>
    public Coord TargetCoord => targetCoord;

    /// <summary>Whether the figure must fit on the board when it is dealt.</summary>
    public bool ForcePlaceable { get; set; }

    public bool IsSingleTilePowerUp { get; set; }

    public bool IsFigureItemEmpty => string.IsNullOrEmpty(Value);

    /// <summary>Creates the cells from the shape, in the initial rotation and with plain tiles.</summary>
    public SocketData[,] CreateSocketsData()
    {
        var unrotated = TileDataMigration.MigrateFigureSocketData(Value, GetSize(Rotate0));
        return Rotate<SocketData>.DoRotate(unrotated, InitialRotation)!;
    }

    /// <summary>Returns the current rotation relative to the initial one.</summary>
    public Rotation GetFigureRotation()
    {
        var angle = RotationUtils.ToAngle(CurrentRotation) - RotationUtils.ToAngle(InitialRotation);
        return RotationUtils.GetRotation((angle + 360) % 360);
    }

    /// <summary>
    /// Rotates the figure a quarter turn clockwise. <see cref="Sockets"/> keeps its initial orientation.
    /// </summary>
    public void RotateFigure() => CurrentRotation = RotationUtils.GetNextRotation(CurrentRotation);

    /// <summary>
    /// Returns to the initial rotation if the current one requires a token. Currently none does, so this has no effect.
    /// </summary>
    public void ResetRotationToInitial()
    {
        if (FigureItemExtension.IsTokenNeededForCurrentRotation(this)) CurrentRotation = InitialRotation;
    }

    /// <summary>Returns the width and height of the rotated shape, in cells.</summary>
    public Coord GetSize(Rotation rotation)
    {
        if (IsFigureItemEmpty) return default;

        var lines = FigureItemExtension.GetLines(this);
        var width = lines[0].Length;
        var height = lines.Length;
        return rotation is Rotate0 or Rotate180 ? new(width, height) : new(height, width);
    }

    public Coord GetSizeByCurrentRotation() => GetSize(CurrentRotation);

    /// <summary>
    /// Returns the filled cells in the current rotation, top row first, or null for an empty figure. Do not modify the
    /// list, because it is cached.
    /// </summary>
    public List<Coord>? AsCoordsWithRotation() =>
        IsFigureItemEmpty ? null : FigureItemExtension.GetCoordsWithRotation(this);

    /// <summary>Returns the offset from the lower left cell to the centre of the figure, in cells.</summary>
    public Vector3 GetCellOffset()
    {
        var size = GetSizeByCurrentRotation();
        return new((size.X - 1) / 2f, (size.Y - 1) / 2f, 0);
    }

    /// <summary>Adds the filled cells to the buffer, in the same order as <see cref="AsCoordsWithRotation"/>.</summary>
    public void LoadSocketsDataOrderedByRotation(List<SocketData> buffer)
    {
        var cells = Sockets;
        if (cells is null) return;

        var width = cells.GetLength(0);
        var height = cells.GetLength(1);
        var turn = GetFigureRotation();
        var keepsDimensions = turn is Rotate0 or Rotate180;
        var columns = keepsDimensions ? width : height;
        var rows = keepsDimensions ? height : width;
        for (var y = rows - 1; y >= 0; y--)
        {
            for (var x = 0; x < columns; x++)
            {
                var cell = Rotate<SocketData>.GetRotated(cells, turn, x, y);
                if (!cell.IsEmpty) buffer.Add(cell);
            }
        }
    }

    /// <summary>Replaces all special tiles with plain ones.</summary>
    public void ResetAllTilesToBase()
    {
        if (Sockets is null) return;
        foreach (var cell in Sockets)
        {
            if (!cell.IsEmpty) cell.ResetToBaseTile();
        }
    }

    public bool HasAnyTileOfTypeInBaseLayer(TileType type)
    {
        if (Sockets is null) return false;
        foreach (var cell in Sockets)
        {
            if (cell.TileData?.Type == type) return true;
        }
        return false;
    }

    /// <summary>
    /// Rebuilds the cells from a save in an earlier format, or from the shape alone if the saved cells are damaged.
    /// </summary>
    public void MigrateData()
    {
        if (IsFigureItemEmpty)
        {
            Sockets = new SocketData[0, 0];
            return;
        }

        var cells = CreateSocketsData();
        if (oldTiles is not null) RestoreTiles(oldTiles, cells);
        else RestoreMarks(oldMarks, cells);

        Sockets = cells;
        oldTiles = null;
        oldMarks = [];
    }

    static void RestoreTiles(BaseTileData?[,] savedTiles, SocketData[,] cells)
    {
        var width = Math.Min(savedTiles.GetLength(0), cells.GetLength(0));
        var height = Math.Min(savedTiles.GetLength(1), cells.GetLength(1));
        for (var x = 0; x < width; x++)
        {
            for (var y = 0; y < height; y++)
            {
                var tile = savedTiles[x, y];
                if (tile is null) continue;

                cells[x, y] = new();
                cells[x, y].SetTileData(tile);
            }
        }
    }

    static void RestoreMarks(MarkPoint[] marks, SocketData[,] cells)
    {
        foreach (var mark in marks)
        {
            var isInFigure = mark.x >= 0 && mark.y >= 0 && mark.x < cells.GetLength(0) && mark.y < cells.GetLength(1);
            if (isInFigure) cells[mark.x, mark.y].SetTileData(TileDataMigration.ConvertMarkPoint(mark));
        }
    }

    /// <summary>
    /// Converts saves in an earlier format and repairs damaged ones: a figure with an invalid shape becomes an empty
    /// slot, and the cells are rebuilt if the number of filled ones does not match the shape. Otherwise, a damaged
    /// figure could stay in the bank forever.
    /// </summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        CurrentRotation = InitialRotation;
        if (!FigureItemExtension.IsValidShape(Value)) Value = "";

        var filledCount = Sockets?.Cast<SocketData?>().Count(static cell => cell is { IsEmpty: false });
        var isDamaged = !IsFigureItemEmpty && filledCount != Value.Count(static c => c == '1');
        if (saveVersionNumber <= 0 || isDamaged) MigrateData();
        saveVersionNumber = CurrentSaveVersion;
    }
}
