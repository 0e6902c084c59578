namespace Zorvane.Engine;

/// <summary>The one random source for draws outside a game's own seed.</summary>
public static class GlobalRandom
{
    static Random random = new();

    static GlobalRandom() => Statics.OnReset(static () => random = new());

    public static void Seed(int seed) => random = new(seed);
    /// <summary>A whole number from <paramref name="from"/> on and below <paramref name="below"/>.</summary>
    public static int Range(int from, int below) => random.Next(from, below);
    /// <summary>From 0 on and below 1.</summary>
    public static float Value => random.NextSingle();
}
