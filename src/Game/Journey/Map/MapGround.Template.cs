using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MapGround
{
    const float Width = 1080;
    const float Height = 1200;

    public static SceneObject Build()
    {
        var whole = Box("Ground").Fill().Add(out MapGround ground);
        var lawn = Art(Lawn(Color.White), "Lawn").Pin(Align.Bottom).Get(out Image picture);
        picture.RepeatsInMargins = true;
        ground.pictures = [picture];
        return whole.With(lawn);
    }

    /// <summary>
    /// Draws the lawn in its final colour. Without a graphics card, tinting a white sprite would require a second copy
    /// of its pixels.
    /// </summary>
    static Sprite Lawn(Color color) => Brush.Shared("Lawn", color.ToSkia(), static color =>
        Sprite.Draw(Width, Height, canvas => DrawLawn(canvas, color)));

    /// <summary>Draws the lawn so that it can be tiled without visible seams.</summary>
    static void DrawLawn(SKCanvas canvas, SKColor color)
    {
        canvas.RoundRect(new(0, 0, Width, Height), corner: 0, color);

        ReadOnlySpan<(float X, float Y, float Length, float Lean)> patches =
        [
            (150, 180, 520, 24),
            (930, 420, 620, -18),
            (300, 760, 560, 14),
            (860, 1010, 480, -30),
            (120, 1130, 420, 40),
        ];
        foreach (var (x, y, length, lean) in patches)
        {
            DrawWrapped(canvas, x, y, reach: 0.6f * length, c => DrawPatch(c, length, lean));
        }

        for (var i = 0; i < 64; i++)
        {
            // Distribute the tufts evenly, but without a visible pattern.
            var x = i * 0.618034f % 1 * Width;
            var y = i * 0.754878f % 1 * Height;
            var size = 0.75f + i * 0.569840f % 1 * 0.5f;
            DrawWrapped(canvas, x, y, reach: 30 * size, c => DrawTuft(c, size));
        }
    }

    /// <summary>Draws a shape. Parts that extend past one edge wrap around to the opposite edge.</summary>
    static void DrawWrapped(SKCanvas canvas, float x, float y, float reach, Action<SKCanvas> draw)
    {
        foreach (var right in (ReadOnlySpan<float>)[-Width, 0, Width])
        {
            foreach (var down in (ReadOnlySpan<float>)[-Height, 0, Height])
            {
                canvas.Save();
                canvas.Translate(x + right, y + down);
                if (!canvas.QuickReject(new SKRect(-reach, -reach, reach, reach))) draw(canvas);
                canvas.Restore();
            }
        }
    }

    static void DrawPatch(SKCanvas canvas, float length, float lean)
    {
        canvas.RotateDegrees(lean);
        canvas.Scale(length / 100);
        canvas.Fill(
            "M-50 4C-46 -22 -16 -26 6 -22C34 -18 54 -8 50 8C46 24 14 26 -10 24C-34 22 -54 22 -50 4Z",
            Opaque(0x204030).WithAlpha(9));
    }

    static void DrawTuft(SKCanvas canvas, float size)
    {
        canvas.Scale(size);
        canvas.Line("M-9 0Q-8 -10 -13 -17M0 0Q0 -14 1 -22M9 0Q8 -9 13 -15", 4, Opaque(0x204030).WithAlpha(20));
    }
}
