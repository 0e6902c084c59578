using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The board of the game screen: its cells, the tiles on them, and the live model of both.</summary>
public partial class FieldController : Component, IFieldAdapter, IFieldDataProvider, IFigurePlacementValidator
{
    const int DefaultBoardSize = 9;
    protected static readonly Vector2 TilePivot = new(0.5f);
    static readonly TileLayer[] fieldLayers = Enum.GetValues<TileLayer>();

    /// <summary>The dark cell, then the light one; a single one serves for both.</summary>
    public List<Socket> emptyTileTemplates = [];
    /// <summary>Holds the cells and the tiles; they count from its lower left corner.</summary>
    public Rectangle fieldTransform = null!;
    /// <summary>Takes the size of the board.</summary>
    public Rectangle gridContainer = null!;
    public BoardBackgroundView boardBackgroundView = null!;

    readonly List<Socket> cells = [];
    Socket?[,] fieldSockets = new Socket?[0, 0];
    FieldData fieldData = new(default);
    ITileCreator tileCreator = null!;
    List<IBoardRegionController> regionControllers = [];
    List<ITilePlacementProcessor> tilePlacementProcessors = [];
    IBoardModel boardModel = null!;
    Vector2? room;

    [Inject]
    public void Construct(IBoardModel boardModel) => this.boardModel = boardModel;

    public Coord Size => fieldData.Size;
    public BoardBounds BoardBounds => new(Size);
    /// <summary>The width and height of a cell.</summary>
    public Vector2 TileSize { get; private set; }
    public Rectangle FieldTransform => fieldTransform;
    /// <summary>Column by column, from below.</summary>
    public IEnumerable<Socket> Sockets => cells;

    /// <summary>Builds the board that the board model holds.</summary>
    public void Initialize(
        Coord size, ITileCreator tileCreator, IRegionCreator regionCreator, IEnumerable<ITilePlacementProcessor> processors)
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
            for (var y = 0; y < size.Y; y++) SpawnSocket(new(x, y));
        OnSocketsInitialized();
        boardBackgroundView.Initialize(this);
    }

    /// <summary>Shows a saved board; its tiles become the live ones.</summary>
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

    /// <summary>Nothing where the board has a hole or ends.</summary>
    public Socket? GetSocket(Coord position) => fieldData.IsSocketOnField(position) ? fieldSockets[position.X, position.Y] : null;

    public List<Coord> GetAllEmptyCellsPositions(CellRange area)
    {
        List<Coord> empty = [];
        for (var x = area.XMin; x < area.Width; x++)
            for (var y = area.YMin; y < area.Height; y++)
                if (GetSocket(new(x, y)) is { Tile: null, OverlayTile: null }) empty.Add(new(x, y));
        return empty;
    }

    /// <summary>The tile would lie on the board as a whole, and on no other of its layer.</summary>
    public bool HasRoomFor(BaseTileData tile, Coord position) =>
        MultiCollect2X2TilePlacementProcessor.CellsOf(tile, position).All(cell => GetSocket(cell)?.HasRoomFor(tile) == true);

    /// <summary>
    /// Puts a tile on the board. It stays unseen until the start animation. One that reaches over the edge or onto other tiles is left
    /// out: a level may ask for it.
    /// </summary>
    public void SpawnTile(Coord position, BaseTileData tile)
    {
        if (!HasRoomFor(tile, position))
        {
            ZorvaneLogger.LogError($"The board has no room for a tile of type {tile.Type} at {position}", ZorvaneLogger.Context.Game);
            return;
        }
        var view = tileCreator.CreateTile(tile);
        PlaceTileToField(view, position);
        SetupTile(view, position);
    }

    /// <summary>Puts a view on a cell, with its model.</summary>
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

    /// <summary>Whether the figure fits with its first cell at the offset; adds the cells that it would take.</summary>
    public bool TryFillPlaceFigure(List<Coord> cells, FigureItem figure, Coord offset) =>
        fieldData.TryFillFigurePlace(cells, figure, offset);

    /// <summary>Moves the tiles of a figure, which must fit there, onto the board, and puts the empty slot back.</summary>
    /// <returns>Where the figure was in the world.</returns>
    public virtual Vector3 PlaceFigureToField(FigureController figureController, Coord offset)
    {
        using var _ = Borrow.List<Coord>(out var targets);
        TryFillPlaceFigure(targets, figureController.FigureItem!, offset);
        var next = 0;
        foreach (var cell in figureController.GetSocketsInOrder())
        {
            var target = targets[next++];
            if (cell.Tile is { } tile) PlaceTileToField(tile, target);
            if (cell.OverlayTile is { } overlay) PlaceTileToField(overlay, target);
        }
        figureController.ClearTiles(destroyObjects: false);
        var position = figureController.Rectangle.WorldPosition;
        figureController.ResetPosition(recalculate: false);
        return position;
    }

    /// <summary>Adds the cells of every full region, or, with the cells of a figure, of every region that it would complete.</summary>
    public void CheckFieldMatches(List<Coord> buffer, List<Coord>? tileCoords, List<SocketData>? socketDataSorted, ScoreChanging? result)
    {
        foreach (var region in regionControllers)
            if (tileCoords is null) region.RefreshMatches(buffer, result);
            else region.CheckMatches(tileCoords, buffer, socketDataSorted, result);
    }

    /// <summary>Records what one clear of the cell takes.</summary>
    public bool MergeTilesInSocket(
        Coord position, Dictionary<BaseTile, GameControllerVexo.MergingTiles> mergingTiles, float tileDistanceSqr) =>
        GetSocket(position)?.MergeTiles(mergingTiles, tileDistanceSqr) ?? false;

    /// <summary>Applies one clear to each cell, as often as it is named, and takes away what that used up.</summary>
    public void CollectSockets(IEnumerable<Coord> positions)
    {
        foreach (var position in positions) GetSocket(position)?.Collect();
        CleanField();
    }

    /// <summary>The place in the board's units of a point of a cell, which counts from its lower left corner in cells.</summary>
    public Vector2 GetTilePosition(Coord coords, Vector2 offset) => (new Vector2(coords.X, coords.Y) + offset) * TileSize;

    /// <summary>Draws overlays above all other tiles, and the given elements above them, the first one on top.</summary>
    public void SortTiles(List<Rectangle> extraElements)
    {
        foreach (var layer in fieldLayers)
            foreach (var cell in cells)
            {
                if (cell.Tile is { } tile && tile.GetData().Layer == layer) tile.Object.MoveLast();
                if (cell.OverlayTile is { } overlay && overlay.GetData().Layer == layer) overlay.Object.MoveLast();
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

    /// <summary>Small boards have the cells of the usual one, large boards smaller ones.</summary>
    Vector2 GetCalculatedTileSize(Coord size)
    {
        var whole = room ??= fieldTransform.Size;
        return size.X > DefaultBoardSize || size.Y > DefaultBoardSize ? whole / new Vector2(size.X, size.Y) : whole / DefaultBoardSize;
    }

    /// <summary>Holes are locked, so that no figure lands on them.</summary>
    void SpawnSocket(Coord at)
    {
        if (GetSocketTemplate(boardModel.BoardConfig.Sockets[at.Y, at.X]) is not { } template)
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
        view.AnchorMin = view.AnchorMax = Vector2.Zero;
        view.SizeDelta = TileSize;
        view.AnchoredPosition = GetTilePosition(at, TilePivot);
    }

    /// <summary>Takes away used-up tiles. A cell whose tile is gone can be filled again, also below an overlay.</summary>
    void CleanField()
    {
        foreach (var cell in cells)
        {
            foreach (var layer in fieldLayers)
                if (cell.IsTileKilled(layer)) cell.ClearTileLayer(layer);
            if (!cell.IsOccupied) SetSocketPlacementLock(cell.Coordinate, false);
        }
    }
}
