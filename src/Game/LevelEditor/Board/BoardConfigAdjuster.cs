namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer edit the initial board of a level.</summary>
public interface IBoardConfigAdjuster
{
    /// <summary>The ID of the tile to place when a cell is pressed. Defaults to 0, the plain tile.</summary>
    int SelectedTileId { get; }
    void SetConfig(BoardStart config);
    BoardStart GetConfig();
}

/// <summary>Keeps the level's board config in sync with the displayed board.</summary>
public sealed class BoardConfigAdjuster : Component, IBoardConfigAdjuster
{
    /// <summary>The width and height of the board in cells.</summary>
    const int Side = 9;
    const int CellCount = Side * Side;

    public LevelEditorGrid grid = null!;
    public LevelEditorTilesSelection tileTypeSelector = null!;
    public TileConfigEditorWindow tileConfigEditorWindow = null!;

    IGeneralConfigAdjuster generalConfigAdjuster = null!;
    BoardStart boardConfig = new();

    [Inject]
    void Construct(IGeneralConfigAdjuster generalConfigAdjuster) => this.generalConfigAdjuster = generalConfigAdjuster;

    public int SelectedTileId => tileTypeSelector.SelectedTileId ?? 0;

    protected override void OnFirstFrame() => tileConfigEditorWindow.EditingFinished += PlaceTilesAgain;

    protected override void OnDestroyed() => tileConfigEditorWindow.EditingFinished -= PlaceTilesAgain;

    /// <summary>Shows the board of the current level, which has this config, for editing.</summary>
    public void SetConfig(BoardStart config)
    {
        boardConfig = config;
        grid.LoadConfig(generalConfigAdjuster.GetLevelData().LogicProvider);
        CompleteLayout();

        // The first level makes the cells editable. Later ones must not subscribe a second time.
        grid.SocketClicked -= OnSocketClicked;
        grid.SocketClicked += OnSocketClicked;
    }

    /// <summary>Returns the edited board. Closes the tile window first, so that its changes are included.</summary>
    public BoardStart GetConfig()
    {
        tileConfigEditorWindow.Close();
        return boardConfig;
    }

    /// <summary>Makes sure that the layout contains every cell and all tiles of the displayed board.</summary>
    void CompleteLayout()
    {
        var hasRandomTiles = boardConfig.GenerateTiles.Count > 0;
        if (hasRandomTiles) ReplaceRandomTiles();
        else AddMissingCells();
    }

    void AddMissingCells()
    {
        var layout = boardConfig.Layout;
        if (layout.BoardSize >= CellCount) return;

        var cells = Enumerable.Range(0, CellCount)
            .Select(index => index < layout.BoardSize ? layout.GetSocket(index) : new SocketTiles());
        boardConfig.Layout = new(cells);
    }

    /// <summary>Replaces the random tiles of the level with a layout of the tiles that are now on the board.</summary>
    void ReplaceRandomTiles()
    {
        var emptyCells = Enumerable.Range(0, CellCount).Select(static _ => new SocketTiles());
        boardConfig.Layout = new(emptyCells);
        boardConfig.GenerateTiles.Clear();
        foreach (var cell in grid.Sockets)
        {
            if (cell.Data.TileData is { } tile) GetLayoutEntry(cell).SetTile(tile);
            if (cell.Data.OverlayTileData is { } overlay) GetLayoutEntry(cell).SetTile(overlay);
        }
    }

    /// <summary>Returns the tiles of a cell in the layout, which lists the cells row by row from the top.</summary>
    SocketTiles GetLayoutEntry(Socket cell)
    {
        var rowFromTop = Side - 1 - cell.Coordinate.Y;
        return boardConfig.Layout.GetSocket(rowFromTop * Side + cell.Coordinate.X);
    }

    void OnSocketClicked(PointerEvent e, Socket cell)
    {
        if (Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift)) Clear(cell);
        else if (e.Button is PointerButton.Right) tileConfigEditorWindow.Open(cell);
        else TryPlaceTile(SelectedTileId, cell);
    }

    /// <summary>Places a tile if the cell has room for it. Ice can only be placed on another tile.</summary>
    void TryPlaceTile(int tileId, Socket cell)
    {
        var tile = TilesConfig.GetTileById(tileId);
        if (tile is null || !grid.HasRoomFor(tile, cell)) return;
        if (tile.Type == TileType.Ice && !cell.IsOccupied) return;

        Add(tile, cell);
    }

    void Add(BaseTileData tile, Socket cell)
    {
        grid.AddTileToSocket(tile, cell);
        GetLayoutEntry(cell).SetTile(tile);
    }

    /// <summary>
    /// Clears a cell. A big tile is removed from all its cells, together with everything on top of it.
    /// </summary>
    void Clear(Socket cell)
    {
        var tile = cell.Tile;
        Socket[] coveredCells = tile is null ? [cell] : [.. grid.Sockets.Where(other => other.Tile == tile)];
        foreach (var covered in coveredCells)
        {
            grid.ClearSocket(covered.Coordinate);
            GetLayoutEntry(covered).Clear();
        }
    }

    /// <summary>
    /// Places the tiles of a cell again, to apply the values that the designer has edited. Big tiles have none to edit.
    /// </summary>
    void PlaceTilesAgain(Socket cell)
    {
        var tile = cell.Data.TileData;
        var overlay = cell.Data.OverlayTileData;
        Clear(cell);
        if (tile is not null) Add(tile, cell);
        if (overlay is not null) Add(overlay, cell);
    }
}
