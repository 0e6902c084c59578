using System.Globalization;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Random selection, shuffling and rounding. Saved games are replayed by counting draws (calls to the generator), so the number of draws
/// that each method makes must not change.
/// </summary>
public static class RandomExtensions
{
    /// <summary>For seeding other generators and for random values that no saved game replays.</summary>
    public static Random Random => GlobalRandom.Source;

    /// <summary>Returns a random element. Makes one draw.</summary>
    public static T GetRandomElement<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count)];
    }

    /// <summary>Returns a random element, but never the last of several; the boards of older levels depend on it. Makes one draw.</summary>
    public static T GetRandomElementBroken<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count - 1)];
    }

    /// <summary>Returns a random key according to the weights. Makes one draw.</summary>
    public static TKey GetRandomElement<TKey>(this IReadOnlyCollection<KeyValuePair<TKey, float>> weighted, Random random) =>
        weighted.GetRandomElementByValue(random.NextDouble());

    /// <summary>Returns the key at the fraction <paramref name="value"/> (0 to 1) of the total weight.</summary>
    public static TKey GetRandomElementByValue<TKey>(this IReadOnlyCollection<KeyValuePair<TKey, float>> weighted, double value)
    {
        RequireElements(weighted.Count);
        var target = weighted.Sum(static pair => (double)pair.Value) * value;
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

    /// <summary>Removes and returns a random element. Makes one draw; an empty list gives the default without a draw.</summary>
    public static T? PopRandomElement<T>(this IList<T> list, Random random) => Pop(list, random, list.Count);

    /// <summary>Removes a random element, but never the last of several; the boards of older levels depend on it. Makes one draw.</summary>
    public static T? PopRandomElementBroken<T>(this IList<T> list, Random random) => Pop(list, random, list.Count - 1);

    /// <summary>Shuffles the list in place, starting at its end. Makes one draw fewer than there are elements.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list, Random random)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = random.Next(n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
        return list;
    }

    /// <summary>Randomly rounds <paramref name="probability"/> up or down so that the average result equals it. Makes one draw.</summary>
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
