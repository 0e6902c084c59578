using System.Globalization;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Random selection, shuffling and rounding. The boards and figures of a level depend on its seed, and could change if
/// one of these methods drew a different number of values from the generator.
/// </summary>
public static class RandomExtensions
{
    /// <summary>
    /// The shared generator. Unlike the generator of a saved game, it is not restored when the game is loaded.
    /// </summary>
    public static Random Random => GlobalRandom.Source;

    /// <summary>Returns a random element, consuming exactly one value from the generator.</summary>
    public static T GetRandomElement<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count)];
    }

    /// <summary>
    /// Returns a random element, but never the last one unless it is the only one. This flaw is kept because existing
    /// levels depend on it. Consumes exactly one value from the generator.
    /// </summary>
    public static T GetRandomElementBroken<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count - 1)];
    }

    /// <summary>
    /// Returns a random key according to the weights, consuming exactly one value from the generator.
    /// </summary>
    public static TKey GetRandomElement<TKey>(
        this IReadOnlyCollection<KeyValuePair<TKey, float>> weighted, Random random) =>
        weighted.GetRandomElementByValue(random.NextDouble());

    /// <summary>
    /// Returns the key at a position from 0 (start) to 1 (end). Each key covers a part of this range in proportion to
    /// its weight.
    /// </summary>
    public static TKey GetRandomElementByValue<TKey>(
        this IReadOnlyCollection<KeyValuePair<TKey, float>> weighted, double value)
    {
        RequireElements(weighted.Count);

        var total = weighted.Sum(static pair => (double)pair.Value);
        var target = total * value;
        var sum = 0.0;
        var last = default(TKey)!;
        foreach (var (key, weight) in weighted)
        {
            sum += weight;
            last = key;
            if (target <= sum) return key;
        }
        return last;
    }

    /// <summary>
    /// Removes and returns a random element, consuming one value from the generator. If the list is empty, returns the
    /// default and consumes none.
    /// </summary>
    public static T? PopRandomElement<T>(this IList<T> list, Random random) => Pop(list, random, list.Count);

    /// <summary>
    /// Removes and returns a random element, but never the last one unless it is the only one. This flaw is kept
    /// because existing levels depend on it. Consumes one value from the generator, or none if the list is empty.
    /// </summary>
    public static T? PopRandomElementBroken<T>(this IList<T> list, Random random) => Pop(list, random, list.Count - 1);

    /// <summary>
    /// Shuffles the list in place, consuming one value from the generator for each element except the first.
    /// </summary>
    public static IList<T> Shuffle<T>(this IList<T> list, Random random)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var other = random.Next(last + 1);
            (list[other], list[last]) = (list[last], list[other]);
        }
        return list;
    }

    /// <summary>
    /// Rounds <paramref name="probability"/> up or down at random, such that results average out to it. Consumes one
    /// value.
    /// </summary>
    public static int GetValueFromProbability(float probability, Random random, out float roll)
    {
        var drawn = random.NextDouble();
        roll = (float)drawn;
        return (int)Math.Ceiling(Math.Max(probability, 0) - drawn);
    }

    /// <summary>Parses text such as "1-3,7" into ranges that are weighted by the number of values in them.</summary>
    public static WeightedRandom<(int Min, int Max)> ParseRanges(string text)
    {
        var ranges = new WeightedRandom<(int, int)>(Random.Next(0, int.MaxValue));
        foreach (var part in text.Split(','))
        {
            var ends = part.Contains('-') ? part.Split('-') : [part, part];
            var min = int.Parse(ends[0], CultureInfo.InvariantCulture);
            var max = int.Parse(ends[1], CultureInfo.InvariantCulture);
            ranges.AddWeightedValue(max - min + 1, (min, max));
        }
        return ranges;
    }

    /// <summary>Returns a random value from a random range; both ends of the range are inclusive.</summary>
    public static int GetRandomValue(this WeightedRandom<(int Min, int Max)> ranges, Random random)
    {
        var (min, max) = ranges.GetRandomValue();
        return random.Next(min, max + 1);
    }

    static T? Pop<T>(IList<T> list, Random random, int below)
    {
        if (list.Count == 0) return default;

        var index = random.Next(0, below);
        var element = list[index];
        list.RemoveAt(index);
        return element;
    }

    static void RequireElements(int count)
    {
        if (count == 0) throw new InvalidOperationException("There are no elements to pick from");
    }
}
