/*
 * Opens a classic game, fills part of its board and picks up a figure once in Start, so that
 * Dragging only has to move the pointer and run a frame.
 */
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
        var board = game.FieldController;
        foreach (var cell in board.Sockets)
        {
            // Cells with Y up to 3 stay empty, which leaves the socket at (2, 0), where the drag
            // begins, free.
            var isInFilledPart = cell.Coordinate is { Y: > 3, X: < 8 };
            if (isInFilledPart) board.SpawnTile(cell.Coordinate, new SimpleTileData());
        }

        var figure = game.figureControllers[0];
        start = Pixel.Of(board.GetSocket(new(2, 0))!.Rectangle);
        InputFeed.Move(Pixel.Of(figure.Rectangle));
        InputFeed.Press();
        program.Host.Frames(30);
        if (!figure.IsDragging) throw new InvalidOperationException("The figure was not picked up");
    }

    [GlobalCleanup]
    public void End() => program.Dispose();

    [Benchmark]
    public void Dragging()
    {
        // The pointer moves up to 399 pixels in x and 149 in y from the start, on a path that
        // repeats after 1200 frames.
        frame++;
        InputFeed.Move(start + new Vector2(frame % 400, frame % 150));
        program.Host.Frame();
    }
}
