/*
 * Sets up the scene that board and bank tests share: a canvas with the real board and bottom
 * container, but fake tile views. Show comes first in a test, because it assigns Board, Grid and
 * Slots, which the other helpers use. It draws its board from text through DrawnBoard, which acts
 * both as the board model and as the installer that binds itself into the scene's container.
 */
using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests that show a board and a figure bank.</summary>
public abstract class BoardTest : GameTest
{
    /// <summary>
    /// Can be shared by all tests because the creator holds no state.
    /// </summary>
    static readonly FakeTileView.Creator tiles = new();

    private protected FieldController Board { get; private set; } = null!;
    private protected TilesGrid Grid { get; private set; } = null!;
    private protected FigureController[] Slots { get; private set; } = null!;

    /// <summary>
    /// Shows an empty board, given row by row from the top: 1 = light, 2 = dark, 0 = hole. Only rows and columns clear.
    /// </summary>
    private protected void Show(string? picture = null)
    {
        // The default is nine by nine, with a dark band three columns wide between two light ones.
        picture ??= string.Join('\n', Enumerable.Repeat("111222111", 9));
        var model = new DrawnBoard(picture);

        var scene = new SceneObject("Scene");
        scene.Add<Camera>();
        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();

        var board = FieldController.Build();
        var bank = GameScreenBottomContainer.Build();
        board.SetParent(canvas);
        bank.SetParent(canvas);
        bank.Rectangle.AnchoredPosition = new(0, -700);
        // The tree is complete before it is loaded together with the model. The board is
        // initialized after that, when the model has been passed to the scene.
        Scene.Load(scene, model);

        Board = board.Get<FieldController>()!;
        Grid = board.GetInChildren<TilesGrid>()!;
        Board.Initialize(model.Size, tiles, new RegionCreator(), [new MultiCollect2X2TilePlacementProcessor()]);

        var container = bank.Get<GameScreenBottomContainer>()!;
        container.InitLayout(null!);
        Slots = container.figureControllers;
        Host.Frame();
    }

    /// <summary>Shows an empty board of light cells.</summary>
    private protected void Show(int width, int height) =>
        Show(string.Join('\n', Enumerable.Repeat(new string('1', width), height)));

    /// <summary>
    /// Each bank works on the same slots, so a second one takes over the display of the first.
    /// </summary>
    private protected FigureBank NewBank() =>
        new(Slots, tiles, Board, bankNumber: 0, Board.TileSize, new RemoteConfig());

    private protected void Fill(params Coord[] cells)
    {
        foreach (var cell in cells) Board.SpawnTile(cell, new SimpleTileData());
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so a test that wants to keep a state has to copy it.
    /// Cells come column by column, each from the bottom up, and expected lists have to follow that
    /// order.
    /// </summary>
    private protected IEnumerable<Coord> FilledCells() =>
        Board.Sockets.Where(static cell => cell.IsOccupied).Select(static cell => cell.Coordinate);

    /// <summary>Returns the cells that would clear if the given free cells were filled as well.</summary>
    private protected List<Coord> CellsToClear(List<Coord>? filled = null)
    {
        List<Coord> full = [];
        Board.CheckFieldMatches(full, filled, socketDataSorted: null, result: null);
        return full;
    }

    sealed class DrawnBoard : IBoardModel, IInstaller
    {
        readonly BoardModel rules = new();

        public DrawnBoard(string picture)
        {
            var rows = picture.Split('\n');
            var height = rows.Length;
            // The first row sets the width. A shorter row further down would end in an index
            // error.
            var width = rows[0].Length;

            var cells = new int[height, width];
            for (var y = 0; y < height; y++)
            {
                // The drawing starts at the top but y counts from the bottom: of three rows, y = 0
                // reads rows[2]. Subtracting '0' turns the character '2' into the number 2.
                for (var x = 0; x < width; x++) cells[y, x] = rows[height - 1 - y][x] - '0';
            }

            // One cell names the whole row or column. A board 4 wide and 3 high gets 3 + 4 = 7
            // regions.
            var clearableRows = Enumerable.Range(0, height)
                .Select(static y => new ClearRegionConfig(ClearType.Row, [new(0, y)]));
            var clearableColumns = Enumerable.Range(0, width)
                .Select(static x => new ClearRegionConfig(ClearType.Column, [new(x, 0)]));
            BoardConfig = new("drawn", width, height, cells, [.. clearableRows, .. clearableColumns]);
        }

        public Container Container { get; set; } = null!;
        public BoardConfig BoardConfig { get; }
        public Coord Size => new(BoardConfig.Width, BoardConfig.Height);

        /// <summary>
        /// Uses Container, which therefore has to be set before this is called.
        /// </summary>
        public void InstallBindings() => Container.Bind<IBoardModel>().FromInstance(this);
        /// <summary>
        /// Nothing is left to do, as the constructor has already built the configuration.
        /// </summary>
        public void Initialize(BoardModelArgs args) { }

        public bool HasNeighborOnRightWithValue(int[,] matrix, int y, int x, int socket) =>
            rules.HasNeighborOnRightWithValue(matrix, y, x, socket);

        public bool HasNeighborBelowWithValue(int[,] matrix, int y, int x, int socket) =>
            rules.HasNeighborBelowWithValue(matrix, y, x, socket);

        public void ReverseMatrixHorizontally(int[,] matrix) => rules.ReverseMatrixHorizontally(matrix);
    }
}
