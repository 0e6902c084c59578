using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>Opening a new game, including the next frame. The budget is 16 ms.</summary>
public class OpeningBenchmarks
{
    RunningGame program = null!;

    [GlobalSetup]
    public void Start()
    {
        program = new(static at => new OffscreenHost(1080, 1920, at));
        program.Start();
    }

    [GlobalCleanup]
    public void End() => program.Dispose();

    /// <summary>Runs until the previous game is gone and the new one has come to rest.</summary>
    [IterationCleanup]
    public void Rest() => program.Host.Frames(180);

    [Benchmark]
    public void Game()
    {
        RunningGame.OpenClassic();
        program.Host.Frame();
    }
}
