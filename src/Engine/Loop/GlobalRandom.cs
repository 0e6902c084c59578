namespace Zorvane.Engine;

/// <summary>The shared random number generator.</summary>
public static class GlobalRandom
{
    static GlobalRandom() => Statics.OnReset(static () => Source = new());

    /// <summary>The underlying generator, for code that needs a <see cref="Random"/>.</summary>
    public static Random Source { get; private set; } = new();

    /// <summary>A new random number from 0 (inclusive) to 1 (exclusive).</summary>
    public static float Value => Source.NextSingle();

    public static void Seed(int seed) => Source = new(seed);

    /// <summary>
    /// Returns an integer from <paramref name="from"/> (inclusive) to <paramref name="below"/> (exclusive).
    /// </summary>
    public static int Range(int from, int below) => Source.Next(from, below);
}
