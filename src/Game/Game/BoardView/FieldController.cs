using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>A board: the views of its cells and tiles, and the data behind them.</summary>
public partial class FieldController : Component, IFieldAdapter, IFieldDataProvider, IFigurePlacementValidator
{
    const int DefaultBoardSize = 9;
    protected static readonly Vector2 TilePivot = new(0.5f);
    static readonly TileLayer[] fieldLayers = Enum.GetValues<TileLayer>();

    /// <summary>
    /// The templates for dark and light cells, in this order. If there is only one, it is used for both.
    /// </summary>
    public List<Socket> emptyTileTemplates = [];
    /// <summary>The parent of the cells and tiles, which are positioned relative to its lower left corner.</summary>
    public Rectangle fieldTransform = null!;
    /// <summary>The container of the board, which is resized to fit its cells.</summary>
    public Rectangle gridContainer = null!;
    public BoardBackgroundView boardBackgroundView = null!;

    readonly List<Socket> cells = [];
    Socket?[,] fieldSockets = new Socket?[0, 0];
    FieldData fieldData = new(default);
    ITileCreator tileCreator = null!;
    List<IBoardRegionController> regionControllers = [];
    List<ITilePlacementProcessor> tilePlacementProcessors = [];
    IBoardModel boardModel = null!;
    Vector2? initialSize;

    [Inject]
    public void Construct(IBoardModel boardModel) => this.boardModel = boardModel;

    public Coord Size => fieldData.Size;
    public BoardBounds BoardBounds => new(Size);
    /// <summary>The width and height of a cell.</summary>
    public Vector2 TileSize { get; private set; }
    public Rectangle FieldTransform => fieldTransform;
    /// <summary>All cells, column by column, from bottom to top.</summary>
    public IEnumerable<Socket> Sockets => cells;

    /// <summary>Builds the cells described by the board model, replacing any existing ones.</summary>
    public void Initialize(
        Coord size,
        ITileCreator tileCreator,
        IRegionCreator regionCreator,
        IEnumerable<ITilePlacementProcessor> processors)
    {
        foreach (var cell in cells)
        {
            cell.Clear();
            cell.Object.Destroy();
        }
        cells.Clear();

        this.tileCreator = tileCreator;
        tilePlacementProcessors = [.. processors];
        fieldSockets = new Socket?[size.X, size.Y];
        fieldData = new(size);

        TileSize = GetCalculatedTileSize(size);
        gridContainer.SetSize(Axis.Horizontal, TileSize.X * size.X);
        gridContainer.SetSize(Axis.Vertical, TileSize.Y * size.Y);

        regionControllers = regionCreator.CreateAll(boardModel.BoardConfig, fieldData);
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++) SpawnSocket(new(x, y));
        }
        OnSocketsInitialized();
        boardBackgroundView.Initialize(this);
    }

    /// <summary>
    /// Places the tiles of a saved board on this board. The saved tile data is used directly instead of being copied.
    /// </summary>
    public void LoadSavedState(FieldData saved)
    {
        foreach (var cell in cells)
        {
            var data = saved.GetSocketData(cell.Coordinate);
            if (data.TileData is { } tile) SpawnTile(cell.Coordinate, tile);
            if (data.OverlayTileData is { } overlay) SpawnTile(cell.Coordinate, overlay);
        }
    }

    public void Clear()
    {
        foreach (var cell in cells) cell.Clear();
        CleanField();
    }

    public void ClearSocket(Coord position)
    {
        GetSocket(position)?.Clear();
        CleanField();
    }

    public FieldData GetFieldData() => fieldData;

    /// <summary>Returns the cell at a position, or null if it is a hole or outside the board.</summary>
    public Socket? GetSocket(Coord position) =>
        fieldData.IsSocketOnField(position) ? fieldSockets[position.X, position.Y] : null;

    public List<Coord> GetAllEmptyCellsPositions(CellRange area)
    {
        List<Coord> empty = [];
        for (var x = area.XMin; x < area.Width; x++)
        {
            for (var y = area.YMin; y < area.Height; y++)
            {
                if (GetSocket(new(x, y)) is { Tile: null, OverlayTile: null }) empty.Add(new(x, y));
            }
        }
        return empty;
    }

    /// <summary>Returns whether all cells that the tile would cover exist and are free on its layer.</summary>
    public bool HasRoomFor(BaseTileData tile, Coord position)
    {
        var coveredCells = MultiCollect2X2TilePlacementProcessor.CellsOf(tile, position);
        return coveredCells.All(cell => GetSocket(cell)?.HasRoomFor(tile) == true);
    }

    /// <summary>
    /// Places a tile on the board. Tiles with an opening animation are closed at first. If the tile does not fit, logs
    /// an error and skips it, because level data can contain such tiles.
    /// </summary>
    public void SpawnTile(Coord position, BaseTileData tile)
    {
        if (!HasRoomFor(tile, position))
        {
            ZorvaneLogger.LogError(
                $"Skipped a tile of type {tile.Type}: no room at {position}", ZorvaneLogger.Context.Game);
            return;
        }

        var view = tileCreator.CreateTile(tile);
        PlaceTileToField(view, position);
        SetupTile(view, position);
    }

    /// <summary>Places the view of a tile on a cell and stores the tile's data there.</summary>
    public void PlaceTileToField(BaseTile view, Coord position)
    {
        view.Object.SetParent(fieldTransform.Object);
        PlaceInCell(view.Rectangle, position);
        view.SetShadow(TileShadowState.PlaceInGrid);
        SetSocketTile(position, view, setTileDataToSocket: true);
        foreach (var processor in tilePlacementProcessors) processor.Process(this, view, position);
    }

    public void SetSocketPlacementLock(Coord position, bool locked) => fieldData.SetPlacementLock(position, locked);

    public void SetSocketTile(Coord position, BaseTile tile, bool setTileDataToSocket) =>
        GetSocket(position)?.SetTile(tile, setTileDataToSocket);

    public bool CanPlaceFigure(FigureItem figure) => fieldData.TryFindFigurePlace(null, figure);

    /// <summary>
    /// Returns whether the figure fits with its lower left corner at <paramref name="offset"/>. If so, adds the cells
    /// it would occupy to <paramref name="cells"/>.
    /// </summary>
    public bool TryFillPlaceFigure(List<Coord> cells, FigureItem figure, Coord offset) =>
        fieldData.TryFillFigurePlace(cells, figure, offset);

    /// <summary>Places a figure on the board. The figure must fit at the offset.</summary>
    /// <returns>The world position of the figure when it was placed.</returns>
    public virtual Vector3 PlaceFigureToField(FigureController figureController, Coord offset)
    {
        using var _ = Borrow.List<Coord>(out var targets);
        TryFillPlaceFigure(targets, figureController.FigureItem!, offset);

        var index = 0;
        foreach (var cell in figureController.GetSocketsInOrder())
        {
            var target = targets[index];
            index++;
            if (cell.Tile is { } tile) PlaceTileToField(tile, target);
            if (cell.OverlayTile is { } overlay) PlaceTileToField(overlay, target);
        }
        figureController.ClearTiles(destroyObjects: false);

        var position = figureController.Rectangle.WorldPosition;
        figureController.ResetPosition();
        return position;
    }

    /// <summary>
    /// Finds the regions to clear and adds their cells to <paramref name="buffer"/>. If the cells of a figure are
    /// given, checks the regions as if the figure had been placed there.
    /// </summary>
    public void CheckFieldMatches(
        List<Coord> buffer, List<Coord>? tileCoords, List<SocketData>? socketDataSorted, ScoreChanging? result)
    {
        foreach (var region in regionControllers)
        {
            if (tileCoords is null) region.RefreshMatches(buffer, result);
            else region.CheckMatches(tileCoords, buffer, socketDataSorted, result);
        }
    }

    /// <summary>
    /// Records in <paramref name="mergingTiles"/> which tiles are collected when the cell is cleared once.
    /// </summary>
    public bool MergeTilesInSocket(
        Coord position, Dictionary<BaseTile, GameControllerVexo.MergingTiles> mergingTiles, float tileDistanceSqr) =>
        GetSocket(position)?.MergeTiles(mergingTiles, tileDistanceSqr) ?? false;

    /// <summary>Clears each cell as many times as it is listed, then removes the tiles that are used up.</summary>
    public void CollectSockets(IEnumerable<Coord> positions)
    {
        foreach (var position in positions) GetSocket(position)?.Collect();
        CleanField();
    }

    /// <summary>
    /// Returns the position of a point relative to the lower left corner of the board. <paramref name="offset"/> is
    /// measured in cells from the lower left corner of the given cell.
    /// </summary>
    public Vector2 GetTilePosition(Coord coords, Vector2 offset) =>
        (new Vector2(coords.X, coords.Y) + offset) * TileSize;

    /// <summary>
    /// Sets the drawing order: base tiles, overlays, then the extra elements, the first of which is on top.
    /// </summary>
    public void SortTiles(List<Rectangle> extraElements)
    {
        foreach (var layer in fieldLayers)
        {
            foreach (var cell in cells)
            {
                if (cell.Tile is { } tile && tile.GetData().Layer == layer) tile.Object.MoveLast();
                if (cell.OverlayTile is { } overlay && overlay.GetData().Layer == layer) overlay.Object.MoveLast();
            }
        }

        extraElements.RemoveAll(static element => !element.Object.Alive());
        for (var i = extraElements.Count - 1; i >= 0; i--) extraElements[i].Object.MoveLast();
    }

    protected virtual void SetupSocket(Socket cell) { }

    protected virtual void SetupTile(BaseTile view, Coord position)
    {
        view.SetShadow(TileShadowState.Off);
        view.SetVisibility(false);
    }

    protected virtual void OnSocketsInitialized() { }

    /// <summary>
    /// Returns the size of a cell. Boards that exceed the standard size are scaled to the area of a standard board.
    /// </summary>
    Vector2 GetCalculatedTileSize(Coord size)
    {
        initialSize ??= fieldTransform.Size;
        var standardArea = initialSize.Value;
        var exceedsStandard = size.X > DefaultBoardSize || size.Y > DefaultBoardSize;
        return exceedsStandard ? standardArea / new Vector2(size.X, size.Y) : standardArea / DefaultBoardSize;
    }

    /// <summary>
    /// Creates the view of a cell. Holes have no view and are locked, so that no figure can be placed on them.
    /// </summary>
    void SpawnSocket(Coord at)
    {
        var template = GetSocketTemplate(boardModel.BoardConfig.Sockets[at.Y, at.X]);
        if (template is null)
        {
            SetSocketPlacementLock(at, true);
            return;
        }

        var cell = template.Instantiate(fieldTransform.Object);
        PlaceInCell(cell.Rectangle, at);
        fieldSockets[at.X, at.Y] = cell;
        cells.Add(cell);

        cell.Initialize(fieldData.GetSocketData(at), at);
        SetupSocket(cell);
    }

    Socket? GetSocketTemplate(int kind) => kind switch
    {
        BoardConfig.Hole => null,
        _ when emptyTileTemplates.Count == 1 => emptyTileTemplates[0],
        BoardConfig.Dark => emptyTileTemplates[0],
        BoardConfig.Light => emptyTileTemplates[1],
        _ => null,
    };

    void PlaceInCell(Rectangle view, Coord at)
    {
        view.LocalRotation = Quaternion.Identity;
        view.AnchorMin = Vector2.Zero;
        view.AnchorMax = Vector2.Zero;
        view.SizeDelta = TileSize;
        view.AnchoredPosition = GetTilePosition(at, TilePivot);
    }

    /// <summary>
    /// Removes used-up tiles, and unlocks all cells without a base tile, even if they still have an overlay.
    /// </summary>
    void CleanField()
    {
        foreach (var cell in cells)
        {
            foreach (var layer in fieldLayers)
            {
                if (cell.IsTileKilled(layer)) cell.ClearTileLayer(layer);
            }
            if (!cell.IsOccupied) SetSocketPlacementLock(cell.Coordinate, false);
        }
    }
}
