/// <summary>Returns random values according to their weights, using its own generator.</summary>
public sealed class WeightedRandom<T>(int seed)
{
    readonly Random random = new(seed);
    readonly List<(double Weight, T Value)> collection = [];

    public void AddWeightedValue(double weight, T value) => collection.Add((weight, value));

    /// <summary>
    /// Returns a random value, or the default if none has a positive weight. Always advances the generator once.
    /// </summary>
    public T? GetRandomValue()
    {
        var total = collection.Sum(static entry => entry.Weight);
        var roll = random.NextDouble();
        var last = default(T);
        foreach (var (weight, value) in collection)
        {
            if (weight <= 0) continue;

            var probability = weight / total;
            if (roll < probability) return value;
            roll -= probability;
            last = value;
        }
        // Reached if no value has a positive weight, or because of rounding errors.
        return last;
    }
}
