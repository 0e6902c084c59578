using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Builds the house ad for a tip. On an example board, a hand drags the figures, and full regions turn golden and
/// disappear in a wave.
/// </summary>
sealed class PlayingTipTemplate
{
    const float Cell = 88;
    const float Gap = 3;
    const float Board = Cell * PlayingTip.Cells;
    const float Bank = -Board / 2 - 150;
    const float SlotWidth = 270;
    const float RestScale = 0.55f;
    const float FirstMoveTime = 1.2f;
    const float ReachSeconds = 0.35f;
    const float DragSeconds = 0.8f;
    const float PauseSeconds = 0.5f;
    const float GoldSeconds = 0.25f;
    const float WaveDelay = 0.05f;
    const float VanishSeconds = 0.3f;
    /// <summary>The length of the clip, which is longer than any tip needs.</summary>
    const float ClipSeconds = 20;

    static readonly Vector2 finger = new(8, -30);

    readonly SceneObject places = Layer("Places");
    readonly SceneObject tiles = Layer("Tiles");
    readonly SceneObject figures = Layer("Figures");
    readonly BoardConfig shape;
    readonly FieldData field;
    readonly List<IBoardRegionController> regions;
    /// <summary>The scene path of the tile on each cell. The clip needs it to animate the tile.</summary>
    readonly Dictionary<Coord, string> paths = [];
    readonly List<ClipKey> handX = [];
    readonly List<ClipKey> handY = [];
    readonly List<ClipKey> handAlpha = [new(0, 0)];
    readonly List<ClipKey> handScale = [new(0, 1.2f)];
    readonly Clip clip = new("Tip", ClipSeconds);

    PlayingTipTemplate()
    {
        BoardModel board = new();
        board.Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        shape = board.BoardConfig;
        field = new(board.Size);
        IRegionCreator rules = new RegionCreator();
        regions = rules.CreateAll(shape, field);
    }

    public static SceneObject Build(PlayingTip tip)
    {
        var board = new PlayingTipTemplate().BuildBoard(tip, out var length);
        var root = AdvertTemplates.Countdown(Page(tip.Name), length, out _);
        var content = Box("Tip").Size(984, 1260).Pin(Align.Center, 0, 50).With(
            Title("").Term($"Adverts/{tip.Name}/Title").Fitted().Size(760, 80).Pin(Align.Top, 0, 0),
            Paragraph("").Term($"Adverts/{tip.Name}/Message").Size(900, 110).Pin(Align.Top, 0, 96),
            board.Pin(Align.Top, 0, 236));
        root.With(content);
        content.MoveFirst();
        return root;
    }

    /// <param name="length">Returns the duration of the animation in seconds.</param>
    SceneObject BuildBoard(PlayingTip tip, out float length)
    {
        var cells = Layer("Cells");
        for (var y = 0; y < PlayingTip.Cells; y++)
        {
            for (var x = 0; x < PlayingTip.Cells; x++)
            {
                var isLight = shape.Sockets[y, x] == BoardConfig.Light;
                cells.With(Place(Art(isLight ? Tiles.CellLight : Tiles.CellDark, "Cell"), GetPosition(new(x, y))));
            }
        }
        foreach (var cell in tip.Tiles)
        {
            AddTile(tiles, cell, GetPosition(cell));
            paths[cell] = $"Tiles/{GetCellName(cell)}";
        }
        length = FirstMoveTime;
        for (var i = 0; i < tip.Moves.Length; i++) length = AddMove(tip.Moves[i], i, tip.Moves.Length, length);

        var board = Card("Board").Size(Board + 36, Board + 36).Add(out ClipPlayer player).Add(out PlayingTipEffects stage).With(
            cells, places, tiles, figures,
            Hand().Add(out CanvasGroup _),
            Sparks(18).Get(out stage.sparks));
        clip.X("Hand", [.. handX]).Y("Hand", [.. handY]).Alpha("Hand", [.. handAlpha]).Scale("Hand", [.. handScale]);
        player.Clips = [clip];
        player.PlayOnEnable = true;
        return board;
    }

    /// <returns>The time at which the next move may begin.</returns>
    float AddMove(PlayingTip.Move move, int index, int count, float at)
    {
        var covered = move.CoveredCells.ToList();
        var middle = covered.Aggregate(Vector2.Zero, static (sum, cell) => sum + GetPosition(cell)) / covered.Count;
        Vector2 home = new((index - (count - 1) / 2f) * SlotWidth, Bank);
        var figure = Box($"Figure{index}");
        var hint = Box($"Hint{index}").Add(out CanvasGroup _);
        foreach (var cell in covered)
        {
            AddTile(figure, cell, GetPosition(cell) - middle);
            hint.With(Place(Art(Tiles.CellHighlight, "Cell"), GetPosition(cell)));
            paths[cell] = $"Figures/{figure.Name}/{GetCellName(cell)}";
        }
        figures.With(figure);
        places.With(hint);
        figure.Rectangle.AnchoredPosition = home;
        figure.Rectangle.LocalScale = new(RestScale);

        var takeTime = at + ReachSeconds;
        var landTime = at + ReachSeconds + DragSeconds;
        MoveFigure($"Figures/{figure.Name}", home, middle, takeTime, landTime);
        clip.Alpha(
            $"Places/{hint.Name}", new(0, 0), new(takeTime + 0.2f, 0), new(takeTime + 0.4f, 1), new(landTime, 1), new(landTime + 0.05f, 0));
        MoveHand(home + finger, middle + finger, at, takeTime, landTime);
        clip.Call<PlayingTipEffects>(landTime, stage => stage.PlayDropSound(covered.Count));
        return Clear(covered[0], index, landTime + 0.1f) + PauseSeconds;
    }

    void MoveFigure(string path, Vector2 home, Vector2 to, float takeTime, float landTime) => clip
        .X(path, new(0, home.X), new(takeTime, home.X), new(landTime, to.X, Ease.InOutQuad))
        .Y(path, new(0, home.Y), new(takeTime, home.Y), new(landTime, to.Y, Ease.InOutQuad))
        .Scale(path, new(0, RestScale), new(takeTime - 0.1f, RestScale), new(takeTime + 0.15f, 1));

    void MoveHand(Vector2 from, Vector2 to, float at, float takeTime, float landTime)
    {
        // The hand is invisible while it moves on to the next figure.
        handX.AddRange([new(at - 0.01f, from.X), new(takeTime, from.X), new(landTime, to.X, Ease.InOutQuad), new(landTime + 0.3f, to.X)]);
        handY.AddRange([new(at - 0.01f, from.Y), new(takeTime, from.Y), new(landTime, to.Y, Ease.InOutQuad), new(landTime + 0.3f, to.Y)]);
        handAlpha.AddRange([new(at, 0), new(at + 0.2f, 1), new(landTime + 0.1f, 1), new(landTime + 0.3f, 0)]);
        handScale.AddRange([new(at, 1.2f), new(takeTime, 1), new(landTime, 1), new(landTime + 0.2f, 1.2f)]);
    }

    /// <summary>
    /// Turns full regions golden and removes them in a wave that starts at the figure. Returns the end time.
    /// </summary>
    float Clear(Coord from, int moveIndex, float at)
    {
        List<Coord> full = [];
        foreach (var region in regions) region.RefreshMatches(full, null);
        if (full.Count == 0) return at;
        var cleared = full.Distinct().ToList();   // regions may overlap
        var centre = cleared.Aggregate(Vector2.Zero, static (sum, cell) => sum + GetPosition(cell)) / cleared.Count;
        var end = at;
        clip.Call<PlayingTipEffects>(at + GoldSeconds, stage => stage.PlayClearEffects(centre, moveIndex));
        foreach (var cell in cleared)
        {
            var vanishTime = at + GoldSeconds + WaveDelay * (Math.Abs(cell.X - from.X) + Math.Abs(cell.Y - from.Y));
            clip.Show(paths[cell], (at, Tiles.Gold));
            clip.Scale(
                paths[cell], new(0, 1), new(at, 1), new(at + GoldSeconds / 2, 1.08f), new(vanishTime, 1),
                new(vanishTime + VanishSeconds, 0, Ease.InQuad));
            end = Math.Max(end, vanishTime + VanishSeconds);
            field.GetSocketData(cell).TileData = null;
        }
        return end;
    }

    void AddTile(SceneObject parent, Coord cell, Vector2 at)
    {
        parent.With(Place(Art(Tiles.Plain, GetCellName(cell)), at));
        field.GetSocketData(cell).TileData = new SimpleTileData();
    }

    static string GetCellName(Coord cell) => $"{cell.X}-{cell.Y}";

    static Vector2 GetPosition(Coord cell)
    {
        const float middle = (PlayingTip.Cells - 1) / 2f;
        return new Vector2(cell.X - middle, cell.Y - middle) * Cell;
    }

    static SceneObject Layer(string name) => Box(name).Size(Board, Board);

    static SceneObject Place(SceneObject tile, Vector2 at)
    {
        tile.Rectangle.AnchoredPosition = at;
        return tile.Size(Cell - 2 * Gap, Cell - 2 * Gap);
    }
}
