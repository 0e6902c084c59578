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
    /// <summary>The width and height of the board in cells. A layout lists the cells row by row from the top.</summary>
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

    protected override void OnFirstFrame() => tileConfigEditorWindow.EditingFinished += RefreshSocket;

    protected override void OnDestroyed() => tileConfigEditorWindow.EditingFinished -= RefreshSocket;

    public void SetConfig(BoardStart config)
    {
        boardConfig = config;
        grid.SocketClicked -= OnSocketClicked;
        grid.SocketClicked += OnSocketClicked;
        grid.LoadConfig(generalConfigAdjuster.GetLevelData().LogicProvider);
        CompleteLayout();
    }

    /// <summary>Returns the edited board. Closes the tile window first, so that its changes are included.</summary>
    public BoardStart GetConfig()
    {
        tileConfigEditorWindow.Close();
        return boardConfig;
    }

    /// <summary>Adds missing cells and randomly placed tiles to the layout, so that they can be edited.</summary>
    void CompleteLayout()
    {
        var hasRandomTiles = boardConfig.GenerateTiles.Count > 0;
        if (hasRandomTiles)
        {
            ReplaceRandomTiles();
            return;
        }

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

    SocketTiles GetLayoutEntry(Socket socket)
    {
        var rowFromTop = Side - 1 - socket.Coordinate.Y;
        return boardConfig.Layout.GetSocket(rowFromTop * Side + socket.Coordinate.X);
    }

    void OnSocketClicked(PointerEvent e, Socket socket)
    {
        if (Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift)) Clear(socket);
        else if (e.Button is PointerButton.Right) tileConfigEditorWindow.Open(socket);
        else TryPlaceTile(SelectedTileId, socket);
    }

    /// <summary>Places a tile if the cell has room for it. Ice can only be placed on another tile.</summary>
    void TryPlaceTile(int tileId, Socket socket)
    {
        var tile = TilesConfig.GetTileById(tileId);
        if (tile is null || !grid.HasRoomFor(tile, socket)) return;
        if (tile.Type == TileType.Ice && !socket.IsOccupied) return;

        Add(tile, socket);
    }

    void Add(BaseTileData tile, Socket socket)
    {
        grid.AddTileToSocket(tile, socket);
        GetLayoutEntry(socket).SetTile(tile);
    }

    /// <summary>
    /// Clears a cell. A big tile is removed from all its cells, together with everything on top of it.
    /// </summary>
    void Clear(Socket socket)
    {
        var tile = socket.Tile;
        Socket[] cells = tile is null ? [socket] : [.. grid.Sockets.Where(cell => cell.Tile == tile)];
        foreach (var cell in cells)
        {
            grid.ClearSocket(cell.Coordinate);
            GetLayoutEntry(cell).Clear();
        }
    }

    /// <summary>Places the tiles of a cell again, to apply the values that the designer has edited.</summary>
    void RefreshSocket(Socket socket)
    {
        BaseTileData?[] tiles = [socket.Data.TileData, socket.Data.OverlayTileData];
        Clear(socket);
        foreach (var tile in tiles)
        {
            if (tile is not null) Add(tile, socket);
        }
    }
}
