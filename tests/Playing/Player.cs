namespace Zorvane.Playing;

/// <summary>Plays the game on the screen with the pointer alone.</summary>
public sealed class Player(OffscreenHost host)
{
    public static GameControllerVexo Game => Scene.Find<GameControllerVexo>()!;
    static FieldController Board => Game.FieldController;

    /// <summary>Puts the first figure to the first place that takes it. False when no figure fits anywhere.</summary>
    public bool Move() => Make(Moves().FirstOrDefault());

    /// <summary>Clears what can be cleared, and else leaves the board tidy. False when no figure fits anywhere.</summary>
    public bool MoveWell() => Make(Moves().OrderByDescending(static move => Value(move.Slot.FigureItem!, move.To)).FirstOrDefault());

    /// <summary>All that fit and, in a lesson, are asked for.</summary>
    static IEnumerable<(FigureController Slot, Coord To)> Moves() =>
        from slot in Game.figureControllers
        where !slot.IsEmpty
        from x in Enumerable.Range(0, Board.Size.X)
        from y in Enumerable.Range(0, Board.Size.Y)
        let cells = new List<Coord>()
        where Board.TryFillPlaceFigure(cells, slot.FigureItem!, new(x, y)) && Game.Get<GameTutorialController>()!.IsMoveAllowed(cells, slot)
        select (slot, new Coord(x, y));

    /// <summary>False also when the figure came back, as a lesson wants it elsewhere.</summary>
    bool Make((FigureController? Slot, Coord To) move)
    {
        if (move.Slot?.FigureItem is not { } figure) return false;
        Drag(move.Slot, move.To);
        return move.Slot.IsEmpty || move.Slot.FigureItem != figure;
    }

    static int Value(FigureItem figure, Coord to)
    {
        if (Game.CurrentGameMode == GameLogic.GameMode.Minigame) return to == figure.TargetCoord ? 1 : 0;
        List<Coord> cells = [], cleared = [];
        Board.TryFillPlaceFigure(cells, figure, to);
        Board.CheckFieldMatches(cleared, cells, null, null);
        var holes = Board.Sockets.Select(static cell => cell.Coordinate).Count(at => !IsFilled(at) && Around(at).Count(IsFilled) >= 3);
        var treasures = cleared.Count(static at => Board.GetSocket(at) is { Tile: { } tile } && tile.GetData().Type != TileType.Simple);
        return 6 * cleared.Count + 12 * treasures + cells.Sum(at => Around(at).Count(IsFilled)) - 8 * holes;

        bool IsFilled(Coord at) => !cleared.Contains(at) && (cells.Contains(at) || Board.GetSocket(at) is null or { IsOccupied: true });
        static IEnumerable<Coord> Around(Coord at) =>
            [at + new Coord(1, 0), at + new Coord(-1, 0), at + new Coord(0, 1), at + new Coord(0, -1)];
    }

    /// <summary>Drags a figure until its lowest cell lies in this row and its leftmost in this column, and lets go.</summary>
    public void Drag(FigureController slot, Coord to)
    {
        Hold(slot, to);
        InputFeed.Release();
        host.Run(0.5);
    }

    /// <summary>The same without letting go.</summary>
    public void Hold(FigureController slot, Coord to)
    {
        var pointer = Pixel.Of(slot.Rectangle);
        InputFeed.Move(pointer);
        InputFeed.Press();
        host.Run(0.2);
        if (slot.Rectangle.LocalScale.X < 1) host.Run(0.2);   // what a tap would turn is picked up later
        for (var i = 0; i < 3; i++)
        {
            InputFeed.Move(pointer += Pixel.Of(Game.TilesGrid.GetGlobalByCoords(to)) - Pixel.Of(slot.GetMinimumCoordinate()));
            host.Frame();
        }
    }

    /// <summary>Clicks the control that is in front and has this name.</summary>
    public void Click(string name) =>
        Click(Scene.FindAll<Button>().Last(button => button.Object.Name == name && button.Object.ActiveInHierarchy).Rectangle);

    /// <summary>Clicks in the middle of a place.</summary>
    public void Click(Rectangle place)
    {
        InputFeed.Move(Pixel.Of(place));
        InputFeed.Press();
        host.Run(0.1);
        InputFeed.Release();
        host.Run(1.5);
    }

    /// <summary>Presses the key that leads back, and sees what comes of it.</summary>
    public void PressEscape(double wait = 1)
    {
        InputFeed.Key(Key.Escape, true);
        host.Frame();
        InputFeed.Key(Key.Escape, false);
        host.Run(wait);
    }
}
