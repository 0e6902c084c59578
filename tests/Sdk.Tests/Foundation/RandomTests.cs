/*
 * Replaces the random generator with one that returns an end of the requested range, so that each
 * result can be predicted and the requested limits can be compared. A changed limit or an
 * additional draw would shift all later numbers of a seeded generator, even if the results still
 * looked random. Only the weighted values use a real generator, with a fixed seed.
 */
namespace Zorvane.Game.Tests;

/// <summary>
/// Tests which random numbers picks and shuffles draw, because seeded boards and figures depend on them.
/// </summary>
public sealed class RandomTests
{
    /// <summary>
    /// Always draws the lowest or the highest possible number, and records the upper limits, which are exclusive.
    /// </summary>
    sealed class ExtremeRandom(bool high) : Random
    {
        public readonly List<int> Limits = [];

        /// <summary>
        /// Forwards to the other overload, so that a draw is recorded once whichever of the two is
        /// called.
        /// </summary>
        public override int Next(int maxValue) => Next(0, maxValue);

        public override int Next(int minValue, int maxValue)
        {
            Limits.Add(maxValue);
            // The limit is exclusive, so the highest number is one less. Math.Max covers a range
            // from 0 to 0, which would otherwise give -1.
            return high ? Math.Max(minValue, maxValue - 1) : minValue;
        }
    }

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so the recorded limits start empty.
    /// </summary>
    readonly ExtremeRandom highest = new(high: true);

    [Fact]
    public void Shuffling_draws_a_number_for_each_element_except_the_first()
    {
        var lowest = new ExtremeRandom(high: false);
        // Each element from the last down to the second is swapped with index 0: 4 2 3 1, then 3 2
        // 4 1, then 2 3 4 1.
        Assert.Equal([2, 3, 4, 1], new List<int> { 1, 2, 3, 4 }.Shuffle(lowest));
        Assert.Equal([4, 3, 2], lowest.Limits);
    }

    [Fact]
    public void Every_element_can_be_picked_or_removed()
    {
        List<int> list = [1, 2, 3];
        Assert.Equal(3, list.GetRandomElement(highest));
        Assert.Equal(3, list.PopRandomElement(highest));
        Assert.Equal([1, 2], list);
        Assert.Equal([3, 3], highest.Limits);
    }

    [Fact]
    public void Older_levels_never_pick_the_last_element_unless_it_is_the_only_one()
    {
        List<int> list = [1, 2, 3];
        // The limit is 2 instead of 3, so the highest index drawn is 1, which holds the value 2.
        Assert.Equal(2, list.GetRandomElementBroken(highest));
        Assert.Equal(2, list.PopRandomElementBroken(highest));
        Assert.Equal([1, 3], list);

        List<int> single = [1];
        Assert.Equal(1, single.PopRandomElementBroken(highest));
        Assert.Empty(single);
        // The single element also costs a draw, with the limit 0.
        Assert.Equal([2, 2, 0], highest.Limits);
    }

    [Fact]
    public void Lists_without_a_choice_draw_no_numbers()
    {
        Assert.Equal([1], new List<int> { 1 }.Shuffle(highest));
        // An empty list gives the default value, 0, instead of an exception.
        Assert.Equal(0, new List<int>().PopRandomElement(highest));
        Assert.Empty(highest.Limits);
    }

    [Fact]
    public void A_range_includes_both_ends()
    {
        Assert.Equal(3, RandomExtensions.ParseRanges("1-3").GetRandomValue(highest));
        // The range 1 to 3 needs the exclusive limit 4.
        Assert.Equal([4], highest.Limits);
    }

    [Fact]
    public void Weighted_values_occur_in_proportion_to_their_weights()
    {
        var values = new WeightedRandom<int>(seed: 1);
        double[] weights = [5, 0, 3, 2];
        for (var i = 0; i < weights.Length; i++) values.AddWeightedValue(weights[i], i);

        var drawn = new int[weights.Length];
        for (var i = 0; i < 1000; i++) drawn[values.GetRandomValue()]++;
        // The weights add up to 10, so 1000 draws give about 100 for each unit of weight: 500, 0,
        // 300 and 200. Rounding tolerates deviations of nearly 50.
        Assert.Equal(weights, drawn.Select(static count => Math.Round(count / 100.0)));
    }
}
