/*
 * Runs a field and a figure bank without the game around them. Build assembles the parts and
 * stores the texts, InstallBindings provides the board model with its holes, and OnFirstFrame
 * fills the field and the bank and subscribes to the figures' events. From then on ShowTarget
 * follows each drag and stores the target cell, which Place uses when the figure is released.
 */
using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;

namespace Zorvane.Gallery.Scenes;

/// <summary>A board and a bank whose figures can be dragged and placed, without scoring.</summary>
sealed class BoardTable : SceneInstaller
{
    public FieldController Board = null!;
    public GameScreenBottomContainer Bank = null!;

    string rows = "";
    FigureItem[] figures = [];
    TilesGrid grid = null!;
    GameGoalsViewController goals = null!;
    /// <summary>
    /// The cell for the figure's lower left corner, written by ShowTarget during a drag and read by
    /// Place at its end.
    /// </summary>
    Coord target;

    public static SceneObject Build(string rows, params string[] figures) =>
        Build(FieldController.Build(), rows, [.. figures.Select(static shape => new FigureItem(0, shape))]);

    public static SceneObject Build(SceneObject board, string rows, params FigureItem[] figures)
    {
        var root = new SceneObject("Table");
        root.Rectangle.SizeDelta = new(1080, 1920);

        var table = root.Add<BoardTable>();
        table.rows = rows;
        table.figures = figures;

        Put(board, y: 96).Get(out table.Board);
        Put(GameScreenBottomContainer.Build(), y: -590).Get(out table.Bank);
        table.grid = table.Board.GetInChildren<TilesGrid>()!;

        // The scope comes last because InstallBindings reads rows, which must be set by then.
        root.Add<ContainerScope>().Installers = [table];
        return root;

        SceneObject Put(SceneObject part, float y)
        {
            part.Rectangle.AnchoredPosition = new(0, y);
            part.SetParent(root);
            return part;
        }
    }

    public override void InstallBindings()
    {
        var model = new BoardModel();
        model.Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        foreach (var (x, y, cell) in Cells())
        {
            // Sockets take the row first, while Coord takes x first.
            if (cell == '_') model.BoardConfig.Sockets[y, x] = BoardConfig.Hole;
        }
        Container.Bind<IBoardModel>().FromInstance(model);
    }

    protected override void OnFirstFrame()
    {
        var isShape = Board is ShapeFillFieldController;
        goals = Object.Add<GameGoalsViewController>();

        var tiles = Object.Add<TileCreator>();
        tiles.showsPicture = isShape;
        // A shape is only filled in, so its regions never match and nothing is cleared.
        IRegionCreator regions = isShape ? new RegionCreatorNoMatches() : new RegionCreator();
        Board.Initialize(grid.TilesCount, tiles, regions, [new MultiCollect2X2TilePlacementProcessor()]);
        foreach (var (x, y, cell) in Cells())
        {
            foreach (var tile in Read(cell)) Board.SpawnTile(new(x, y), tile);
        }
        Board.PlayStartAnimation();

        Bank.InitLayout(null!);
        new FigureBank(Bank.figureControllers, tiles, Board, 0, Board.TileSize, new RemoteConfig())
            .SpawnNextFigureBank(figures, []);

        foreach (var figure in Bank.figureControllers)
        {
            figure.Dragging += ShowTarget;
            figure.PointerUp += Place;
            figure.DraggingChange += (_, _) => Board.DisableSocketsHighLights();
        }
    }

    IEnumerable<(int X, int Y, char Cell)> Cells()
    {
        var lines = rows.Split('\n');
        // Text runs from the top but y counts from the bottom: of nine lines, the first gets y = 8
        // and the last y = 0.
        return lines.SelectMany((line, row) => line.Select((cell, x) => (x, lines.Length - 1 - row, cell)));
    }

    /// <summary>
    /// Tiles of one cell are spawned in this order. A hole yields no tiles here, just like an empty
    /// cell, since InstallBindings has already marked it.
    /// </summary>
    static BaseTileData[] Read(char cell) => cell switch
    {
        '#' => [new SimpleTileData()],
        'B' => [new MultiCollect2X2TileData { Id = 600, ClearsLeft = 6 }],
        'i' => [new SimpleTileData(), new IceTileData { Id = 500 }],
        _ => [],
    };

    void ShowTarget(FigureController figure)
    {
        var at = grid.GetCoordsByGlobal(figure.GetMinimumCoordinate());
        // Rounding snaps the figure to the nearest cell: 3.6 becomes 4.
        target = new((int)MathF.Round(at.X), (int)MathF.Round(at.Y));

        // Old highlights go first, so none remain if the figure does not fit and the method
        // returns early.
        Board.DisableSocketsHighLights();
        figure.DisableHighlight();

        List<Coord> cells = [];
        if (!Board.TryFillPlaceFigure(cells, figure.FigureItem!, target)) return;

        List<Coord> full = [];
        // The figure is not on the board yet, so its cells are passed along to find the regions it
        // would complete.
        Board.CheckFieldMatches(full, cells, null, null);
        Board.SetMultipleSocketHighlights(cells, true);
        Board.SetMultipleSocketHighlights(full, true);
        figure.HighlightSockets([.. cells.Intersect(full)], target);
    }

    void Place(FigureController figure)
    {
        // Only the answer matters here, so the list of cells is thrown away.
        if (!Board.TryFillPlaceFigure([], figure.FigureItem!, target))
        {
            figure.ReturnFigureToFigureBank();
            return;
        }

        figure.PlayPlaceAnimation();
        Board.PlaceFigureToField(figure, target);

        List<Coord> full = [];
        Board.CheckFieldMatches(full, null, null, null);

        Dictionary<BaseTile, GameControllerVexo.MergingTiles> merged = [];
        // One dictionary serves all cleared cells, so a tile that covers several of them has a
        // single entry and one animation. Merging must come before CollectSockets empties the
        // cells.
        foreach (var cell in full) Board.MergeTilesInSocket(cell, merged, 0);
        Board.CollectSockets(full);
        foreach (var (tile, merging) in merged) tile.DoMergeAnimation(goals, merging.CollectiblesAmount);
    }
}
