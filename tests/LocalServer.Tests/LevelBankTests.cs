using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public class LevelBankTests
{
    const int Side = 9;

    // The IDs of tiles.
    const int Bush = 100;
    const int LetterBox = 200;
    const int Bubble = 300;
    const int Blossom = 600;
    const int Toy = 700;

    public static TheoryData<string, JArray> Sets
    {
        get
        {
            TheoryData<string, JArray> sets = new()
            {
                { "introduction", LevelBank.IntroductoryJourney },
                { "bonus", LevelBank.Bonus },
            };
            for (var journey = 1; journey <= LevelBank.JourneyCount; journey++)
            {
                sets.Add($"journey {journey}", LevelBank.Journey(journey));
            }
            for (var month = 1; month <= 12; month++)
            {
                sets.Add($"month {month}", LevelBank.Month(new(2028, month, 20)));
            }
            return sets;
        }
    }

    /// <summary>Rotated and mirrored boards count as the same shape.</summary>
    [Fact]
    public void No_board_shape_repeats_within_a_year()
    {
        var levelsByShape = new Dictionary<string, string>();
        foreach (var set in Sets)
        {
            var (name, levels) = set.Data;
            foreach (var level in levels)
            {
                var board = Draw(level);
                if (!board.Contains('#')) continue;

                var shape = Turns(board).Min(StringComparer.Ordinal)!;
                var levelName = $"{level["name"]} ({name})";
                var isNew = levelsByShape.TryAdd(shape, levelName);
                Assert.True(isNew, $"{levelName} has the shape of {levelsByShape[shape]}");
            }
        }
    }

    /// <summary>Otherwise, players would continue on the old board with the new goals.</summary>
    [Theory]
    [InlineData("Pond: gem 6 = ..... ..... ..... ..... ....*")]
    [InlineData("Pond: gem 5 = ..... ..... ..... ..... ...#*")]
    public void Games_in_progress_are_restarted_if_the_level_has_changed(string changedDesign)
    {
        const string design = "Pond: gem 5 = ..... ..... ..... ..... ....*";
        Assert.Equal(GetVersion(design), GetVersion(design));
        Assert.NotEqual(GetVersion(design), GetVersion(changedDesign));

        static int GetVersion(string design) =>
            (int)LevelBank.Read(new StringReader(design))[0]["level_config_id"]!;
    }

    /// <summary>Draws a board with '#' for filled cells and '.' for empty ones, row by row.</summary>
    static string Draw(JToken level)
    {
        var cells = Read(level).Cells;
        return string.Concat(Enumerable.Range(0, Side * Side).Select(at => IsFilled(cells, at) ? '#' : '.'));
    }

    /// <summary>Returns the board in all four rotations, both as it is and mirrored.</summary>
    static IEnumerable<string> Turns(string board)
    {
        for (var turn = 0; turn < 4; turn++)
        {
            yield return board;
            yield return string.Concat(board.Chunk(Side).SelectMany(static row => row.Reverse()));

            var quarterTurn = Enumerable.Range(0, Side * Side)
                .Select(at => board[(Side - 1 - at % Side) * Side + at / Side]);
            board = string.Concat(quarterTurn);
        }
    }

    /// <summary>Two boards count as alike if they share more than half of their filled cells.</summary>
    [Fact]
    public void No_two_boards_of_a_journey_are_alike()
    {
        for (var journey = 1; journey <= LevelBank.JourneyCount; journey++)
        {
            string[] boards = [.. LevelBank.Journey(journey).Select(Draw)];
            for (var i = 0; i < boards.Length; i++)
            {
                for (var j = 0; j < i; j++)
                {
                    var sharedCells = boards[i].Zip(boards[j]).Count(static cells => cells is ('#', '#'));
                    var averageCells = (boards[i].Count('#') + boards[j].Count('#')) / 2.0;
                    Assert.True(sharedCells <= averageCells / 2, $"Levels {j + 1} and {i + 1} of journey {journey}");
                }
            }
        }
    }

    /// <summary>
    /// A level is hard if its sequence of figure sets differs from that of the first level, which is never hard.
    /// </summary>
    [Fact]
    public void Journeys_never_have_three_hard_levels_in_a_row()
    {
        for (var journey = 1; journey <= LevelBank.JourneyCount; journey++)
        {
            var sequences = LevelBank.Journey(journey)
                .Select(static level => (string?)level["config"]!["dynamic_level_config"]!["id"])
                .ToArray();
            for (var i = 2; i < sequences.Length; i++)
            {
                var lastThree = sequences[(i - 2)..(i + 1)];
                var hasEasyLevel = lastThree.Contains(sequences[0]);
                Assert.True(hasEasyLevel, $"Levels {i - 1} to {i + 1} of journey {journey} are hard");
            }
        }
    }

    /// <summary>Players would never see a surplus level. If one is missing, others move to a different day.</summary>
    [Fact]
    public void Every_month_has_one_level_for_each_day()
    {
        const int leapYear = 2028;
        for (var month = 1; month <= 12; month++)
        {
            var file = $"month_{month:00}";
            using var designs = typeof(LevelBank).Assembly.GetManifestResourceStream($"Levels/{file}")!;
            var levels = LevelBank.Read(new StreamReader(designs));

            var days = DateTime.DaysInMonth(leapYear, month);
            Assert.True(levels.Count == days, $"{file} has {levels.Count} levels for {days} days");
        }
    }

    /// <summary>May 2026 and May 2027 have the same levels, but on different dates.</summary>
    [Fact]
    public void Daily_levels_are_assigned_by_weekday()
    {
        Assert.Equal(FromMondaysToSundays(2026), FromMondaysToSundays(2027));

        var levelsOf2026 = LevelBank.Month(new(2026, 5, 1)).Select(NameOf);
        var levelsOf2027 = LevelBank.Month(new(2027, 5, 1)).Select(NameOf);
        Assert.NotEqual(levelsOf2026, levelsOf2027);

        static IEnumerable<string?> FromMondaysToSundays(int year) =>
            LevelBank.Month(new(year, 5, 1))
                .OrderBy(level => ((int)new DateOnly(year, 5, (int)level["number"]!).DayOfWeek + 6) % 7)
                .Select(NameOf);

        static string? NameOf(JToken level) => (string?)level["name"];
    }

    /// <summary>Tiles that no figure contains can only be collected from the board.</summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void Every_level_has_goals_and_enough_tiles_to_reach_them(string name, JArray levels)
    {
        Assert.NotEmpty(levels);
        foreach (var level in levels)
        {
            var (config, cells) = Read(level);
            var conditions = config["win_conditions"]!;
            var goals = (JObject)conditions["collect"]!;
            var hasGoal = goals.Count > 0 || (int)conditions["score_to_win"]! > 0;
            Assert.True(hasGoal, $"{level["name"]} ({name}) asks for nothing");

            foreach (var (tile, amount) in goals)
            {
                var available = Available(int.Parse(tile), cells, config);
                Assert.True((int)amount! <= available, $"{level["name"]} ({name}) has too few of tile {tile}");
            }
        }
    }

    /// <summary>
    /// On the first attempt, a level whose start index lies outside its sequence would get the default figures.
    /// </summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void Every_level_starts_with_a_figure_set_from_its_sequence(string name, JArray levels)
    {
        foreach (var level in levels)
        {
            var figures = level["config"]!["dynamic_level_config"]!;
            var sequence = LevelBank.FigureSettings["dynamic_level_configs"]![(string)figures["id"]!]!["figure_sets"]!;
            Assert.True((int)figures["start_index"]! < sequence.Count(), $"{level["name"]} ({name})");
        }
    }

    /// <summary>A region that is full at the start would be cleared by the first move, wherever that is made.</summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void No_region_is_full_at_the_start(string name, JArray levels)
    {
        int[] allCells = [.. Enumerable.Range(0, Side * Side)];
        foreach (var level in levels)
        {
            var board = Draw(level);
            var regionsWithSpace = allCells.Where(at => board[at] == '.').SelectMany(RegionsOf);
            var fullRegions = allCells.SelectMany(RegionsOf).Except(regionsWithSpace);
            Assert.True(!fullRegions.Any(), $"{level["name"]} ({name}): {string.Join(", ", fullRegions)}");
        }

        static string[] RegionsOf(int cell)
        {
            var (row, column) = (cell / Side, cell % Side);
            return [$"row {row}", $"column {column}", $"box {row / 3 * 3 + column / 3}"];
        }
    }

    /// <summary>Reads a level in which "gem" is tile 4 and "other" tile 3.</summary>
    static JToken ReadDesign(string design) => Assert.Single(LevelBank.Read(new StringReader(design)));

    [Fact]
    public void A_design_states_the_tiles_and_the_goals_of_a_level()
    {
        var level = ReadDesign("Name: gem 3, other 2 = *.... +.... ..... ..... .....");
        var (config, cells) = Read(level);

        var goals = config["win_conditions"]!["collect"];
        Assert.Equal(JObject.Parse("""{"4":3,"3":2}"""), goals, JToken.EqualityComparer);

        var tilesOfFirstColumn = Enumerable.Range(0, Side).Select(row => cells[row * Side].FirstOrDefault());
        Assert.Equal([4, 3, 0, 0, 0, 0, 0, 3, 4], tilesOfFirstColumn);   // the lower half mirrors the upper one
    }

    [Fact]
    public void A_design_can_mark_a_level_as_hard_or_special()
    {
        var hard = ReadDesign("Name: gem 3 ^ = ..... ..... ..... ..... .....")["config"]!;
        var special = ReadDesign("Name: gem 3 ! = ..... ..... ..... ..... .....")["config"]!;

        Assert.Null(hard["special_level_config"]);
        Assert.NotNull(special["special_level_config"]);
        Assert.True((double)hard["special_tiles_chance"]! < (double)special["special_tiles_chance"]!);
    }

    const string Row = "\n.........";

    [Theory]
    [InlineData("Candle: Lantern 1\n  .........")]   // goals are written in lower case
    [InlineData("Candle: Lantern 1 = ..... ..... ..... ..... .....")]
    [InlineData("Candle: lanterns 1 = ..... ..... ..... ..... .....")]   // there is no such goal
    [InlineData("Candle: gem 1, gem 2 = ..... ..... ..... ..... .....")]   // a goal is repeated
    [InlineData("Candle: gem 1 = ..... ..... ..... ..... ....Q")]   // there is no such tile
    [InlineData("Candle: gem 1 = ..... ..... ..... .....")]   // a row is missing
    [InlineData("Candle: gem 1 = ..... ..... .... ..... .....")]   // a cell is missing
    [InlineData($"Candle: gem 1{Row}.{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}")]   // the first row is too long
    [InlineData($"Candle: gem 1{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}")]   // there is a tenth row
    public void Mistakes_in_a_level_are_reported_with_its_name(string design)
    {
        var error = Assert.Throws<InvalidDataException>(() => LevelBank.Read(new StringReader(design)));
        Assert.Contains("Candle", error.Message);
    }

    static (JToken Config, int[][] Cells) Read(JToken level)
    {
        var config = level["config"]!;
        var board = config["board_start"]!["layout"]!["board"]!;
        return (config, [.. board.Select(static cell => TilesOf((JObject)cell))]);

        static int[] TilesOf(JObject cell) => [.. cell.Properties().Select(static tile => int.Parse(tile.Name))];
    }

    static int Available(int tile, int[][] cells, JToken config)
    {
        var isDealt = config["tile_probabilities"]!.Any(entry => (int)entry["id"]! == tile);
        if (isDealt) return int.MaxValue;

        var amountPerTile = tile switch
        {
            Bush => 3,
            Toy => 2,
            Blossom => 6,
            Bubble => 1,
            LetterBox => 1000,
            _ => 0,
        };
        return cells.Count(cell => cell.Contains(tile)) * amountPerTile;
    }

    /// <summary>A blossom covers 2 × 2 cells but is stored only in the top left one.</summary>
    static bool IsFilled(int[][] cells, int at)
    {
        return cells[at].Any(static tile => tile != Bubble) || IsBlossom(1, 0) || IsBlossom(0, 1) || IsBlossom(1, 1);

        bool IsBlossom(int left, int up) =>
            at % Side >= left && at / Side >= up && cells[at - left - Side * up].Contains(Blossom);
    }
}
