namespace Zorvane.Playing;

/// <summary>Plays the game through simulated input.</summary>
public sealed class Player(OffscreenHost host)
{
    /// <summary>The open game. Searches the whole scene, so use a variable in loops.</summary>
    public static GameControllerVexo Game => Scene.Find<GameControllerVexo>()!;

    /// <summary>
    /// Places the first figure that fits at its first possible position. Returns false if no figure was placed.
    /// </summary>
    public bool Move() => TryMove(Moves().FirstOrDefault());

    /// <summary>Makes the move that <see cref="Rate"/> prefers. Returns false if no figure was placed.</summary>
    public bool MoveWell()
    {
        var bestFirst = Moves().OrderByDescending(static move => Rate(move.Slot.FigureItem!, move.To));
        return TryMove(bestFirst.FirstOrDefault());
    }

    /// <summary>
    /// Returns all moves that are possible without rotating a figure. During a tutorial, only those that it allows.
    /// </summary>
    static IEnumerable<(FigureController Slot, Coord To)> Moves()
    {
        var game = Game;
        var board = game.FieldController;
        var tutorial = game.Get<GameTutorialController>()!;
        return
            from slot in game.figureControllers
            where !slot.IsEmpty
            from x in Enumerable.Range(0, board.Size.X)
            from y in Enumerable.Range(0, board.Size.Y)
            let cells = new List<Coord>()
            where board.TryFillPlaceFigure(cells, slot.FigureItem!, new(x, y))
            where tutorial.IsMoveAllowed(cells, slot)
            select (slot, new Coord(x, y));
    }

    /// <summary>
    /// Returns false if there is no move, or if the slot still holds the figure afterwards, for example because the
    /// game accepts no input.
    /// </summary>
    bool TryMove((FigureController? Slot, Coord To) move)
    {
        if (move.Slot?.FigureItem is not { } figure) return false;

        Drag(move.Slot, move.To);
        return move.Slot.IsEmpty || move.Slot.FigureItem != figure;
    }

    /// <summary>
    /// Rates a move: clearing cells is good, leaving holes is bad. In minigames, only the target position counts.
    /// </summary>
    static int Rate(FigureItem figure, Coord to)
    {
        var game = Game;
        if (game.CurrentGameMode == GameLogic.GameMode.Minigame) return to == figure.TargetCoord ? 1 : 0;

        var board = game.FieldController;
        List<Coord> cells = [];
        List<Coord> cleared = [];
        board.TryFillPlaceFigure(cells, figure, to);
        board.CheckFieldMatches(cleared, cells, null, null);

        var treasures = cleared.Count(IsTreasure);
        var filledNeighbours = cells.Sum(at => Around(at).Count(IsFilled));
        var holes = board.Sockets.Select(static cell => cell.Coordinate).Count(IsHole);
        return 6 * cleared.Count + 12 * treasures + filledNeighbours - 8 * holes;

        bool IsTreasure(Coord at) =>
            board.GetSocket(at) is { Tile: { } tile } && tile.GetData().Type != TileType.Simple;

        bool IsHole(Coord at) => !IsFilled(at) && Around(at).Count(IsFilled) >= 3;

        // Whether a cell is filled after the move. Those outside the board, which have no socket, count as filled.
        bool IsFilled(Coord at)
        {
            if (cleared.Contains(at)) return false;
            return cells.Contains(at) || board.GetSocket(at) is null or { IsOccupied: true };
        }

        static IEnumerable<Coord> Around(Coord at) =>
            [at + new Coord(1, 0), at + new Coord(-1, 0), at + new Coord(0, 1), at + new Coord(0, -1)];
    }

    /// <summary>Drags a figure until its lower left corner is over the given cell, and drops it.</summary>
    public void Drag(FigureController slot, Coord to)
    {
        Hold(slot, to);
        InputFeed.Release();
        host.Run(0.5);
    }

    /// <summary>Drags a figure like <see cref="Drag"/>, but keeps holding it.</summary>
    public void Hold(FigureController slot, Coord to)
    {
        var pointer = Pixel.Of(slot.Rectangle);
        InputFeed.Move(pointer);
        InputFeed.Press();
        host.Run(0.2);
        if (slot.Rectangle.LocalScale.X < 1) host.Run(0.2);   // the figure may not have reached its full size yet

        for (var i = 0; i < 3; i++)
        {
            var target = Pixel.Of(Game.TilesGrid.GetGlobalByCoords(to));
            pointer += target - Pixel.Of(slot.GetMinimumCoordinate());
            InputFeed.Move(pointer);
            host.Frame();
        }
    }

    /// <summary>Clicks the frontmost active button with the given name.</summary>
    public void Click(string name)
    {
        var buttons = Scene.FindAll<Button>();
        Click(buttons.Last(button => button.Object.Name == name && button.Object.ActiveInHierarchy).Rectangle);
    }

    /// <summary>Clicks the centre of a rectangle.</summary>
    public void Click(Rectangle rectangle)
    {
        InputFeed.Move(Pixel.Of(rectangle));
        InputFeed.Press();
        host.Run(0.1);
        InputFeed.Release();
        host.Run(1.5);
    }

    /// <summary>Presses Escape, which goes back, and runs the game for the given number of seconds.</summary>
    public void PressEscape(double wait = 1)
    {
        InputFeed.Key(Key.Escape, true);
        host.Frame();
        InputFeed.Key(Key.Escape, false);
        host.Run(wait);
    }

    /// <summary>
    /// Presses Escape until a screen of the given type is on top. Returns the names of the screens that were on top
    /// before.
    /// </summary>
    /// <param name="wait">How many seconds to run the game after each press.</param>
    public IReadOnlyList<string> CloseUntil<TScreen>(double wait = 1)
    {
        const int maxPresses = 20;

        List<string> closed = [];
        while (RunningGame.CurrentScreen is not TScreen)
        {
            var name = RunningGame.CurrentScreen.GetType().Name;
            if (closed.Count == maxPresses) throw new TimeoutException($"Escape does not close {name}");

            closed.Add(name);
            PressEscape(wait);
        }
        return closed;
    }
}
