/*
 * Draws the boards of a whole set of levels as small pictures in a grid. All makes a demo for each
 * set, and Build creates the sheet and gives its component the function that supplies the levels.
 * On the first frame the component calls that function, and AddLevel reads each level's config,
 * draws an empty board and puts the starting tiles on it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>
/// All boards of a journey, of a month or of the bonus levels on one sheet with their names, so that designers can spot
/// dull and repeated ones.
/// </summary>
sealed class BoardSheet : Component
{
    const int Columns = 8;
    const int Side = 9;
    const float Board = 112;
    /// <summary>
    /// About 12.44, so a tile of 100 units is scaled by about 0.124.
    /// </summary>
    const float Cell = Board / Side;
    const float TileSide = 100;
    const float NameSize = 12;

    static readonly string[] emptyBoard = [.. Enumerable.Repeat(new string('.', Side), Side)];

    /// <summary>
    /// Build sets this right after adding the component, and OnFirstFrame calls it. As a function,
    /// it delays loading the levels until their sheet is shown.
    /// </summary>
    Func<JArray> levels = null!;

    public static IEnumerable<Demo> All =>
    [
        Create("invitation", static () => LevelBank.IntroductoryJourney),
        Create("bonus", static () => LevelBank.Bonus),
        .. from number in Enumerable.Range(1, LevelBank.JourneyCount)
           select Create($"journey-{number:00}", () => LevelBank.Journey(number)),
        .. from month in Enumerable.Range(1, 12)
           select Create($"month-{month:00}", () => LevelBank.Month(new(2028, month, 1))),
    ];

    static Demo Create(string name, Func<JArray> levels) =>
        new($"boards/{name}", "wait 0.5; picture", _ => Stage.Show(() => Build(levels)));

    static SceneObject Build(Func<JArray> levels)
    {
        var sheet = Box("Boards").Fill(30)
            .AsGrid(Columns, Board, Board + 2 * NameSize, spacing: 16)
            .Add(out BoardSheet boards);
        boards.levels = levels;
        return sheet;
    }

    protected override void OnFirstFrame()
    {
        TilesConfig.Initialize();
        var creator = Object.Add<TileCreator>();
        foreach (var level in levels()) AddLevel(level, creator);
    }

    void AddLevel(JToken level, TileCreator creator)
    {
        var name = Text((string)level["name"]!, NameSize).Pin(Align.Bottom);
        var board = BoardPicture.Build(Board).Get(out BoardPicture ground).Pin(Align.Top);
        Object.With(Box("Level").With(name, board));
        ground.Show(emptyBoard);

        var rules = JsonConvert.DeserializeObject<NewGameLogicProvider>(level["config"]!.ToString())!;
        // Sockets are stored row by row from the top: index 20 is column 2, row 2.
        foreach (var (index, tiles) in rules.BoardStart.Layout.TilesInSockets.Index())
        {
            // Lower layers are added first, so that higher ones, such as ice, are drawn over them.
            foreach (var model in tiles.Values.OrderBy(static tile => tile.Layer))
            {
                Put(creator.CreateTile(model), board, column: index % Side, row: index / Side);
            }
        }
    }

    /// <summary>
    /// Puts a tile on the board at its standard size, then scales it down, because its parts are laid out for that
    /// size.
    /// </summary>
    static void Put(BaseTile tile, SceneObject board, int column, int row)
    {
        // A big tile is 200 units wide, which the same scale turns into about 24.9, the width of
        // two cells.
        var side = tile.GetData().Type == TileType.Big ? 2 * TileSide : TileSide;
        tile.Object.SetParent(board);
        tile.Object.Size(side, side).Pin(Align.TopLeft, column * Cell, row * Cell);
        tile.Rectangle.LocalScale = new(Cell / TileSide);
        tile.SetVisibility(true);
    }
}
