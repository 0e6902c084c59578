/*
 * Times a frame of a crowded board at rest and during a drag, both on the one host that Start
 * fills and leaves with the pointer pressed.
 */
using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>One frame with 300 images and 60 texts. The budget is 2 ms without allocations.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    OffscreenHost host = null!;
    Rectangle tile = null!;
    int frame;

    [GlobalSetup]
    public void Start()
    {
        host = new(1080, 1920);
        var board = Board.Show(Board.Build(tiles: 300, texts: 60));
        tile = board.Children[150].Rectangle;
        host.Frame();

        InputFeed.Move(new(540, 960));
        InputFeed.Press();
        host.Frame();
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark(Baseline = true)]
    public void Still() => host.Frame();

    [Benchmark]
    public void Dragging()
    {
        frame++;
        // The pointer stays between 540 and 739 in x and between 960 and 1259 in y, so it never
        // leaves the 1080 by 1920 screen.
        InputFeed.Move(new(540 + frame % 200, 960 + frame % 300));
        tile.AnchoredPosition = new(frame % 200, frame % 300);
        host.Frame();
    }
}
