/*
 * Draws a chest in code as five separate sprites: body, closed lid, open lid, padlock and shackle.
 * Each property hands Brush.Shared a name and a drawing callback, which paints from back to front,
 * so later shapes cover earlier ones. The body and both lids have the same width, and the closed
 * lid uses the band positions of the body, so the golden bands line up when the parts are stacked.
 */
using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>A green chest with golden bands, in separate parts that can be animated.</summary>
    public static class Chest
    {
        const float Width = 360;
        const float BodyHeight = 200;
        const float LidHeight = 132;
        /// <summary>The width of the golden bands.</summary>
        const float Band = 40;
        const float LeftBand = 56;
        /// <summary>
        /// Mirrors the left band: 360 - 56 - 40 = 264, so this band ends at 304, also 56 from its
        /// edge.
        /// </summary>
        const float RightBand = Width - LeftBand - Band;
        /// <summary>
        /// Both paths are written for a box of 360 by 132 and do not follow changes to Width or
        /// LidHeight.
        /// </summary>
        const string LidShape = "M0 132V76C0 26 34 0 84 0H276C326 0 360 26 360 76V132Z";
        const string LidInside = "M0 132V56C0 20 30 0 74 0H286C330 0 360 20 360 56V132Z";

        public static Sprite Body =>
            Brush.Shared("ChestBody", static () => Sprite.Draw(Width, BodyHeight, DrawBody, bleed: 60));

        /// <summary>The front of the closed lid.</summary>
        public static Sprite Lid =>
            Brush.Shared("ChestLid", static () => Sprite.Draw(Width, LidHeight, DrawLid));

        /// <summary>The visible part of the open lid.</summary>
        public static Sprite OpenLid =>
            Brush.Shared("ChestOpenLid", static () => Sprite.Draw(Width, LidHeight, DrawOpenLid));

        public static Sprite Padlock =>
            Brush.Shared("Padlock", static () => Sprite.Draw(88, 76, DrawPadlock, bleed: 24));

        public static Sprite Shackle =>
            Brush.Shared("Shackle", static () => Sprite.Draw(64, 60, DrawShackle, bleed: 8));

        static void DrawBody(SKCanvas canvas)
        {
            var face = new SKRect(10, 0, Width - 10, BodyHeight - 12);
            canvas.Shadow(face, corner: 26, below: 22, blur: 16, strength: 0.4f);
            // Drawn before the face, which ends at 188, so only the 12 units down to 200 stay
            // visible below it.
            canvas.RoundRect(face with { Top = 40, Bottom = BodyHeight }, 26, Opaque(Slab.Green.Lip));
            canvas.RoundRect(face, 26, Opaque(Slab.Green.Top), Opaque(Slab.Green.Bottom));

            DrawGold(canvas, new(LeftBand, 0, LeftBand + Band, BodyHeight), corner: 6);
            DrawGold(canvas, new(RightBand, 0, RightBand + Band, BodyHeight), corner: 6);
            // Comes last to cover the upper ends of both upright bands.
            DrawGold(canvas, new(0, 0, Width, 34), corner: 14);
        }

        static void DrawLid(SKCanvas canvas)
        {
            canvas.Save();
            using var shape = PathData.Read(LidShape);
            // Cuts the square fill to the curve of the lid. The upright bands start at -10, which
            // keeps their rounded upper corners out of sight.
            canvas.ClipPath(shape, antialias: true);
            canvas.RoundRect(new(0, 0, Width, LidHeight), 0, Opaque(0x63D3BB), Opaque(Slab.Green.Bottom));
            DrawGold(canvas, new(LeftBand, -10, LeftBand + Band, LidHeight), corner: 6);
            DrawGold(canvas, new(RightBand, -10, RightBand + Band, LidHeight), corner: 6);
            canvas.RoundRect(SKRect.Create(118, 14, 92, 11), 5.5f, SKColors.White.WithAlpha(150));
            canvas.Restore();

            DrawGold(canvas, new(0, LidHeight - 30, Width, LidHeight), corner: 14);
        }

        static void DrawOpenLid(SKCanvas canvas)
        {
            canvas.Fill(LidShape, Opaque(0xFFD872), Opaque(0xE39A25));

            canvas.Save();
            canvas.Translate(16, 14);
            // Shrinks the inside to 328 by 118, leaving a golden rim of 16 at the sides and 14 at
            // the top, but none at the bottom.
            canvas.Scale((Width - 32) / Width, (LidHeight - 14) / LidHeight);
            canvas.Fill(LidInside, Opaque(0x15635A), Opaque(0x0F4A42));
            canvas.Restore();
        }

        static void DrawPadlock(SKCanvas canvas)
        {
            canvas.Shadow(new(0, 0, 88, 72), corner: 20, below: 8, blur: 7, strength: 0.4f);
            canvas.RoundRect(new(0, 6, 88, 76), 20, Opaque(0xB23F2A));
            canvas.RoundRect(new(0, 0, 88, 68), 20, Opaque(0xF98C73), Opaque(0xEA6348));
            canvas.Rim(new(0, 0, 88, 68), 20, 3, SKColors.White.WithAlpha(90), inset: 4);
            canvas.Fill("M44 20A10 10 0 0 1 50 38L53 52H35L38 38A10 10 0 0 1 44 20Z", Opaque(0x8C2F1E));
        }

        static void DrawShackle(SKCanvas canvas)
        {
            const string shape = "M8 60V30A24 24 0 0 1 56 30V60";
            // The wider stroke goes first and remains as an outline of 2.5 on either side of the
            // narrower one.
            canvas.Line(shape, 13, Opaque(0x8A8F7C));
            canvas.Line(shape, 8, Opaque(0xE6DCC5));
        }

        static void DrawGold(SKCanvas canvas, SKRect band, float corner)
        {
            canvas.RoundRect(band, corner, Opaque(0xFFD872), Opaque(0xEDA12C));
            canvas.Rim(band, corner, 3, SKColors.White.WithAlpha(90), inset: 2);
        }
    }
}
