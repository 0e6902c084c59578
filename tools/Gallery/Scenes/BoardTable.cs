/*
 * Sets up a playable board and bank outside the game, from text that describes the tiles and
 * figures. `Build` creates the objects and keeps the text, `InstallBindings` supplies the board
 * model, and `OnFirstFrame` fills the board and the bank. From then on the figures' events drive
 * it: `ShowTarget` stores the cell under a dragged figure in `target`, and `Place` uses that cell
 * when the pointer is released.
 */
using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Game.BoardModule.Models;
using Zorvane.Scripts.Installers;

namespace Zorvane.Gallery.Scenes;

/// <summary>A board with a bank on which figures can be dragged and placed, but nothing is scored.</summary>
sealed class BoardTable : SceneInstaller
{
    public FieldController Board = null!;
    public GameScreenBottomContainer Bank = null!;

    string rows = "";
    string[] figures = [];
    TilesGrid grid = null!;
    Coord target;

    /// <summary>
    /// The rows run from top to bottom with one character for each cell, as `Read` understands
    /// them. They must cover the whole board, since `OnFirstFrame` indexes them without a check.
    /// </summary>
    public static SceneObject Build(string rows, params string[] figures)
    {
        var root = new SceneObject("Table");
        root.Rectangle.SizeDelta = new(1080, 1920);
        var table = root.Add<BoardTable>();
        (table.rows, table.figures) = (rows, figures);
        Put(FieldController.Build(), 96).Get(out table.Board);
        Put(GameScreenBottomContainer.Build(), -590).Get(out table.Bank);
        table.grid = table.Board.GetInChildren<TilesGrid>()!;
        // The table is its own installer, so the scope is added once the table and its parts
        // exist.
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
        Container.Bind<IBoardModel>().FromInstance(model);
    }

    protected override void OnFirstFrame()
    {
        var tiles = new PlainTile.Creator();
        Board.Initialize(grid.TilesCount, tiles, new RegionCreator(), [new MultiCollect2X2TilePlacementProcessor()]);
        var lines = rows.Split('\n');
        // Board rows count upwards but text lines count downwards, so the line index is reversed.
        // With nine rows, `y` = 0 reads the last line, `lines[8]`, and `y` = 8 reads `lines[0]`.
        // Characters that `Read` does not know leave the cell empty.
        for (var x = 0; x < Board.Size.X; x++)
            for (var y = 0; y < Board.Size.Y; y++)
                if (Read(lines[Board.Size.Y - 1 - y][x]) is { } tile) Board.SpawnTile(new(x, y), tile);
        Board.PlayStartAnimation();
        Bank.InitLayout(null!);
        new FigureBank(Bank.figureControllers, tiles, Board, 0, Board.TileSize, new RemoteConfig())
            .SpawnNextFigureBank([.. figures.Select(static shape => new FigureItem(0, shape))], []);
        foreach (var figure in Bank.figureControllers)
        {
            figure.Dragging += ShowTarget;
            figure.PointerUp += Place;
            figure.DraggingChange += (_, _) => Board.DisableSocketsHighLights();
        }
    }

    static BaseTileData? Read(char cell) => cell switch
    {
        '#' => new SimpleTileData(),
        'B' => new MultiCollect2X2TileData { Id = 600, ClearsLeft = 6 },
        _ => null,
    };

    void ShowTarget(FigureController figure)
    {
        var at = grid.GetCoordsByGlobal(figure.GetMinimumCoordinate());
        // Rounds to the nearest cell, so a figure held at (2.6, 3.2) aims at (3, 3). The target is
        // stored even if the figure does not fit there.
        target = new((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
        Board.DisableSocketsHighLights();
        figure.DisableHighlight();
        List<Coord> cells = [], full = [];
        // The old highlights are already cleared at this point, so a figure that does not fit
        // leaves none behind.
        if (!Board.TryFillPlaceFigure(cells, figure.FigureItem!, target)) return;
        // `cells` is passed along so that matches are found as if the figure already lay there.
        // The figure itself lights up only where its own cells are part of such a match.
        Board.CheckFieldMatches(full, cells, null, null);
        Board.SetMultipleSocketHighlights(cells, true);
        Board.SetMultipleSocketHighlights(full, true);
        figure.HighlightSockets([.. cells.Intersect(full)], target);
    }

    void Place(FigureController figure)
    {
        // Checks again, because `target` may be a cell where the figure does not fit. Only the
        // answer counts here, so the list of cells is thrown away.
        if (!Board.TryFillPlaceFigure([], figure.FigureItem!, target))
        {
            figure.ReturnFigureToFigureBank();
            return;
        }
        figure.PlayPlaceAnimation();
        Board.PlaceFigureToField(figure, target);
        List<Coord> full = [];
        // The figure is on the board by now, so no extra cells are passed, unlike in `ShowTarget`.
        Board.CheckFieldMatches(full, null, null, null);
        Board.CollectSockets(full);
    }
}
