namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer lay out the board with which a level begins.</summary>
public interface IBoardConfigAdjuster
{
    /// <summary>The tile that a press lays down; 0 when none is chosen.</summary>
    int SelectedTileId { get; }
    void SetConfig(BoardStart config);
    BoardStart GetConfig();
}

/// <summary>Keeps the level's board in step with what is shown.</summary>
public sealed class BoardConfigAdjuster : Component, IBoardConfigAdjuster
{
    /// <summary>The layout of a level is written for boards of this size, beginning with the top row.</summary>
    const int Side = 9;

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

    /// <summary>What is being set of a tile counts, too.</summary>
    public BoardStart GetConfig()
    {
        tileConfigEditorWindow.Close();
        return boardConfig;
    }

    /// <summary>Every cell gets a place in the layout. Scattered tiles stay where they fell, so that they can be edited.</summary>
    void CompleteLayout()
    {
        var layout = boardConfig.Layout;
        var isScattered = boardConfig.GenerateTiles.Count > 0;
        if (!isScattered && layout.BoardSize >= Side * Side) return;
        boardConfig.Layout = new(Enumerable.Range(0, Side * Side).Select(
            index => !isScattered && index < layout.BoardSize ? layout.GetSocket(index) : new SocketTiles()));
        if (!isScattered) return;
        boardConfig.GenerateTiles.Clear();
        foreach (var cell in grid.Sockets)
        {
            if (cell.Data.TileData is { } tile) EntryOf(cell).SetTile(tile);
            if (cell.Data.OverlayTileData is { } overlay) EntryOf(cell).SetTile(overlay);
        }
    }

    SocketTiles EntryOf(Socket socket) =>
        boardConfig.Layout.GetSocket((Side - 1 - socket.Coordinate.Y) * Side + socket.Coordinate.X);

    void OnSocketClicked(PointerEvent e, Socket socket)
    {
        if (Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift)) Clear(socket);
        else if (e.Button is PointerButton.Right) tileConfigEditorWindow.Open(socket);
        else Lay(SelectedTileId, socket);
    }

    /// <summary>A tile takes the place of no other, and ice needs something to freeze.</summary>
    void Lay(int tileId, Socket socket)
    {
        if (TilesConfig.GetTileById(tileId) is { } tile && grid.HasRoomFor(tile, socket) && (tile.Type != TileType.Ice || socket.IsOccupied))
            Add(tile, socket);
    }

    void Add(BaseTileData tile, Socket socket)
    {
        grid.AddTileToSocket(tile, socket);
        EntryOf(socket).SetTile(tile);
    }

    /// <summary>A big tile goes as a whole, with what lies on it.</summary>
    void Clear(Socket socket)
    {
        var tile = socket.Tile;
        Socket[] cells = tile is null ? [socket] : [.. grid.Sockets.Where(cell => cell.Tile == tile)];
        foreach (var cell in cells)
        {
            grid.ClearSocket(cell.Coordinate);
            EntryOf(cell).Clear();
        }
    }

    /// <summary>Shows the tiles of a cell as they were edited.</summary>
    void RefreshSocket(Socket socket)
    {
        BaseTileData?[] tiles = [socket.Data.TileData, socket.Data.OverlayTileData];
        Clear(socket);
        foreach (var tile in tiles)
            if (tile is not null) Add(tile, socket);
    }
}
