namespace Zorvane.Engine;

/// <summary>The one random source for draws outside a game's own seed.</summary>
public static class GlobalRandom
{
    static GlobalRandom() => Statics.OnReset(static () => Source = new());

    /// <summary>For code that draws from a generator.</summary>
    public static Random Source { get; private set; } = new();

    public static void Seed(int seed) => Source = new(seed);
    /// <summary>A whole number from <paramref name="from"/> on and below <paramref name="below"/>.</summary>
    public static int Range(int from, int below) => Source.Next(from, below);
    /// <summary>From 0 on and below 1.</summary>
    public static float Value => Source.NextSingle();
}
