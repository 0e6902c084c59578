namespace Zorvane.Game.Tests;

/// <summary>
/// Tests which random numbers picks and shuffles draw, because seeded boards and figures depend on them.
/// </summary>
public sealed class RandomTests
{
    /// <summary>Always returns the lowest or the highest possible number, and records the upper limits.</summary>
    sealed class ExtremeRandom(bool high) : Random
    {
        public readonly List<int> Limits = [];

        public override int Next(int maxValue) => Next(0, maxValue);

        public override int Next(int minValue, int maxValue)
        {
            Limits.Add(maxValue);
            return high ? Math.Max(minValue, maxValue - 1) : minValue;
        }
    }

    [Theory]
    [InlineData("shuffle", "1234", false, "2341", "4 3 2")]
    [InlineData("shuffle", "1", true, "1", "")]
    [InlineData("pick", "123", true, "3", "3")]
    [InlineData("pick as older levels do", "123", true, "2", "2")]
    [InlineData("pop", "123", true, "3 of 12", "3")]
    [InlineData("pop as older levels do", "123", true, "2 of 13", "2")]
    [InlineData("pop as older levels do", "1", true, "1 of ", "0")]
    [InlineData("pop", "", true, "0 of ", "")]
    [InlineData("range", "1-3", true, "3", "4")]
    public void Picks_and_shuffles_draw_the_expected_numbers(
        string operation, string items, bool high, string expected, string limits)
    {
        var list = items.Select(static digit => digit - '0').ToList();
        var random = new ExtremeRandom(high);
        var result = operation switch
        {
            "shuffle" => string.Concat(list.Shuffle(random)),
            "pick" => $"{list.GetRandomElement(random)}",
            "pick as older levels do" => $"{list.GetRandomElementBroken(random)}",
            "pop" => $"{list.PopRandomElement(random)} of {string.Concat(list)}",
            "range" => $"{RandomExtensions.ParseRanges(items).GetRandomValue(random)}",
            _ => $"{list.PopRandomElementBroken(random)} of {string.Concat(list)}",
        };
        Assert.Equal(expected, result);
        Assert.Equal(limits, string.Join(' ', random.Limits));
    }

    [Fact]
    public void Weighted_values_occur_in_proportion_to_their_weights()
    {
        var values = new WeightedRandom<int>(seed: 1);
        double[] weights = [5, 0, 3, 2];
        for (var i = 0; i < weights.Length; i++) values.AddWeightedValue(weights[i], i);

        var drawn = new int[weights.Length];
        for (var i = 0; i < 1000; i++) drawn[values.GetRandomValue()]++;
        Assert.Equal(weights, drawn.Select(static count => Math.Round(count / 100.0)));
    }
}
