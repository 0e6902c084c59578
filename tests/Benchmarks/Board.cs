/*
 * Prepares scenes for benchmarks in two steps. Build creates a detached board with a grid of
 * tiles, some of them with a number, and Show puts a board under a canvas with a camera and loads
 * the scene. Show returns the board it was given, so that a benchmark can go on to change it.
 */
using SkiaSharp;

namespace Zorvane.Benchmarks;

/// <summary>Builds scenes of tiles and texts.</summary>
static class Board
{
    const int Columns = 15;
    const float CellSize = 70;

    /// <summary>
    /// Drawn once and shared by all cells. The margin of 2 on each side leaves a gap of 4 between
    /// neighbours.
    /// </summary>
    static readonly Sprite tile = Sprite.Draw(CellSize, CellSize, static canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.SeaGreen };
        canvas.DrawRoundRect(2, 2, CellSize - 4, CellSize - 4, 12, 12, paint);
    });

    /// <summary>Creates rows of tiles. The first tiles have a text each.</summary>
    public static SceneObject Build(int tiles, int texts)
    {
        var board = new SceneObject("Board");
        for (var i = 0; i < tiles; i++)
        {
            // Columns run from -7 to 7 around the centre, and rows start at -10. Tile 0 is thus at
            // -490, -700, and tile 15 begins the next row at -490, -630.
            var column = i % Columns - Columns / 2;
            var row = i / Columns - 10;
            var cell = new SceneObject("Cell", board);
            cell.Rectangle.AnchoredPosition = new(column * CellSize, row * CellSize);
            cell.Rectangle.SizeDelta = new(CellSize, CellSize);
            cell.Add<Image>().Sprite = tile;
            if (i < texts) AddText(cell, $"{i}");
        }
        return board;
    }

    static void AddText(SceneObject cell, string text)
    {
        var label = new SceneObject("Text", cell).Add<TextLabel>();
        label.Text = text;
        label.Size = 28;
        label.Align = Align.Center;
    }

    public static SceneObject Show(SceneObject board)
    {
        var scene = new SceneObject("Scene");
        scene.Add<Camera>();

        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();

        board.SetParent(canvas);
        Scene.Load(scene);
        return board;
    }
}
