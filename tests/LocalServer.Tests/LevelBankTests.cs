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
        var boards = new Dictionary<string, string>();
        foreach (var row in Sets)
        {
            var (name, levels) = row.Data;
            foreach (var level in levels)
            {
                var cells = Read(level).Cells;
                var marks = Enumerable.Range(0, Side * Side).Select(at => IsFilled(cells, at) ? '#' : '.');
                var shape = string.Concat(marks);
                if (!shape.Contains('#')) continue;

                var firstTurn = Turns(shape).Min(StringComparer.Ordinal)!;
                var levelName = $"{name} {level["number"]}";
                Assert.True(boards.TryAdd(firstTurn, levelName), $"{levelName} has the shape of {boards[firstTurn]}");
            }
        }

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
    }

    /// <summary>Two boards count as alike if they have many filled cells in common.</summary>
    [Fact]
    public void No_two_boards_of_a_journey_are_alike()
    {
        for (var journey = 1; journey <= LevelBank.JourneyCount; journey++)
        {
            var boards = LevelBank.Journey(journey)
                .Select(static level => Read(level).Cells)
                .Select(static cells => Enumerable.Range(0, Side * Side).Where(at => IsFilled(cells, at)).ToHashSet())
                .ToArray();

            for (var i = 0; i < boards.Length; i++)
            {
                for (var j = 0; j < i; j++)
                {
                    var sharedCells = boards[i].Count(boards[j].Contains);
                    var allCells = boards[i].Count + boards[j].Count;
                    Assert.True(4 * sharedCells <= allCells, $"Levels {j + 1} and {i + 1} of journey {journey}");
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
            Assert.True(hasGoal, $"{name} {level["number"]} asks for nothing");

            foreach (var (tile, amount) in goals)
            {
                var available = Available(int.Parse(tile), cells, config);
                Assert.True((int)amount! <= available, $"{name} {level["number"]} has too few of tile {tile}");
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
            Assert.True((int)figures["start_index"]! < sequence.Count(), $"{name} {level["number"]}");
        }
    }

    /// <summary>A region that is full at the start would be cleared by the first move, wherever that is made.</summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void No_region_is_full_at_the_start(string name, JArray levels)
    {
        foreach (var level in levels)
        {
            var (_, cells) = Read(level);
            var levelName = $"{name} {level["number"]}";
            for (var i = 0; i < Side; i++)
            {
                Assert.False(IsFull(j => i * Side + j), $"{levelName}: row {i}");
                Assert.False(IsFull(j => j * Side + i), $"{levelName}: column {i}");
                Assert.False(IsFull(j => (i / 3 * 3 + j / 3) * Side + i % 3 * 3 + j % 3), $"{levelName}: box {i}");
            }

            bool IsFull(Func<int, int> cell) => Enumerable.Range(0, Side).All(j => IsFilled(cells, cell(j)));
        }
    }

    [Fact]
    public void A_design_states_the_tiles_the_goals_and_the_kind_of_a_level()
    {
        const string designs = """
            Hard: gem 3, other 2 ^ = *.... +.... ..... ..... .....
            Special: gem 3 ! = *.... ..... ..... ..... .....
            """;
        var levels = LevelBank.Read(new StringReader(designs));

        var (hard, cells) = Read(levels[0]);
        Assert.Equal(JObject.Parse("""{"4":3,"3":2}"""), hard["win_conditions"]!["collect"], JToken.EqualityComparer);
        var tilesOfFirstColumn = Enumerable.Range(0, Side).Select(row => cells[row * Side].FirstOrDefault());
        Assert.Equal([4, 3, 0, 0, 0, 0, 0, 3, 4], tilesOfFirstColumn);
        Assert.Null(hard["special_level_config"]);

        var (special, _) = Read(levels[1]);
        Assert.NotNull(special["special_level_config"]);
        Assert.True((double)hard["special_tiles_chance"]! < (double)special["special_tiles_chance"]!);
    }

    const string Row = "\n.........";

    [Theory]
    [InlineData("Candle: Lantern 1\n  .........")]
    [InlineData($"Candle: gem 1{Row}.{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}")]
    [InlineData($"Candle: gem 1{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}{Row}")]
    [InlineData("Candle: gem 1, gem 2 = ..... ..... ..... ..... .....")]
    [InlineData("Candle: Lantern 1 = ..... ..... ..... ..... .....")]
    [InlineData("Candle: lanterns 1 = ..... ..... ..... ..... .....")]
    [InlineData("Candle: gem 1 = ..... ..... ..... ..... ....Q")]
    [InlineData("Candle: gem 1 = ..... ..... ..... .....")]
    [InlineData("Candle: gem 1 = ..... ..... .... ..... .....")]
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
