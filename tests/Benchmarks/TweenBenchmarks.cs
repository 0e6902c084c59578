/*
 * Keeps 1,000 looping tweens alive on one host and times the frame that advances them.
 */
using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>One frame with 1,000 running tweens on invisible objects.</summary>
[MemoryDiagnoser]
public class TweenBenchmarks
{
    OffscreenHost host = null!;

    [GlobalSetup]
    public void Start()
    {
        host = new(1080, 1920);
        for (var i = 0; i < 1000; i++)
        {
            // Looping back and forth keeps the tweens from finishing, so the measured frames carry
            // the same load.
            Tweens.MoveAnchored(SceneObject.Create("Moved").Rectangle, new(100, 100), 1).Loops(-1, LoopKind.Yoyo);
        }
        host.Frame();
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark]
    public void Frame() => host.Frame();
}
