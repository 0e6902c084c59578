using SkiaSharp;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    const float TileSize = 132;

    public static SceneObject Build()
    {
        var root = PlainScreen.Build("HomeScreen");
        root.AddText("Title", "Zorvane", 128, new(0, 560), PlainScreen.Ink);
        var screen = root.Add<HomeScreen>();
        screen.Figure = root.AddChild("Figure", default, default);
        screen.Tile = new SceneObject("Tile").Add<Image>();
        screen.Tile.Sprite = Sprite.Draw(TileSize, TileSize, DrawTile);
        screen.Tile.Rectangle.SizeDelta = new(TileSize, TileSize);

        var play = root.AddChild("Play", new(0, -520), new(440, 144));
        var face = play.Add<Image>();
        face.Sprite = Sprite.Draw(440, 144, DrawButton);
        var button = play.Add<Button>();
        button.TargetImage = face;
        button.Clicked.Wire(screen, static s => s.DealNext());
        play.AddText("Text", "Play", 56, new(0, 6), new(1, 1, 1));
        return root;
    }

    static void DrawTile(SKCanvas canvas)
    {
        var box = new SKRect(3, 3, TileSize - 3, TileSize - 3);
        DrawBox(canvas, box, 24, 10, new(0x45, 0xBF, 0xA5), new(0x24, 0x90, 0x80), new(0x17, 0x69, 0x5D));
    }

    static void DrawButton(SKCanvas canvas) =>
        DrawBox(canvas, new(0, 0, 440, 144), 66, 12, new(0xF9, 0x8C, 0x73), new(0xEA, 0x63, 0x48), new(0xB2, 0x3F, 0x2A));

    static void DrawBox(SKCanvas canvas, SKRect box, float corner, float depth, SKColor light, SKColor dark, SKColor lip)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = lip };
        canvas.DrawRoundRect(box, corner, corner, paint);
        box.Bottom -= depth;
        paint.Color = SKColors.White;
        paint.Shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [light, dark], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(box, corner, corner, paint);
    }
}
