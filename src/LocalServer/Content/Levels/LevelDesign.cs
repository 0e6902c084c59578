using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>A level as written by its designer: the layout of the board, and what to collect or score.</summary>
/// <param name="Name">The name of the level, such as "Snowman".</param>
/// <param name="Board">One character per cell, row by row from the top left; see <see cref="TilesOf"/>.</param>
/// <param name="Goals">The kinds of tiles to collect and their amounts, or "score" with the points to reach.</param>
/// <param name="Kindness">How many steps easier than usual the figure set is on the first attempt.</param>
/// <param name="IsHard">Whether gems are rare, and large figures are dealt after a number of banks.</param>
/// <param name="IsSpecial">Whether the level is highlighted, for example on the map.</param>
public sealed record LevelDesign(
    string Name,
    string Board,
    IReadOnlyList<(string Kind, int Amount)> Goals,
    int Kindness,
    bool IsHard,
    bool IsSpecial)
{
    /// <summary>The side length of the board, in cells.</summary>
    public const int Side = 9;

    const string Score = "score";

    // The ids of the special tiles. All gems have lower ones.
    const int Bush = 100;
    const int LetterBox = 200;
    const int Bubble = 300;
    const int Stone = 400;
    const int Ice = 500;
    const int Blossom = 600;
    const int Toy = 700;

    // The average number of gem tiles to add to a bank on the first attempt, in normal and hard levels. Only used if
    // there is a gem goal.
    const double GemsInBank = 1.3;
    const double GemsInHardBank = 0.45;

    /// <summary>
    /// The share by which each further attempt increases the number of gem tiles and the points for clears.
    /// </summary>
    const double BonusPerAttempt = 0.15;

    /// <summary>Converts the level to the game's format.</summary>
    /// <param name="gem">The tile for the first kind of gem, "*" in the layout.</param>
    /// <param name="other">The tile for the second kind of gem, "+" in the layout.</param>
    public JObject ToConfig(int gem, int other)
    {
        var scoreToWin = Goals.FirstOrDefault(static goal => goal.Kind == Score).Amount;
        var tileGoals = Goals
            .Where(static goal => goal.Kind != Score)
            .Select(goal => (Tile: TileOf(goal.Kind), goal.Amount))
            .ToArray();
        var gemWeights =
            from goal in tileGoals
            where goal.Tile < Bush
            select new JObject { ["id"] = goal.Tile, ["weight"] = goal.Amount };

        var cells = new JArray(Enumerable.Range(0, Board.Length).Select(CellAt));
        var figureSequence = IsHard ? FiguresContent.HardSequence : FiguresContent.NormalSequence;
        var config = new JObject
        {
            ["board_start"] = new JObject { ["layout"] = new JObject { ["board"] = cells } },
            ["win_conditions"] = new JObject
            {
                ["score_to_win"] = scoreToWin,
                ["collect"] = new JObject(tileGoals.Select(static goal => new JProperty($"{goal.Tile}", goal.Amount))),
            },
            ["tile_probabilities"] = new JArray(gemWeights),
            ["tiles_generation_type"] = "exclude_reached_goal",
            ["special_tiles_chance"] = IsHard ? GemsInHardBank : GemsInBank,
            ["special_multiplier"] = BonusPerAttempt,
            ["dynamic_level_config"] = new JObject
            {
                ["id"] = $"{figureSequence}",
                ["lose_threshold"] = 2,
                ["lose_step"] = 1,
                ["start_index"] = Kindness,
            },
        };
        if (IsSpecial)
        {
            config["special_level_config"] = new JObject { ["map"] = 1, ["game_popups"] = 1, ["game_screen"] = 1 };
        }
        return config;

        int TileOf(string kind) => kind switch
        {
            "gem" => gem,
            "other" => other,
            "apples" => Bush,
            "letters" => LetterBox,
            "bubbles" => Bubble,
            "blossoms" => Blossom,
            "toys" => Toy,
            _ => throw new InvalidDataException(
                $"Unknown goal '{kind}' in '{Name}'. "
                + "Known goals: score, gem, other, apples, letters, bubbles, blossoms, toys"),
        };

        JObject CellAt(int index)
        {
            var tiles = TilesOf(index, gem, other);
            return new(tiles.Select(static tile => new JProperty($"{tile}", new JObject())));
        }
    }

    /// <summary>The tiles of a cell, from bottom to top.</summary>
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
        var sign => throw new InvalidDataException(
            $"Unknown tile '{sign}' in '{Name}'. Known tiles: . # * + a l t x o f F B"),
    };

    /// <summary>
    /// Returns whether this is the top left cell of a blossom. A blossom covers 2 × 2 cells, but only this cell
    /// contains its tile. Blossoms must not be next to each other.
    /// </summary>
    bool IsCornerOfBlossom(int index) => !IsBlossom(index - 1, index) && !IsBlossom(index - Side, index);

    /// <summary>Returns whether a cell is part of a blossom and in the same row or column as its neighbour.</summary>
    bool IsBlossom(int index, int neighbour)
    {
        if (index < 0) return false;

        var isInLine = index / Side == neighbour / Side || index % Side == neighbour % Side;
        return isInLine && Board[index] == 'B';
    }
}
