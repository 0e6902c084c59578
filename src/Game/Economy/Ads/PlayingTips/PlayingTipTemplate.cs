using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Builds the animation of a tip on a game board: a hand drags the figures, and full regions turn golden and disappear in a wave.
/// </summary>
sealed class PlayingTipTemplate
{
    const float Cell = 88, Gap = 3, Board = Cell * PlayingTip.Cells, Bank = -Board / 2 - 150, SlotWidth = 270, RestScale = 0.55f;
    const float FirstMove = 1.2f, ReachSeconds = 0.35f, DragSeconds = 0.8f, GoldFor = 0.25f, Wave = 0.05f, Vanish = 0.3f, Pause = 0.5f;
    /// <summary>The length of the clip in seconds, which is longer than any tip needs.</summary>
    const float LongestTip = 20;

    static readonly Vector2 finger = new(8, -30);

    readonly SceneObject places = Layer("Places"), tiles = Layer("Tiles"), figures = Layer("Figures");
    readonly BoardConfig shape;
    readonly FieldData field;
    readonly List<IBoardRegionController> regions;
    /// <summary>The scene path of the tile on each cell. The clip needs it to animate the tile.</summary>
    readonly Dictionary<Coord, string> paths = [];
    readonly List<ClipKey> handX = [], handY = [], handAlpha = [new(0, 0)], handScale = [new(0, 1.2f)];
    readonly Clip clip = new("Tip", LongestTip);

    PlayingTipTemplate()
    {
        BoardModel board = new();
        board.Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        (shape, field) = (board.BoardConfig, new(board.Size));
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
            for (var x = 0; x < PlayingTip.Cells; x++)
            {
                var isLight = shape.Sockets[y, x] == BoardConfig.Light;
                cells.With(Place(Art(isLight ? Tiles.CellLight : Tiles.CellDark, "Cell"), GetPosition(new(x, y))));
            }
        foreach (var cell in tip.Tiles)
        {
            AddTile(tiles, cell, GetPosition(cell));
            paths[cell] = $"Tiles/{GetCellName(cell)}";
        }
        length = FirstMove;
        for (var i = 0; i < tip.Moves.Length; i++) length = AddMove(tip.Moves[i], i, tip.Moves.Length, length);

        var board = Card("Board").Size(Board + 36, Board + 36).Add(out ClipPlayer player).Add(out PlayingTipEffects stage).With(
            cells, places, tiles, figures,
            Hand().Add(out CanvasGroup _),
            Sparks(18).Get(out stage.sparks));
        clip.X("Hand", [.. handX]).Y("Hand", [.. handY]).Alpha("Hand", [.. handAlpha]).Scale("Hand", [.. handScale]);
        (player.Clips, player.PlayOnEnable) = ([clip], true);
        return board;
    }

    /// <returns>The time at which the next move may begin.</returns>
    float AddMove(PlayingTip.Move move, int index, int count, float at)
    {
        var covered = move.CoveredCells.ToList();
        var middle = covered.Aggregate(Vector2.Zero, static (sum, cell) => sum + GetPosition(cell)) / covered.Count;
        Vector2 home = new((index - (count - 1) / 2f) * SlotWidth, Bank);
        var (figure, hint) = (Box($"Figure{index}"), Box($"Hint{index}").Add(out CanvasGroup _));
        foreach (var cell in covered)
        {
            AddTile(figure, cell, GetPosition(cell) - middle);
            hint.With(Place(Art(Tiles.LandsHere, "Cell"), GetPosition(cell)));
            paths[cell] = $"Figures/{figure.Name}/{GetCellName(cell)}";
        }
        figures.With(figure);
        places.With(hint);
        (figure.Rectangle.AnchoredPosition, figure.Rectangle.LocalScale) = (home, new(RestScale));

        var (taken, landed) = (at + ReachSeconds, at + ReachSeconds + DragSeconds);
        MoveFigure($"Figures/{figure.Name}", home, middle, taken, landed);
        clip.Alpha($"Places/{hint.Name}", new(0, 0), new(taken + 0.2f, 0), new(taken + 0.4f, 1), new(landed, 1), new(landed + 0.05f, 0));
        MoveHand(home + finger, middle + finger, at, taken, landed);
        clip.Call<PlayingTipEffects>(landed, stage => stage.PlayDropSound(covered.Count));
        return Clear(covered[0], index, landed + 0.1f) + Pause;
    }

    void MoveFigure(string path, Vector2 home, Vector2 to, float taken, float landed) => clip
        .X(path, new(0, home.X), new(taken, home.X), new(landed, to.X, Ease.InOutQuad))
        .Y(path, new(0, home.Y), new(taken, home.Y), new(landed, to.Y, Ease.InOutQuad))
        .Scale(path, new(0, RestScale), new(taken - 0.1f, RestScale), new(taken + 0.15f, 1));

    void MoveHand(Vector2 from, Vector2 to, float at, float taken, float landed)
    {
        // The hand may jump to the next figure, because it is invisible between two moves.
        handX.AddRange([new(at - 0.01f, from.X), new(taken, from.X), new(landed, to.X, Ease.InOutQuad), new(landed + 0.3f, to.X)]);
        handY.AddRange([new(at - 0.01f, from.Y), new(taken, from.Y), new(landed, to.Y, Ease.InOutQuad), new(landed + 0.3f, to.Y)]);
        handAlpha.AddRange([new(at, 0), new(at + 0.2f, 1), new(landed + 0.1f, 1), new(landed + 0.3f, 0)]);
        handScale.AddRange([new(at, 1.2f), new(taken, 1), new(landed, 1), new(landed + 0.2f, 1.2f)]);
    }

    /// <summary>Turns full regions golden and removes them in a wave that starts at the figure. Returns the end time.</summary>
    float Clear(Coord from, int moveIndex, float at)
    {
        List<Coord> full = [];
        foreach (var region in regions) region.RefreshMatches(full, null);
        if (full.Count == 0) return at;
        var cleared = full.Distinct().ToList();   // regions may overlap
        var (centre, end) = (cleared.Aggregate(Vector2.Zero, static (sum, cell) => sum + GetPosition(cell)) / cleared.Count, at);
        clip.Call<PlayingTipEffects>(at + GoldFor, stage => stage.PlayClearEffects(centre, moveIndex));
        foreach (var cell in cleared)
        {
            var goes = at + GoldFor + Wave * (Math.Abs(cell.X - from.X) + Math.Abs(cell.Y - from.Y));
            clip.Show(paths[cell], (at, Tiles.Gold));
            clip.Scale(paths[cell], new(0, 1), new(at, 1), new(at + GoldFor / 2, 1.08f), new(goes, 1), new(goes + Vanish, 0, Ease.InQuad));
            end = Math.Max(end, goes + Vanish);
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
