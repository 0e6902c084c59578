/*
 * Holds the sprites common to several plants and the helpers that the whole class paints with. A
 * sprite property calls Draw, which takes the property's name from the compiler and passes it to
 * Brush.Shared with the size, the look and the painting delegate; Sprite.Draw then runs that
 * delegate on a canvas. Pots skip Draw and go to Brush.Shared directly, with their glaze as the
 * look. Painting delegates should be static: a capturing lambda yields a new, unequal delegate on
 * each call, and the delegate is part of what Brush.Shared receives.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>The sprites that make up the plants.</summary>
static partial class PlantArt
{
    /// <summary>
    /// These colours hold only red, green and blue; Opaque turns them into canvas colours. The leaf
    /// pair also colours the sepals of SunflowerBud and RoseBud.
    /// </summary>
    const uint LeafLight = 0x8AD29A;
    const uint LeafDark = 0x2E8B62;
    const uint Vein = 0xD9F3CF;
    /// <summary>
    /// Sprout and Tomato write this same value out, so a change here does not reach them.
    /// </summary>
    const uint StemLight = 0x7CC686;
    const uint StemDark = 0x3C9560;

    /// <summary>An upright leaf on its stalk.</summary>
    public static Sprite BroadLeaf => Draw(120, 170, static canvas =>
    {
        canvas.Line("M60 168Q60 150 60 130", 9, Opaque(StemDark));
        canvas.Fill("M60 146C20 150 2 118 8 82C14 46 44 30 62 2C78 32 108 48 112 84C116 120 98 150 60 146Z",
            Opaque(LeafLight), Opaque(LeafDark));
        canvas.Line("M60 146Q57 80 62 26M59 118Q38 108 26 88M59 118Q82 108 96 88M59 88Q44 80 36 62M59 88Q76 80 86 62",
            3.5f, Opaque(Vein).WithAlpha(130));
    });

    public static Sprite Sprout => Draw(150, 130, static canvas =>
    {
        canvas.Line("M75 128Q72 94 75 62", 13, Opaque(0x7CC686));
        // Both leaves start at (75, 66), just below the top of the stalk, and cover its end.
        canvas.Fill("M75 66C48 70 14 58 6 22C40 10 74 28 75 66Z", Opaque(0xA6E29F), Opaque(0x4FAE6C));
        canvas.Fill("M75 66C76 34 104 14 142 18C138 54 108 72 75 66Z", Opaque(0xB7EBA9), Opaque(0x5ABA73));
        canvas.Line("M70 58Q48 42 24 32M82 56Q102 38 126 30", 3, Opaque(Vein).WithAlpha(170));
    });

    /// <summary>The soil above the rim of a pot.</summary>
    public static Sprite Soil => Draw(210, 44, static canvas =>
    {
        canvas.Fill("M4 44C20 14 62 2 105 2C148 2 190 14 206 44Z", Opaque(0x9A6B45), Opaque(0x6B4326));
        canvas.Line("M52 22H54M84 13H87M126 15H128M156 25H158M104 28H106", 6, Opaque(0xC08F62));
    });

    public static Sprite Seed => Draw(44, 52, static canvas =>
    {
        canvas.Fill("M22 2C36 14 42 30 36 42C30 52 14 52 8 42C2 30 8 14 22 2Z", Opaque(0xFFE2A6), Opaque(0xD9963F));
        canvas.Line("M16 20Q12 30 15 38", 4, SKColors.White.WithAlpha(170));
    });

    /// <summary>A glazed pot with a broad rim.</summary>
    public static Sprite Pot(Slab glaze) => Brush.Shared("Pot", glaze, DrawPot);

    /// <summary>
    /// The lambda may capture the glaze here, because Brush.Shared gets the method DrawPot and the
    /// glaze, not this lambda.
    /// </summary>
    static Sprite DrawPot(Slab glaze) => Sprite.Draw(270, 210, canvas =>
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11);
        using var shadow = new SKPaint { IsAntialias = true, Color = new(0x5B, 0x4A, 0x2A, 110), MaskFilter = soft };
        // The oval reaches y 216, and a blur of 11 fades over roughly three times that distance,
        // so the shadow ends near 249. That is 39 below the height of 210, hence the bleed of 40
        // instead of 12.
        canvas.DrawOval(135, 203, 118, 13, shadow);

        // The body in the lip colour ends 10 lower than the glazed body drawn over it, which
        // leaves a dark edge along the bottom.
        canvas.Fill("M30 50H240L216 182C213 200 204 208 188 208H82C66 208 57 200 54 182Z", Opaque(glaze.Lip));
        canvas.Fill("M30 50H240L217 172C214 190 205 198 189 198H81C65 198 56 190 53 172Z",
            Opaque(glaze.Top), Opaque(glaze.Bottom));
        // A translucent band just below the rim, which reads as the rim's shadow on the body.
        canvas.Fill("M34 72H236L232 94H38Z", Opaque(glaze.Lip).WithAlpha(90));
        canvas.Line("M62 118Q64 144 71 168", 12, SKColors.White.WithAlpha(110));

        // The rim follows the body because it covers the body's upper edge at y 50. Its dark layer
        // ends at 76 and the glazed one at 67, so a strip of 9 remains as the lower lip.
        canvas.RoundRect(new(8, 8, 262, 76), 22, Opaque(glaze.Lip));
        canvas.RoundRect(new(8, 2, 262, 67), 22, Opaque(glaze.Top), Opaque(glaze.Bottom));
        canvas.Rim(new(8, 2, 262, 67), 22, 3, SKColors.White.WithAlpha(glaze.Shine), inset: 5);
        canvas.RoundRect(SKRect.Create(32, 15, 74, 10), 5, SKColors.White.WithAlpha(150));
    }, bleed: 40);

    /// <param name="draw">Must be static.</param>
    static Sprite Draw(float width, float height, Action<SKCanvas> draw, [CallerMemberName] string name = "") =>
        Draw(width, height, draw, static (canvas, draw) => draw(canvas), name);

    /// <inheritdoc cref="Brush.Shared{TLook}"/>
    static Sprite Draw<TLook>(
        float width, float height, TLook look, Action<SKCanvas, TLook> draw, [CallerMemberName] string name = "") =>
        Brush.Shared(name, (width, height, look, draw), static art => Sprite.Draw(
            art.width, art.height, canvas => art.draw(canvas, art.look), bleed: 12));

    /// <summary>Draws copies of a shape, evenly spaced around a point.</summary>
    static void DrawAround(this SKCanvas canvas, float x, float y, int count, float startAngle, Action draw)
    {
        // Each copy is rotated from the same saved state, so the shape must be drawn relative to
        // the origin. Five copies from 36 land at 36, 108, 180, 252 and 324 degrees. The float
        // literal keeps the division from dropping fractions, as with 360 / 7.
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(startAngle + i * 360f / count);
            draw();
            canvas.Restore();
        }
    }
}
