/*
 * Builds a scene in code and deals one figure of tiles after another. Build creates the canvas,
 * title and button, then gives the component its Figure and Tile, which DealNext needs from its
 * first call. OnCreated deals the first figure, and each click on the button deals the next one.
 */
using System.Numerics;
using SkiaSharp;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>The title over a figure of tiles, and a button that deals the next figure.</summary>
public sealed class FirstLobby : Component
{
    const float TileSize = 132;

    /// <summary>
    /// Cells are counted in tiles. Each figure must start at 0 on both axes, because DealNext finds
    /// the middle from the largest coordinates alone.
    /// </summary>
    static readonly Vector2[][] figures =
    [
        [new(0, 0), new(1, 0), new(1, 1), new(2, 1)],
        [new(0, 0), new(0, 1), new(0, 2), new(1, 0)],
        [new(0, 0), new(1, 0), new(2, 0), new(1, 1), new(1, 2)],
        [new(0, 0), new(1, 0), new(0, 1), new(1, 1)],
    ];

    public Rectangle? Figure;
    public Image? Tile;
    /// <summary>
    /// Starts at -1 so that the first deal shows index 0. After index 3, the remainder leads back
    /// to 0.
    /// </summary>
    int shown = -1;

    /// <summary>The scene with this screen in it.</summary>
    public static SceneObject Build()
    {
        var scene = new SceneObject("Scene");
        new SceneObject("Camera", scene).Add<Camera>();
        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();

        var paper = canvas.AddChild("Paper", Vector2.Zero, Vector2.Zero);
        paper.Rectangle.AnchorMin = Vector2.Zero;
        paper.Rectangle.AnchorMax = Vector2.One;
        paper.Add<Image>().Color = new(0.973f, 0.949f, 0.898f);

        canvas.AddText("Title", "Zorvane", 128, new(0, 560), new(0.137f, 0.267f, 0.235f));

        var lobby = canvas.AddChild("FirstLobby", Vector2.Zero, Vector2.Zero).Add<FirstLobby>();
        lobby.Figure = lobby.Rectangle;
        // Has no parent, so clearing the figure's children in DealNext leaves this template alive
        // for further copies.
        lobby.Tile = new SceneObject("Tile").Add<Image>();
        lobby.Tile.Sprite = Sprite.Draw(TileSize, TileSize, DrawTile);
        lobby.Tile.Rectangle.SizeDelta = new(TileSize, TileSize);

        var play = canvas.AddChild("Play", new(0, -520), new(440, 144));
        var face = play.Add<Image>();
        face.Sprite = Sprite.Draw(440, 144, DrawButton);
        var button = play.Add<Button>();
        button.TargetImage = face;
        button.Clicked.Wire(lobby, static l => l.DealNext());
        // The button's face ends 12 above the bottom of its box, so the text sits 6 higher to be
        // centred on the face.
        play.AddText("Text", "Play", 56, new(0, 6), new(1, 1, 1));
        return scene;
    }

    protected override void OnCreated() => DealNext();

    void DealNext()
    {
        shown = (shown + 1) % figures.Length;
        // Loops over a copy, so that destroying a child cannot disturb the loop.
        foreach (var old in Figure!.Object.Children.ToArray()) old.Destroy();
        // For the first figure, the largest coordinates are (2, 1) and the middle is (1, 0.5), so
        // cell (0, 0) lands at (-132, -66) and cell (2, 1) at (132, 66).
        var middle = figures[shown].Aggregate(Vector2.Zero, Vector2.Max) / 2;
        foreach (var cell in figures[shown])
        {
            var tile = Tile!.Instantiate(Figure.Object);
            tile.Rectangle.AnchoredPosition = (cell - middle) * TileSize;
            tile.Rectangle.LocalScale = Vector3.Zero;
            Tweens.Scale(tile.Rectangle, 1, 0.25f);
        }
    }

    static void DrawTile(SKCanvas canvas)
    {
        // The inset of 3 leaves a gap of 6 between neighbouring tiles.
        var box = new SKRect(3, 3, TileSize - 3, TileSize - 3);
        DrawBox(canvas, box, 24, 10, new(0x45, 0xBF, 0xA5), new(0x24, 0x90, 0x80), new(0x17, 0x69, 0x5D));
    }

    static void DrawButton(SKCanvas canvas) =>
        DrawBox(canvas, new(0, 0, 440, 144), 66, 12, new(0xF9, 0x8C, 0x73), new(0xEA, 0x63, 0x48), new(0xB2, 0x3F, 0x2A));

    static void DrawBox(SKCanvas canvas, SKRect box, float corner, float depth, SKColor light, SKColor dark, SKColor lip)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = lip };
        canvas.DrawRoundRect(box, corner, corner, paint);
        // The lip is already drawn at full height, so the shorter face leaves a strip of it
        // visible at the bottom.
        box.Bottom -= depth;
        paint.Color = SKColors.White;
        paint.Shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [light, dark], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(box, corner, corner, paint);
    }
}

static class LobbyParts
{
    public static SceneObject AddChild(this SceneObject parent, string name, Vector2 at, Vector2 size)
    {
        var child = new SceneObject(name, parent);
        child.Rectangle.AnchoredPosition = at;
        child.Rectangle.SizeDelta = size;
        return child;
    }

    public static void AddText(this SceneObject parent, string name, string text, float size, Vector2 at, Color color)
    {
        var label = parent.AddChild(name, at, new(1000, size * 1.4f)).Add<TextLabel>();
        label.Text = text;
        label.Size = size;
        label.Align = Align.Center;
        label.FaceColor = color;
    }
}
