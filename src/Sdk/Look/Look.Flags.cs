/*
 * Draws round flags as sprites of 60 by 60 units. Each property passes a drawing delegate to Flag,
 * which obtains the sprite from Brush.Shared, clips the delegate's output to a circle and draws a
 * rim over it. The delegates can therefore paint the full square, either directly or through
 * Stripes.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>Round flags that represent languages.</summary>
    public static class Flags
    {
        const int Side = 60;

        public static Sprite English => Flag(static canvas =>
        {
            const string diagonals = "M0 0L60 60M60 0L0 60";
            const string cross = "M30 0V60M0 30H60";
            canvas.Clear(Opaque(0x2A3F7C));
            canvas.Line(diagonals, 12, Opaque(0xFFFFFF));
            // The red line leaves (12 - 4) / 2 = 4 units of white on either side. The upright
            // cross comes later, so that it covers the diagonals.
            canvas.Line(diagonals, 4, Opaque(0xC8283C));
            canvas.Line(cross, 20, Opaque(0xFFFFFF));
            canvas.Line(cross, 11, Opaque(0xC8283C));
        });

        public static Sprite French => Flag(static canvas =>
        {
            // A quarter turn anticlockwise moves the top stripe to the left, so blue comes first.
            canvas.RotateDegrees(-90, Side / 2f, Side / 2f);
            Stripes(canvas, 0x2C4FA3, 0xFFFFFF, 0xDE3A45);
        });

        public static Sprite German => Flag(static canvas => Stripes(canvas, 0x2B2B2B, 0xD32F2F, 0xFFC93C));
        /// <summary>
        /// The repeated yellow gives four stripes of 15 units, so the yellow band is 30 high.
        /// </summary>
        public static Sprite Spanish => Flag(static canvas => Stripes(canvas, 0xC4252F, 0xFFC52E, 0xFFC52E, 0xC4252F));
        public static Sprite Russian => Flag(static canvas => Stripes(canvas, 0xFFFFFF, 0x2F56B0, 0xD4303A));

        /// <summary>
        /// The compiler fills in the name of the calling property, so English is shared as
        /// "FlagEnglish".
        /// </summary>
        static Sprite Flag(Action<SKCanvas> draw, [CallerMemberName] string name = "") =>
            Brush.Shared("Flag" + name, draw, static draw => Sprite.Draw(Side, Side, canvas =>
            {
                using var round = PathData.Read("M60 30A30 30 0 1 1 0 30A30 30 0 1 1 60 30Z");
                canvas.Save();
                canvas.ClipPath(round, antialias: true);
                draw(canvas);
                // Ends the clip and any rotation by the delegate before the rim is drawn.
                canvas.Restore();

                canvas.Rim(new(0, 0, Side, Side), Side / 2f, 2, Ink.ToSkia().WithAlpha(50));
            }));

        /// <summary>Draws horizontal stripes of equal height, from top to bottom.</summary>
        static void Stripes(SKCanvas canvas, params ReadOnlySpan<uint> colors)
        {
            var height = (float)Side / colors.Length;
            // Each stripe extends to the bottom, so that there are no seams between them.
            for (var i = 0; i < colors.Length; i++)
            {
                canvas.RoundRect(new(0, i * height, Side, Side), corner: 0, Opaque(colors[i]));
            }
        }
    }
}
