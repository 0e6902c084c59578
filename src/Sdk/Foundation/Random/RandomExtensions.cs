using System.Globalization;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Random picks, shuffles and amounts. Games are replayed by counting draws, so the number of draws of each operation is part
/// of what it promises.
/// </summary>
public static class RandomExtensions
{
    /// <summary>Seeds other generators and serves draws that no saved game replays.</summary>
    public static Random Random => GlobalRandom.Source;

    /// <summary>One draw.</summary>
    public static T GetRandomElement<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count)];
    }

    /// <summary>One draw; never the last element of several. The boards of older levels depend on it.</summary>
    public static T GetRandomElementBroken<T>(this IReadOnlyList<T> list, Random random)
    {
        RequireElements(list.Count);
        return list[random.Next(0, list.Count - 1)];
    }

    /// <summary>One draw, by weight.</summary>
    public static TKey GetRandomElement<TKey>(this IReadOnlyCollection<KeyValuePair<TKey, float>> weighted, Random random) =>
        weighted.GetRandomElementByValue(random.NextDouble());

    /// <summary>The key at the share <paramref name="value"/> (from 0 to 1) of the summed weights.</summary>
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

    /// <summary>Removes an element: one draw, none from an empty list, which gives the type's default.</summary>
    public static T? PopRandomElement<T>(this IList<T> list, Random random) => Pop(list, random, list.Count);

    /// <summary>The same, but never the last element of several. The boards of older levels depend on it.</summary>
    public static T? PopRandomElementBroken<T>(this IList<T> list, Random random) => Pop(list, random, list.Count - 1);

    /// <summary>In place, from the end: one draw fewer than there are elements.</summary>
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

    /// <summary>One draw: a whole amount whose average is <paramref name="probability"/>.</summary>
    public static int GetValueFromProbability(float probability, Random random, out float roll)
    {
        var drawn = random.NextDouble();
        roll = (float)drawn;
        return (int)Math.Ceiling(Math.Max(probability, 0) - drawn);
    }

    /// <summary>Reads "1-3,7" into weighted ranges, each as likely as it is long.</summary>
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

    /// <summary>A value of the drawn range, both ends included.</summary>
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
        if (count == 0) throw new InvalidOperationException("There is no element to pick from");
    }
}
