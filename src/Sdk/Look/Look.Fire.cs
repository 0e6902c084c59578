using SkiaSharp;

namespace Zorvane.Scripts;

// The fiery look of special levels.
public static partial class Look
{
    const float FlamesWidth = 1080;
    const float FlamesHeight = 420;

    /// <summary>Adds a fire effect to the background of a page. It is inactive at first.</summary>
    public static SceneObject WithFireGlow(this SceneObject page, out SceneObject glow)
    {
        var background = GradientBackground(Hex(0xFFF3DE), Hex(0xFFC79B));
        var sprite = Brush.Shared("Flames", static () => Sprite.Draw(FlamesWidth, FlamesHeight, DrawFlames));
        var flames = Backdrop(sprite, "Flames").Pin(Align.Bottom);
        glow = Box("Glow").Fill().Hidden().With(background, flames);
        return page.AddToBackground(glow);
    }

    /// <summary>A flame that marks special levels.</summary>
    public static SceneObject Flame() =>
        Art(Brush.Shared("Flame", static () => Sprite.Draw(120, 140, DrawFlame)), "Flame");

    static void DrawFlame(SKCanvas canvas)
    {
        canvas.Fill("M60 4C70 34 108 52 108 92C108 118 88 136 60 136C32 136 12 118 12 92C12 68 30 58 36 36" +
            "C46 44 50 52 50 62C60 46 64 24 60 4Z", Opaque(0xF98C73), Opaque(0xE0532F));
        canvas.Fill("M62 52C68 72 88 80 88 102C88 120 76 130 60 130C44 130 32 120 32 104C32 90 42 84 46 72" +
            "C52 78 54 84 54 90C60 80 64 66 62 52Z", Opaque(0xFFD872), Opaque(0xF2A933));
        canvas.Fill("M61 92C64 102 72 106 72 116C72 124 67 129 60 129C53 129 48 124 48 117C48 110 54 106 56 100" +
            "C59 103 61 98 61 92Z", Opaque(0xFFF6DE));
    }

    static void DrawFlames(SKCanvas canvas)
    {
        DrawRowOfFlames(canvas, 0xF98C73, alpha: 80, width: 150, height: 260, shift: 0);
        DrawRowOfFlames(canvas, 0xF2A933, alpha: 110, width: 120, height: 180, shift: 60);
        DrawRowOfFlames(canvas, 0xFFD872, alpha: 130, width: 90, height: 110, shift: 20);
    }

    /// <summary>Draws a row of flames of different heights across the width of the page.</summary>
    static void DrawRowOfFlames(SKCanvas canvas, uint color, byte alpha, float width, float height, float shift)
    {
        var count = (int)MathF.Round(FlamesWidth / width);
        var step = FlamesWidth / count;
        for (var i = -1; i <= count; i++)
        {
            // The flames beyond either edge match those at the opposite edge, because the image is repeated beside the
            // page.
            var index = (i + count) % count;
            var relativeHeight = 0.75f + 0.25f * MathF.Cos(index * 2.4f);

            canvas.Save();
            canvas.Translate(i * step + shift, FlamesHeight);
            canvas.Scale(step / 100, height * relativeHeight / 100);
            canvas.Fill("M-16 0C-16 -30 10 -42 24 -62C32 -74 34 -88 28 -100C52 -88 66 -66 62 -44" +
                "C72 -50 76 -60 76 -72C96 -56 118 -30 114 0Z", Opaque(color).WithAlpha(alpha));
            canvas.Restore();
        }
    }
}
