using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// The random generator of a game. It is saved as a seed and a number of draws, and restored by repeating the draws.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SerializableRandom : Random
{
    [JsonProperty] readonly int seed;
    [JsonProperty] int iteration;

    [JsonConstructor]
    public SerializableRandom(int seed, int iteration) : this(seed) => IncreaseIterations(iteration);

    public SerializableRandom(int seed) : base(seed) => this.seed = seed;

    public SerializableRandom() : this(RandomExtensions.Random.Next()) { }

    public override int Next()
    {
        iteration++;
        return base.Next();
    }

    public override int Next(int maxValue)
    {
        iteration++;
        return base.Next(maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        iteration++;
        return base.Next(minValue, maxValue);
    }

    public override double NextDouble()
    {
        iteration++;
        return base.NextDouble();
    }

    /// <summary>Advances the generator by the given number of draws.</summary>
    public void IncreaseIterations(int count)
    {
        for (var i = 0; i < count; i++) Next();
    }
}
