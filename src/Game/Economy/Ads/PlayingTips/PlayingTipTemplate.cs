/*
 * Computes the whole animation in advance, as keys of a single clip. BuildBoard places the tip's
 * tiles and then adds the moves in order, each starting at the time the previous one returned.
 * Every tile exists twice: as a scene object that the clip animates, and as data in the field,
 * where the region rules look for full regions. The field therefore always holds the state after
 * the moves added so far. The time after the last move becomes the length of the countdown.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Builds the house ad for a tip. On an example board, a hand drags the figures, and full regions turn golden and
/// disappear in a wave.
/// </summary>
sealed class PlayingTipTemplate
{
    const float CellSize = 88;
    const float Gap = 3;
    const float BoardSize = CellSize * PlayingTip.Cells;

    /// <summary>The vertical position of the figures until they are dragged to the board.</summary>
    const float BankY = -BoardSize / 2 - 150;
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

    /// <summary>The position of the hand that holds a figure, relative to the figure's centre.</summary>
    static readonly Vector2 grip = new(8, -30);

    readonly SceneObject places = Layer("Places");
    readonly SceneObject tiles = Layer("Tiles");
    readonly SceneObject figures = Layer("Figures");
    readonly BoardConfig shape;
    readonly FieldData field;
    readonly List<IBoardRegionController> regions;

    /// <summary>The scene path of the tile on each cell. The clip needs it to animate the tile.</summary>
    readonly Dictionary<Coord, string> paths = [];

    /// <summary>
    /// There is one hand for all moves, so its keys are collected here and handed to the clip once,
    /// after the last move.
    /// </summary>
    readonly List<ClipKey> handX = [];
    readonly List<ClipKey> handY = [];
    readonly List<ClipKey> handAlpha = [new(0, 0)];
    readonly List<ClipKey> handScale = [new(0, 1.2f)];
    readonly Clip clip = new("Tip", ClipSeconds);

    /// <summary>
    /// The board model only supplies the layout and the size. Tiles are tracked in a separate
    /// field, which the regions are created with.
    /// </summary>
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
        var title = Title("").Term($"Adverts/{tip.Name}/Title").Fitted().Size(760, 80).Pin(Align.Top, 0, 0);
        var message = Paragraph("", Normal).Term($"Adverts/{tip.Name}/Message").Size(900, 110).Pin(Align.Top, 0, 96);
        var board = new PlayingTipTemplate().BuildBoard(tip, out var length).Pin(Align.Top, 0, 236);
        var content = Box("Tip").Size(984, 1260).Pin(Align.Center, 0, 50).With(title, message, board);

        var root = AdvertTemplates.Countdown(Page(tip.Name), length, out _).With(content);
        // The content was added last, so it is moved before the countdown's own children.
        content.MoveFirst();
        return root;
    }

    /// <param name="length">Returns the duration of the animation in seconds.</param>
    SceneObject BuildBoard(PlayingTip tip, out float length)
    {
        var cells = BuildCells();
        foreach (var cell in tip.Tiles)
        {
            AddTile(tiles, cell, GetPosition(cell));
            paths[cell] = $"Tiles/{GetCellName(cell)}";
        }

        length = FirstMoveTime;
        // A move that starts at 1.2 s and clears nothing takes the figure at 1.55 s, lands at 2.35
        // s and lets the next one start at 2.95 s.
        for (var i = 0; i < tip.Moves.Length; i++) length = AddMove(tip.Moves[i], i, tip.Moves.Length, length);
        clip.X("Hand", [.. handX]).Y("Hand", [.. handY]).Alpha("Hand", [.. handAlpha]).Scale("Hand", [.. handScale]);

        var board = Card("Board").Size(BoardSize + 36, BoardSize + 36)
            .Add(out ClipPlayer player).Add(out PlayingTipEffects effects);
        player.PlayOnEnable = clip;
        var hand = Hand().Add(out CanvasGroup _);
        var sparks = Sparks(18).Get(out effects.sparks);
        // The clip's paths are relative to the board, which has the player, so the layers must be
        // its direct children and keep their names.
        return board.With(cells, places, tiles, figures, hand, sparks);
    }

    SceneObject BuildCells()
    {
        var cells = Layer("Cells");
        for (var y = 0; y < PlayingTip.Cells; y++)
        {
            for (var x = 0; x < PlayingTip.Cells; x++)
            {
                var isLight = shape.Sockets[y, x] == BoardConfig.Light;
                var cell = Art(isLight ? Tiles.CellLight : Tiles.CellDark, "Cell");
                cells.With(Place(cell, GetPosition(new(x, y))));
            }
        }
        return cells;
    }

    /// <summary>Adds a figure, the hint that shows where it goes, and the animation of the move.</summary>
    /// <returns>The time at which the next move may begin.</returns>
    float AddMove(PlayingTip.Move move, int index, int count, float startTime)
    {
        var covered = move.CoveredCells.ToList();
        var target = GetCentre(covered);
        // Centres the row of figures: three start at x = -270, 0 and 270, two at -135 and 135.
        Vector2 home = new((index - (count - 1) / 2f) * SlotWidth, BankY);

        var figure = Box($"Figure{index}");
        var hint = Box($"Hint{index}").Add(out CanvasGroup _);
        foreach (var cell in covered)
        {
            // Tiles are placed relative to the figure's centre, so they cover their cells exactly
            // when the figure reaches the target. AddTile also fills the cells in the field, which
            // Clear depends on.
            AddTile(figure, cell, GetPosition(cell) - target);
            hint.With(Place(Art(Tiles.CellHighlight, "Cell"), GetPosition(cell)));
            // A cell that was cleared by an earlier move may be filled again. Its path then leads
            // to the new tile.
            paths[cell] = $"Figures/{figure.Name}/{GetCellName(cell)}";
        }
        figures.With(figure);
        places.With(hint);
        figure.Rectangle.AnchoredPosition = home;
        figure.Rectangle.LocalScale = new(RestScale);

        var takeTime = startTime + ReachSeconds;
        var landTime = takeTime + DragSeconds;
        MoveFigure($"Figures/{figure.Name}", home, target, takeTime, landTime);
        ShowHint($"Places/{hint.Name}", takeTime, landTime);
        MoveHand(home + grip, target + grip, startTime, takeTime, landTime);
        clip.Call<PlayingTipEffects>(landTime, effects => effects.PlayDropSound(covered.Count));

        var clearedTime = Clear(covered[0], index, landTime + 0.1f);
        return clearedTime + PauseSeconds;
    }

    void MoveFigure(string path, Vector2 home, Vector2 to, float takeTime, float landTime) => clip
        .X(path, new(0, home.X), new(takeTime, home.X), new(landTime, to.X, Ease.InOutQuad))
        .Y(path, new(0, home.Y), new(takeTime, home.Y), new(landTime, to.Y, Ease.InOutQuad))
        .Scale(path, new(0, RestScale), new(takeTime - 0.1f, RestScale), new(takeTime + 0.15f, 1));

    /// <summary>
    /// The key at 0 hides the hints of later moves until their turn.
    /// </summary>
    void ShowHint(string path, float takeTime, float landTime) => clip.Alpha(
        path,
        new(0, 0),
        new(takeTime + 0.2f, 0),
        new(takeTime + 0.4f, 1),
        new(landTime, 1),
        new(landTime + 0.05f, 0));

    void MoveHand(Vector2 from, Vector2 to, float startTime, float takeTime, float landTime)
    {
        // The hand is invisible while it moves on to the next figure.
        var arriveTime = startTime - 0.01f;
        // The next move starts at least 0.6 s after landing, so its first key, 0.01 s earlier,
        // still follows this one. A much shorter PauseSeconds would put the keys out of order.
        var leaveTime = landTime + 0.3f;
        AddDrag(handX, from.X, to.X);
        AddDrag(handY, from.Y, to.Y);
        handAlpha.AddRange([new(startTime, 0), new(startTime + 0.2f, 1), new(landTime + 0.1f, 1), new(leaveTime, 0)]);
        handScale.AddRange([new(startTime, 1.2f), new(takeTime, 1), new(landTime, 1), new(landTime + 0.2f, 1.2f)]);

        void AddDrag(List<ClipKey> keys, float start, float end) => keys.AddRange(
            [new(arriveTime, start), new(takeTime, start), new(landTime, end, Ease.InOutQuad), new(leaveTime, end)]);
    }

    /// <summary>
    /// Turns full regions golden and removes them in a wave that starts at the figure. Returns the end time.
    /// </summary>
    float Clear(Coord from, int moveIndex, float startTime)
    {
        List<Coord> full = [];
        foreach (var region in regions) region.RefreshMatches(full, null);
        // Without full regions there is no centre to compute, and the next move only waits for the
        // pause.
        if (full.Count == 0) return startTime;

        var cleared = full.Distinct().ToList();   // regions may overlap
        var centre = GetCentre(cleared);
        clip.Call<PlayingTipEffects>(startTime + GoldSeconds, effects => effects.PlayClearEffects(centre, moveIndex));

        var lastEnd = startTime;
        foreach (var cell in cleared)
        {
            // Counts steps along rows and columns: from (2, 3) to (4, 4) it is 3, so that tile
            // starts to vanish 0.15 s after one at distance 0.
            var distance = Math.Abs(cell.X - from.X) + Math.Abs(cell.Y - from.Y);
            var vanishTime = startTime + GoldSeconds + WaveDelay * distance;
            var end = vanishTime + VanishSeconds;
            clip.Show(paths[cell], (startTime, Tiles.Gold));
            clip.Scale(
                paths[cell],
                new(0, 1),
                new(startTime, 1),
                new(startTime + GoldSeconds / 2, 1.08f),
                new(vanishTime, 1),
                new(end, 0, Ease.InQuad));
            lastEnd = Math.Max(lastEnd, end);
            // Otherwise later moves would find the same region full again and animate tiles that
            // are already gone.
            field.GetSocketData(cell).TileData = null;
        }
        return lastEnd;
    }

    /// <summary>
    /// The object's name must match the last part of the path that the caller stores.
    /// </summary>
    void AddTile(SceneObject parent, Coord cell, Vector2 position)
    {
        parent.With(Place(Art(Tiles.Plain, GetCellName(cell)), position));
        field.GetSocketData(cell).TileData = new SimpleTileData();
    }

    static string GetCellName(Coord cell) => $"{cell.X}-{cell.Y}";

    /// <summary>
    /// Measures from the middle of the board, with y pointing up: column 0 is at -352, column 4 at
    /// 0 and column 8 at 352.
    /// </summary>
    static Vector2 GetPosition(Coord cell)
    {
        const float middle = (PlayingTip.Cells - 1) / 2f;
        return new Vector2(cell.X - middle, cell.Y - middle) * CellSize;
    }

    /// <summary>
    /// Averages the cells, so the centre of an uneven figure lies nearer to its fuller side. The
    /// list must not be empty.
    /// </summary>
    static Vector2 GetCentre(List<Coord> cells) =>
        cells.Aggregate(Vector2.Zero, static (sum, cell) => sum + GetPosition(cell)) / cells.Count;

    /// <summary>
    /// All layers have the board's size, so a cell has the same position in each.
    /// </summary>
    static SceneObject Layer(string name) => Box(name).Size(BoardSize, BoardSize);

    static SceneObject Place(SceneObject tile, Vector2 position)
    {
        // The gap is left on both sides, which makes a tile 82 wide and puts 6 between neighbours.
        const float size = CellSize - 2 * Gap;
        tile.Rectangle.AnchoredPosition = position;
        return tile.Size(size, size);
    }
}
