using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>The frame in which a new game comes up. The budget is 16 ms.</summary>
public class OpeningBenchmarks
{
    RunningGame game = null!;

    [GlobalSetup]
    public void Start() => game = new();

    [GlobalCleanup]
    public void End() => game.Dispose();

    /// <summary>Lets the game before it go and the new one come to rest.</summary>
    [IterationCleanup]
    public void Rest() => game.Frames(180);

    [Benchmark]
    public void Game()
    {
        RunningGame.OpenClassic();
        game.Frames(1);
    }
}
