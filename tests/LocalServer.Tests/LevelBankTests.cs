using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public class LevelBankTests
{
    const int Side = 9, Bush = 100, LetterBox = 200, Bubble = 300, Blossom = 600, Toy = 700;

    public static TheoryData<string, JArray> Sets => new()
    {
        { "spring", LevelBank.Journey(0) }, { "summer", LevelBank.Journey(1) }, { "autumn", LevelBank.Journey(2) }, { "winter", LevelBank.Journey(3) },
        { "invitation", LevelBank.Invitation }, { "bonus", LevelBank.Bonus }, { "a long month", LevelBank.Month(new(2027, 1, 20)) },
        { "a short month", LevelBank.Month(new(2023, 2, 1)) },
    };

    /// <summary>What lies on the board is all there is of tiles that no figure brings.</summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void Every_level_can_be_won(string name, JArray levels)
    {
        Assert.NotEmpty(levels);
        foreach (var level in levels)
        {
            var (config, cells) = Read(level);
            var goals = (JObject)config["win_conditions"]!["collect"]!;
            Assert.True(goals.Count > 0 || (int)config["win_conditions"]!["score_to_win"]! > 0, $"{name} {level["number"]} asks for nothing");
            foreach (var (tile, amount) in goals)
                Assert.True((int)amount! <= Available(int.Parse(tile), cells, config), $"{name} {level["number"]} has too few of tile {tile}");
        }
    }

    /// <summary>A region that is full at the start would clear with the first move, wherever that is.</summary>
    [Theory, MemberData(nameof(Sets), DisableDiscoveryEnumeration = true)]
    public void No_region_is_full_at_the_start(string name, JArray levels)
    {
        foreach (var level in levels)
        {
            var (_, cells) = Read(level);
            for (var i = 0; i < Side; i++)
            {
                Assert.False(IsFull(j => i * Side + j), $"{name} {level["number"]}: row {i}");
                Assert.False(IsFull(j => j * Side + i), $"{name} {level["number"]}: column {i}");
                Assert.False(IsFull(j => (i / 3 * 3 + j / 3) * Side + i % 3 * 3 + j % 3), $"{name} {level["number"]}: box {i}");
            }

            bool IsFull(Func<int, int> cell) => Enumerable.Range(0, Side).All(j => IsFilled(cells, cell(j)));
        }
    }

    static (JToken Config, int[][] Cells) Read(JToken level) => (
        level["config"]!,
        [.. level["config"]!["board_start"]!["layout"]!["board"]!.Select(static cell => ((JObject)cell).Properties().Select(static tile => int.Parse(tile.Name)).ToArray())]);

    static int Available(int tile, int[][] cells, JToken config)
    {
        var isDealt = config["tile_probabilities"]!.Any(entry => (int)entry["id"]! == tile);
        return isDealt ? int.MaxValue : cells.Count(cell => cell.Contains(tile)) * tile switch
        {
            Bush => 3, Toy => 2, Blossom => 6, Bubble => 1, LetterBox => 1000, _ => 0,
        };
    }

    /// <summary>A blossom fills the cells beside and below its own, too.</summary>
    static bool IsFilled(int[][] cells, int at)
    {
        return cells[at].Any(static tile => tile != Bubble) || IsBlossom(1, 0) || IsBlossom(0, 1) || IsBlossom(1, 1);

        bool IsBlossom(int left, int up) =>
            at % Side >= left && at / Side >= up && cells[at - left - Side * up].Contains(Blossom);
    }
}
