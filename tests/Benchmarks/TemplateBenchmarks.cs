using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>
/// Instantiates a template of 200 objects and destroys the copy. The budget for opening a screen is 16 ms.
/// </summary>
[MemoryDiagnoser]
public class TemplateBenchmarks
{
    OffscreenHost host = null!;
    SceneObject canvas = null!;
    SceneObject template = null!;

    [GlobalSetup]
    public void Start()
    {
        host = new(1080, 1920);
        canvas = Board.Show(new("Empty")).Parent!;
        template = Board.Build(tiles: 150, texts: 49);
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    /// <summary>Includes an otherwise empty frame, in which the engine releases the copy.</summary>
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
