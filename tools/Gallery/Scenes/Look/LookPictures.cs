/*
 * Composes still pictures of a running game, the lobby and a sheet of single parts, with fixed
 * texts and numbers instead of real game state. Picture gives each of them a sheet of 1080 by 1920
 * units, on which the children are pinned at fixed places, and FitHeight scales that sheet down in
 * low windows. Boards and figures are written as rows of letters that Cells turns into tiles. The
 * remaining helpers build pieces such as the path of the journey or the tiles with things on them.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Whole screens as pictures: what the game, the lobby and the parts look like together.</summary>
static class LookPictures
{
    /// <summary>
    /// Pitch is the step from one board cell to the next, so the gap is 104 - 98 = 6. Nine cells
    /// take 9 * 104 - 104 + 98 = 930 units and leave 27 on either side of the card of 984. Tile is
    /// the edge of a tile on the parts sheet, and Held scales by it.
    /// </summary>
    const float Cell = 98, Pitch = 104, Tile = 132;

    [Demo("look/game")]
    static SceneObject Game() => Picture("Game",
        RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60),
        Pill(Tiles.Coin, "1 250").Pin(Align.TopRight, Edge, 72),
        Note("Best 18 420", Normal).Pin(Align.Top, 0, 164),
        Title("7 365", Huge).Pin(Align.Top, 0, 180),
        Card("Board").Size(984, 984).Pin(Align.Top, 0, 372).With(Board(
            "GGldddGGG",
            "GlldddlGG",
            "lllGGdllG",
            "ddGGGGddd",
            "dddGGlddd",
            "dddlllddd",
            "GGlddYYYY",
            "GGGddYllY",
            "GGGGddlll")),
        Figure("G", "G", "GG").Pin(Align.Top, -330, 1450),
        Figure("GGG").Pin(Align.Top, 0, 1510),
        Figure("GG", "GG").Pin(Align.Top, 330, 1480),
        Row(PowerUp(Art(Tiles.Gold)), PowerUp(Art(Icons.ArrowRight).Tinted(Coral)), PowerUp(Art(Icons.ArrowUp).Tinted(Coral)))
            .AsRow(spacing: 84).Pin(Align.Bottom, 0, 60));

    /// <summary>
    /// The four stops have to sit on the path that Way draws, so their positions are repeated in
    /// the list of points there. Change both together.
    /// </summary>
    [Demo("look/lobby")]
    static SceneObject Lobby()
    {
        var lobby = Picture("Lobby",
            RoundButton(Icons.Menu).Pin(Align.TopLeft, Edge, 60),
            Pill(Tiles.Coin, "1 250").Pin(Align.TopRight, Edge, 72),
            Title("Zorvane", Huge).Pin(Align.Top, 0, 184),
            Meadow("Journey").Size(984, 560).Pin(Align.Top, 0, 420).With(
                Title("Spring Journey").Pin(Align.TopLeft, 60, 40),
                Text("2 days left · 12 of 30").Pin(Align.TopLeft, 60, 120),
                Way(),
                Stop("11", Glaze.Leaf, -310, -160), Stop("12", Glaze.Leaf, -80, -58),
                Stop("13", Glaze.Quiet, 140, -34), Stop("14", Glaze.Quiet, 320, 114)),
            MainButton("Play 13", size: Large).Size(440, 142).Pin(Align.Top, 0, 1048),
            Card("Classic").Size(480, 330).Pin(Align.TopLeft, Edge, 1260).With(
                Title("Classic", Medium).Pin(Align.TopLeft, 40, 30),
                Note("Best 18 420").Pin(Align.TopLeft, 40, 94),
                Figure("GG", " GY").Pin(Align.BottomLeft, 54, 40)),
            Card("Daily").Size(480, 330).Pin(Align.TopRight, Edge, 1260).With(
                Title("Daily", Medium).Pin(Align.TopLeft, 40, 30),
                Note("22 December").Pin(Align.TopLeft, 40, 94),
                Days(11).Pin(Align.Bottom, 0, 18)),
            TabBar(
                Tab(Icons.Home, "Home").Get(out TabFace? home), Tab(Icons.Classic, "Classic"),
                Tab(Icons.Daily, "Daily"), Tab(Icons.Plants, "Plants")));
        home.IsChosen = true;
        return lobby;
    }

    /// <summary>
    /// The out variables are assigned while the children are built, and Also then sets the states
    /// that the builders don't take. This keeps the whole sheet one expression.
    /// </summary>
    [Demo("look/parts")]
    static SceneObject Parts() => Picture("Parts",
        Title("Parts").Pin(Align.Top, 0, 70),
        Box("Tiles").Size(984, 560).Pin(Align.Top, 0, 180).With(
            Shown("plain", 0, 0, Art(Tiles.Plain)),
            Shown("gem", 1, 0, Art(Tiles.GemBed).With(Art(Tiles.Gem(11)).Size(94, 94))),
            Shown("apple bush", 2, 0, Bush()),
            Shown("letter box", 3, 0, Art(Tiles.LetterBox).With(Art(Tiles.Letter).Size(84, 84))),
            Shown("toy block", 4, 0, Toys()),
            Shown("blocker", 5, 0, Art(Tiles.Blocker)),
            Shown("ice over", 0, 1, Art(Tiles.GemBed).With(Art(Tiles.Gem(7)).Size(94, 94)).With(Art(Tiles.Ice).Fill())),
            Shown("bubble", 1, 1, Art(Tiles.GemBed).With(Art(Tiles.Gem(4)).Size(94, 94)).With(Art(Tiles.Bubble).Fill())),
            Shown("greyed", 4, 1, Art(Tiles.Greyed)),
            Shown("lands here", 5, 1, Art(Tiles.LandsHere)),
            Art(Tiles.Big).Size(290, 290).Pin(Align.Top, 0, 220).With(
                Box("Places").AsGrid(2, 96, 96, spacing: 6).Pin(Align.Center, 0, 12).With(
                    Art(Tiles.Blossom), Art(Tiles.Blossom), Art(Tiles.Blossom), Art(Tiles.BlossomGone))),
            Note("big tile, 2 by 2").Pin(Align.Top, 0, 520)),
        Box("Behind").Size(1080, 620).Pin(Align.Top, 0, 800).Add(out Image shade).With(
            Card("Panel").Size(860, 510).AsColumn(spacing: 30, around: 48).With(
                CloseButton(),
                Title("Keep playing?"),
                Paragraph("Clear the middle of the board\nand go on from here.").Width(700),
                Row(QuietButton("Not now").Width(340), MainButton("100", Tiles.Coin).Width(380)))),
        Progress("12 / 18").Pin(Align.TopLeft, 70, 1480).Get(out Slider bar),
        Switch().Pin(Align.Top, 100, 1472).Get(out Toggle on),
        Switch().Pin(Align.Top, 260, 1472),
        Badge("+50").Pin(Align.TopRight, 72, 1475),
        Row(MainButton("Rest").Width(290), MainButton("Greyed").Width(290).Get(out Button greyed), QuietButton("Quiet").Width(290))
            .Pin(Align.Top, 0, 1620))
        .Also((shade, bar, on, greyed), static p =>
        {
            p.shade.Color = Shade;
            // The f makes this a division of floats, about 0.67 as the label says. With whole
            // numbers it would be 0 and the bar empty.
            p.bar.Value = 12 / 18f;
            p.on.IsOn = true;
            p.greyed.Interactable = false;
        });

    /// <summary>A page whose things lie on a sheet of 1080 by 1920 units, which shrinks where the window is lower.</summary>
    static SceneObject Picture(string name, params ReadOnlySpan<SceneObject> children) =>
        Page(name).With(Box("Sheet").Size(1080, 1920).Pin(Align.Top).Add(out FitHeight _).With(children));

    sealed class FitHeight : Component
    {
        /// <summary>
        /// Runs each frame, so the sheet follows a window that changes its size. A parent 1440 high
        /// gives 1440 / 1920 = 0.75; one of 1920 or more gives 1, so the sheet never grows. The
        /// scale doesn't feed back into the result, because Size is the unscaled size.
        /// </summary>
        protected override void OnLateFrame() => Rectangle.LocalScale = new(Math.Min(1, Rectangle.Parent!.Size.Y / Rectangle.Size.Y));
    }

    /// <summary>
    /// Runs a change on parts that were caught with out variables, then returns the object itself.
    /// The parts come as an argument so that the lambda can be static and capture nothing.
    /// </summary>
    static SceneObject Also<T>(this SceneObject o, T parts, Action<T> change)
    {
        change(parts);
        return o;
    }

    /// <summary>
    /// x and y count columns and rows from 0. Column 0 starts at 31 and column 5 at 5 * 158 + 31 =
    /// 821, ending at 953, so the six columns leave 31 units on both sides of a box of 984.
    /// </summary>
    static SceneObject Shown(string name, int x, int y, SceneObject tile) =>
        Box(name).Size(Tile, 190).Pin(Align.TopLeft, x * 158 + 31, y * 220).With(
            tile.Size(Tile, Tile).Pin(Align.Top), Note(name).Pin(Align.Top, 0, 140));

    static SceneObject Bush() =>
        Art(Tiles.AppleBush).With([.. Tiles.ApplePlaces.Select(static place => Held(Tiles.Apple, place, Tiles.AppleSize))]);

    /// <summary>
    /// The places with index 0 and 3 hold blue toys, the others purple ones.
    /// </summary>
    static SceneObject Toys() =>
        Art(Tiles.ToyBlock).With(
            [.. Tiles.ToyPlaces.Select(static (place, i) => Held(i is 0 or 3 ? Tiles.ToyBlue : Tiles.ToyPurple, place, Tiles.ToySize))]);

    /// <summary>
    /// Place and size are fractions of a tile, measured from its centre: a size of 0.5 gives 66
    /// units, and a place of 0.25 moves the thing by 33.
    /// </summary>
    static SceneObject Held(Sprite sprite, Vector2 place, float size) =>
        Art(sprite).Size(Tile * size, Tile * size).Pin(Align.Center, Tile * place.X, Tile * place.Y);

    static SceneObject PowerUp(SceneObject sign) => Raised(Glaze.Quiet, sign.Name, corner: 40).Size(156, 142).With(
        sign.Size(68, 68), Badge("3").Apart().Pin(Align.TopRight, -18, -12));

    static SceneObject Stop(string number, Glaze glaze, float x, float y) =>
        Raised(glaze, number).Size(104, 114).Pin(Align.Center, x, y).With(Title(number, Medium).Tinted(glaze == Glaze.Leaf ? Bright : Ink));

    static SceneObject Way()
    {
        var way = Box("Way").Add(out GradientLine line);
        line.Width = 22;
        // Both ends have the same colour and full opacity, so the line is plain from end to end.
        line.Gradient = new(GradientMode.Blend, [(0, Paper), (1, Paper)], [(0, 1), (1, 1)]);
        // 83 points, 12 units apart, run from -492 to 12 * 82 - 492 = 492, which is the full width
        // of the meadow of 984.
        line.SetPoints([.. Enumerable.Range(0, 83).Select(static i => new Vector3(12 * i - 492, Height(12 * i - 492), 0))]);
        return way;

        // Through the stops and out at both sides.
        static float Height(float x)
        {
            // Sorted by x, as the search below requires. The inner four are the stops of the
            // lobby; the outer two lie just beyond the meadow's edges, so that the path runs out
            // of it.
            ReadOnlySpan<Vector2> stops = [new(-500, -230), new(-310, -160), new(-80, -58), new(140, -34), new(320, 114), new(500, 170)];
            // Finds the stretch that contains x. There is no check for the end of the list, so x
            // must not be greater than 500.
            var i = 0;
            while (x > stops[i + 1].X) i++;
            var t = (x - stops[i].X) / (stops[i + 1].X - stops[i].X);
            // Mixes 60 % of a smooth step with 40 % of a straight line, so the path bends gently
            // at the stops without going flat there. A quarter of the way along a stretch, t =
            // 0.25 gives 0.156 * 0.6 + 0.25 * 0.4 = 0.19 of the height between its ends.
            return float.Lerp(stops[i].Y, stops[i + 1].Y, t * t * (3 - 2 * t) * 0.6f + t * 0.4f);
        }
    }

    /// <summary>
    /// Three rows of six days, of which the first ones, as many as were won, are gold.
    /// </summary>
    static SceneObject Days(int won) => Box("Days").AsGrid(6, 46, 46, spacing: 14).With(
        [.. Enumerable.Range(0, 18).Select(day => Art(day < won ? Tiles.Gold : Tiles.CellDark))]);

    /// <summary>Rows from top to bottom: G green, Y gold, l a light cell, d a dark one.</summary>
    static SceneObject Board(params string[] rows) => Cells(rows, Cell, Pitch);

    static SceneObject Figure(params string[] rows) => Cells(rows, 58, 62);

    /// <summary>
    /// The box is as wide as the longest row, without a gap after the last cell: the figure "GG", "
    /// GY" is 3 * 62 - 62 + 58 = 182 wide and 120 high. Rows may differ in length, but there must
    /// be at least one, since Max throws on an empty array.
    /// </summary>
    static SceneObject Cells(string[] rows, float cell, float pitch)
    {
        var cells = Box("Cells").Size(rows.Max(static r => r.Length) * pitch - pitch + cell, rows.Length * pitch - pitch + cell);
        // A blank adds no tile but keeps its column, so the cells after it stay in place. A letter
        // without a case of its own becomes a dark cell.
        for (var y = 0; y < rows.Length; y++)
            for (var x = 0; x < rows[y].Length; x++)
                if (rows[y][x] is not ' ' and var kind)
                    cells.With(Art(kind switch { 'G' => Tiles.Plain, 'Y' => Tiles.Gold, 'l' => Tiles.CellLight, _ => Tiles.CellDark })
                        .Size(cell, cell).Pin(Align.TopLeft, x * pitch, y * pitch));
        return cells;
    }
}
