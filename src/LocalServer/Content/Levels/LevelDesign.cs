using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>One level as its designer wrote it: a picture of the board, and what is to be collected or scored.</summary>
/// <param name="Name">What the board shows.</param>
/// <param name="Board">A sign for each cell, row by row from the top left; see <see cref="TilesOf"/>.</param>
/// <param name="Goals">The kinds to collect and how many of each; or "score" with the points to reach.</param>
/// <param name="Kindness">So many sets of figures kinder than usual, from the first try on.</param>
/// <param name="IsHard">Has few gems, and deals large figures to players who take long.</param>
/// <param name="IsSpecial">Marked as one of the great levels of its map.</param>
public sealed record LevelDesign(
    string Name, string Board, IReadOnlyList<(string Kind, int Amount)> Goals, int Kindness, bool IsHard, bool IsSpecial)
{
    /// <summary>The length of a board's side.</summary>
    public const int Side = 9;

    const string Score = "score";
    const int Bush = 100, LetterBox = 200, Bubble = 300, Stone = 400, Ice = 500, Blossom = 600, Toy = 700;

    /// <summary>
    /// How many of a level's tiles come with an average bank, how many when it is a hard one, and by how much of itself each further attempt
    /// raises that.
    /// </summary>
    const double GemsInBank = 1.3, GemsInHardBank = 0.45, MercyOfAttempt = 0.15;

    /// <summary>The level as games read it.</summary>
    /// <param name="gem">The tile of the first kind of gems, which a board shows as "*".</param>
    /// <param name="other">That of the second kind, "+".</param>
    public JObject ToConfig(int gem, int other)
    {
        var goals = Goals.Where(static goal => goal.Kind != Score).Select(goal => (Tile: TileOf(goal.Kind), goal.Amount)).ToArray();
        var cells = new JArray(Enumerable.Range(0, Board.Length).Select(CellAt));
        var config = new JObject
        {
            ["board_start"] = new JObject { ["layout"] = new JObject { ["board"] = cells } },
            ["win_conditions"] = new JObject
            {
                ["score_to_win"] = Goals.FirstOrDefault(static goal => goal.Kind == Score).Amount,
                ["collect"] = new JObject(goals.Select(static goal => new JProperty($"{goal.Tile}", goal.Amount))),
            },
            ["tile_probabilities"] = new JArray(
                from goal in goals where goal.Tile < Bush select new JObject { ["id"] = goal.Tile, ["weight"] = goal.Amount }),
            ["tiles_generation_type"] = "exclude_reached_goal",
            ["special_tiles_chance"] = IsHard ? GemsInHardBank : GemsInBank,
            ["special_multiplier"] = MercyOfAttempt,
            ["dynamic_level_config"] = new JObject
            {
                ["id"] = $"{(IsHard ? FiguresContent.HardRow : FiguresContent.Row)}",
                ["lose_threshold"] = 2, ["lose_step"] = 1, ["start_index"] = Kindness,
            },
        };
        if (IsSpecial) config["special_level_config"] = new JObject { ["map"] = 1, ["game_popups"] = 1, ["game_screen"] = 1 };
        return config;

        int TileOf(string kind) => kind switch
        {
            "gem" => gem, "other" => other,
            "apples" => Bush, "letters" => LetterBox, "bubbles" => Bubble, "blossoms" => Blossom, "toys" => Toy,
            _ => throw new InvalidDataException($"A level asks for '{kind}', which nobody can collect"),
        };

        JObject CellAt(int index) => new(TilesOf(index, gem, other).Select(static tile => new JProperty($"{tile}", new JObject())));
    }

    /// <summary>The tiles of a cell, the lower one first.</summary>
    IEnumerable<int> TilesOf(int index, int gem, int other) => Board[index] switch
    {
        '.' => [],
        '#' => [0],
        '*' => [gem],
        '+' => [other],
        'a' => [Bush],
        'l' => [LetterBox],
        't' => [Toy],
        'x' => [Stone],
        'o' => [Bubble],
        'f' => [0, Ice],
        'F' => [gem, Ice],
        'B' => IsCornerOfBlossom(index) ? [Blossom] : [],
        var sign => throw new InvalidDataException($"A level shows '{sign}', which is no tile"),
    };

    /// <summary>A blossom covers two by two cells, and begins at its upper left one.</summary>
    bool IsCornerOfBlossom(int index) => !IsBlossom(index - 1, index) && !IsBlossom(index - Side, index);

    bool IsBlossom(int index, int right) =>
        index >= 0 && (index / Side == right / Side || index % Side == right % Side) && Board[index] == 'B';
}
