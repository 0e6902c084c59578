using System.Numerics;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// The board where the designer edits the start of a level. It has the same cells and tiles as a game.
/// </summary>
[FrameOrder(-1)]
public sealed class LevelEditorGrid : Component, IBeginDrag, IDrag
{
    const string BoardId = "board_id_0";

    public FieldController fieldController = null!;
    public TilesGrid tilesGrid = null!;

    TileCreator tileCreator = null!;
    IBoardModel boardModel = null!;
    IReadOnlyList<ITilePlacementProcessor> tilePlacementProcessors = [];
    Vector2 dragPosition;

    [Inject]
    void Construct(
        TileCreator tileCreator,
        IBoardModel boardModel,
        IReadOnlyList<ITilePlacementProcessor> tilePlacementProcessors)
    {
        this.tileCreator = tileCreator;
        this.boardModel = boardModel;
        this.tilePlacementProcessors = tilePlacementProcessors;
    }

    /// <summary>
    /// Raised when a cell is pressed, or when the pointer is dragged over it with the left button held.
    /// </summary>
    public event Action<PointerEvent, Socket>? SocketClicked;

    public IEnumerable<Socket> Sockets => fieldController.Sockets;

    protected override void OnFirstFrame()
    {
        boardModel.Initialize(new(IsNewGame: false, IsTutorial: false, BoardId));
        fieldController.Initialize(boardModel.Size, tileCreator, new RegionCreator(), tilePlacementProcessors);
        foreach (var cell in Sockets) cell.OnSocketDowned += (e, pressed) => SocketClicked?.Invoke(e, pressed);
    }

    /// <summary>Shows the initial board of the level.</summary>
    public void LoadConfig(NewGameLogicProvider level)
    {
        fieldController.Clear();
        level.CreateNewGameProcessor()[0].PrepareBoard(fieldController, new());
        fieldController.SortTiles([]);
        fieldController.PlayStartAnimation();
    }

    public bool HasRoomFor(BaseTileData tile, Socket socket) => fieldController.HasRoomFor(tile, socket.Coordinate);

    public void AddTileToSocket(BaseTileData tile, Socket socket)
    {
        fieldController.SpawnTile(socket.Coordinate, tile);
        fieldController.SortTiles([]);
        socket.SetTilesVisibility(true);
    }

    public void ClearSocket(Coord coordinates) => fieldController.ClearSocket(coordinates);

    /// <summary>Starts painting over several cells, even if the press landed in the gap between two of them.</summary>
    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
        dragPosition = GetBoardPosition(e.PressPosition);
        if (e.Button is PointerButton.Left) RaiseSocketClicked(RoundToCell(dragPosition), e);
    }

    /// <summary>
    /// Reports the cells that the pointer has crossed since the last event, so that fast movements leave no gaps.
    /// </summary>
    void IDrag.OnDrag(PointerEvent e)
    {
        if (e.Button is not PointerButton.Left) return;

        var from = dragPosition;
        var to = GetBoardPosition(e.Position);
        var steps = (int)MathF.Ceiling(2 * Vector2.Distance(from, to));   // two steps per cell
        var lastCell = RoundToCell(from);
        for (var step = 1; step <= steps; step++)
        {
            var cell = RoundToCell(Vector2.Lerp(from, to, (float)step / steps));
            if (cell == lastCell) continue;

            lastCell = cell;
            RaiseSocketClicked(cell, e);
        }
        dragPosition = to;
    }

    void RaiseSocketClicked(Coord at, PointerEvent e)
    {
        if (fieldController.GetSocket(at) is { } cell) SocketClicked?.Invoke(e, cell);
    }

    /// <summary>Returns the position in cells, or the last one if the pixel cannot be mapped to the board.</summary>
    Vector2 GetBoardPosition(Vector2 pixel)
    {
        if (!tilesGrid.Rectangle.ScreenToWorld(pixel, out var world)) return dragPosition;
        return tilesGrid.GetCoordsByGlobal(world);
    }

    static Coord RoundToCell(Vector2 place) => new((int)MathF.Round(place.X), (int)MathF.Round(place.Y));
}

/// <summary>
/// Installs the editor board's own model and tile placement processors. Each test game installs its own.
/// </summary>
public sealed class LevelEditorGridInstaller : SceneInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<IBoardModel>().To<BoardModel>().AsSingle();
        Container.Install<TilePlacementProcessorsInstaller>();
    }
}
