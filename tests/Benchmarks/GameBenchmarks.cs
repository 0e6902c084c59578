using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Zorvane.Benchmarks;

/// <summary>
/// One frame of a game with a half-full board while a figure is dragged over it. The budget is 2 ms without
/// allocations.
/// </summary>
[MemoryDiagnoser]
public class GameBenchmarks
{
    RunningGame program = null!;
    Vector2 start;
    int frame;

    [GlobalSetup]
    public void Start()
    {
        program = new(static at => new OffscreenHost(1080, 1920, at));
        program.Start();
        RunningGame.OpenClassic();
        program.Host.Frames(120);

        var game = Player.Game;
        foreach (var cell in game.FieldController.Sockets)
        {
            if (cell.Coordinate is { Y: > 3, X: < 8 }) game.FieldController.SpawnTile(cell.Coordinate, new SimpleTileData());
        }
        start = Pixel.Of(game.FieldController.GetSocket(new(2, 0))!.Rectangle);
        InputFeed.Move(Pixel.Of(game.figureControllers[0].Rectangle));
        InputFeed.Press();
        program.Host.Frames(30);
        if (!game.figureControllers[0].IsDragging) throw new InvalidOperationException("The figure was not picked up");
    }

    [GlobalCleanup]
    public void End() => program.Dispose();

    [Benchmark]
    public void Dragging()
    {
        frame++;
        InputFeed.Move(start + new Vector2(frame % 400, frame % 150));
        program.Host.Frame();
    }
}
