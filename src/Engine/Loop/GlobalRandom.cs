namespace Zorvane.Engine;

/// <summary>The random number generator for everything that does not depend on a game's own seed.</summary>
public static class GlobalRandom
{
    static GlobalRandom() => Statics.OnReset(static () => Source = new());

    /// <summary>The generator itself, for code that expects one.</summary>
    public static Random Source { get; private set; } = new();

    public static void Seed(int seed) => Source = new(seed);
    /// <summary>Returns an integer from <paramref name="from"/> (inclusive) to <paramref name="below"/> (exclusive).</summary>
    public static int Range(int from, int below) => Source.Next(from, below);
    /// <summary>A random number from 0 (inclusive) to 1 (exclusive).</summary>
    public static float Value => Source.NextSingle();
}
