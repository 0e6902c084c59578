/*
 * Opens the journey's map once with prepared progress, then moves its scroll position before each
 * measured frame.
 */
using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>One frame of the journey's map while it scrolls, without drawing the pixels. The budget is 2 ms.</summary>
[MemoryDiagnoser]
public class MapBenchmarks
{
    RunningGame program = null!;
    ScrollView map = null!;
    int frame;

    [GlobalSetup]
    public void Start()
    {
        program = new(static at => new OffscreenHost(1080, 1920, at, paintsPixels: false));
        program.Start();

        // The map is looked up only after these frames, because the view has to exist by then.
        var opening = PreparedJourney.Open(won: 20, seen: 20);
        while (!opening.IsCompleted) program.Host.Frame();
        program.Host.Frames(120);
        map = Scene.Find<ProgressionEventMapView>()!.scrollRect;
    }

    [GlobalCleanup]
    public void End() => program.Dispose();

    [Benchmark]
    public void Scrolling()
    {
        // The position swings between 0.1 and 0.9, so it never reaches either end, and a full
        // swing takes about 1571 frames.
        map.VerticalPosition = 0.5f + 0.4f * MathF.Sin(frame * 0.004f);
        program.Host.Frame();
        frame++;
    }
}
