using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>A screen's template of 200 objects, copied into the scene and taken down. Opening a screen has 16 ms.</summary>
[MemoryDiagnoser]
public class TemplateBenchmarks
{
    OffscreenHost host = null!;
    SceneObject canvas = null!, template = null!;

    [GlobalSetup]
    public void Start()
    {
        host = new(1080, 1920);
        canvas = Board.Show(new("Empty")).Parent!;
        template = Board.Build(tiles: 150, texts: 49);
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    /// <summary>With an empty frame of a few microseconds, in which the engine forgets the copy.</summary>
    [Benchmark]
    public void Copy()
    {
        template.Instantiate(canvas).DestroyNow();
        host.Frame();
    }

    [Benchmark]
    public void CopyAndFirstFrame()
    {
        var copy = template.Instantiate(canvas);
        host.Frame();
        copy.DestroyNow();
    }
}
