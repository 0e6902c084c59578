using SkiaSharp;

namespace Zorvane.Scripts;

// The fiery look of special levels.
public static partial class Look
{
    /// <summary>Adds a fire effect to the background of a page. It is inactive at first.</summary>
    public static SceneObject WithFireGlow(this SceneObject page, out SceneObject glow)
    {
        var light = Light(Hex(0xFFF3DE), Hex(0xFFC79B));
        var flames = Backdrop(Brush.Shared("Flames", static () => Sprite.Draw(1080, 420, static canvas =>
        {
            DrawFlames(canvas, 0xF98C73, 80, 150, 260, 0);
            DrawFlames(canvas, 0xF2A933, 110, 120, 180, 60);
            DrawFlames(canvas, 0xFFD872, 130, 90, 110, 20);
        })), "Flames").Pin(Align.Bottom);
        glow = Box("Glow").Fill().Hidden().With(light, flames);
        return page.AddToBackground(glow);
    }

    /// <summary>A flame that marks special levels.</summary>
    public static SceneObject Flame() => Art(Brush.Shared("Flame", static () => Sprite.Draw(120, 140, static canvas =>
    {
        canvas.Fill("M60 4C70 34 108 52 108 92C108 118 88 136 60 136C32 136 12 118 12 92C12 68 30 58 36 36" +
            "C46 44 50 52 50 62C60 46 64 24 60 4Z", Opaque(0xF98C73), Opaque(0xE0532F));
        canvas.Fill("M62 52C68 72 88 80 88 102C88 120 76 130 60 130C44 130 32 120 32 104C32 90 42 84 46 72" +
            "C52 78 54 84 54 90C60 80 64 66 62 52Z", Opaque(0xFFD872), Opaque(0xF2A933));
        canvas.Fill("M61 92C64 102 72 106 72 116C72 124 67 129 60 129C53 129 48 124 48 117C48 110 54 106 56 100" +
            "C59 103 61 98 61 92Z", Opaque(0xFFF6DE));
    })), "Flame");

    /// <summary>Draws a row of flames across the width of the page.</summary>
    static void DrawFlames(SKCanvas canvas, uint color, byte alpha, float width, float height, float shift)
    {
        var count = (int)MathF.Round(1080 / width);
        var step = 1080f / count;
        for (var i = -1; i <= count; i++)
        {
            canvas.Save();
            canvas.Translate(i * step + shift, 420);
            canvas.Scale(step / 100, height * (0.75f + 0.25f * MathF.Cos((i + count) % count * 2.4f)) / 100);
            canvas.Fill("M-16 0C-16 -30 10 -42 24 -62C32 -74 34 -88 28 -100C52 -88 66 -66 62 -44" +
                "C72 -50 76 -60 76 -72C96 -56 118 -30 114 0Z", Opaque(color).WithAlpha(alpha));
            canvas.Restore();
        }
    }
}
