/// <summary>Draws values by weight from a generator of its own.</summary>
public sealed class WeightedRandom<T>(int seed)
{
    readonly Random random = new(seed);
    readonly List<(double Weight, T Value)> collection = [];

    public void AddWeightedValue(double weight, T value) => collection.Add((weight, value));

    /// <summary>One draw; the type's default when no value has a weight.</summary>
    public T? GetRandomValue()
    {
        var total = collection.Sum(static entry => entry.Weight);
        var roll = random.NextDouble();
        var last = default(T);
        foreach (var (weight, value) in collection)
        {
            if (weight <= 0) continue;
            if (roll < weight / total) return value;
            roll -= weight / total;
            last = value;
        }
        // Rounding can leave a little of the roll.
        return last;
    }
}
