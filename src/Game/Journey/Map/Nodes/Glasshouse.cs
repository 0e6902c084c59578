/*
 * Draws the house and its light overlay from vector paths in the same coordinates, so that the
 * light falls on the panes when one sprite lies over the other. The house is painted from back to
 * front. The overlay paints a glow over the glass and then repeats the frame and door, which would
 * otherwise be tinted. Outlines that touch are tied by their numbers, so moving one means moving
 * its neighbors.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>The sprites of the glasshouse at the end of the path.</summary>
static class Glasshouse
{
    public const float Width = 860;
    public const float Height = 660;

    const string Roof = "M30 300C120 150 270 74 430 60C590 74 740 150 830 300Z";
    const string Walls = "M60 300H800V610H60Z";
    const string Door = "M360 640V410C360 330 500 330 500 410V640Z";

    public static Sprite House =>
        Brush.Shared("Glasshouse", static () => Sprite.Draw(Width, Height, DrawHouse, bleed: 60));

    /// <summary>The overlay that makes the house light up.</summary>
    public static Sprite Light =>
        Brush.Shared("GlasshouseLight", static () => Sprite.Draw(Width, Height, DrawLight));

    static void DrawHouse(SKCanvas canvas)
    {
        canvas.Shadow(new(40, 560, 820, 640), corner: 30, below: 18, blur: 16, strength: 0.35f);
        canvas.Fill(Walls, Opaque(0xDDF3EA), Opaque(0xA9D8C6));
        canvas.Fill(Roof, Opaque(0xF2FCF8), Opaque(0xC3E7D9));
        // Between glass and frame, so that the bars cross the leaves. The wall, from y 536 to 628,
        // later hides their feet at 600.
        DrawPlants(canvas);
        DrawFrame(canvas);
        DrawWall(canvas);
        // The wall runs across the doorway, so the door must follow it.
        DrawDoor(canvas);
        canvas.Fill("M430 6C456 22 458 46 430 62C402 46 404 22 430 6Z", Opaque(0x45BFA5), Opaque(0x1F7F70));
    }

    static void DrawLight(SKCanvas canvas)
    {
        // Alpha falls from 235 to 150 at 240 units and 40 at 480. The eaves' corners, about 412
        // away, still get roughly 71.
        using var light = SKShader.CreateRadialGradient(
            center: new(430, 400),
            radius: 480,
            [Opaque(0xFFF0BE).WithAlpha(235), Opaque(0xFFD36B).WithAlpha(150), Opaque(0xFFD36B).WithAlpha(40)],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        // The panes end at 540, where the brick wall begins, and meet the roof at 300 without
        // overlap, so the glow is not laid on twice.
        foreach (var part in (ReadOnlySpan<string>)[Roof, "M60 300H800V540H60Z"])
        {
            using var shape = PathData.Read(part);
            canvas.DrawPath(shape, paint);
        }

        DrawFrame(canvas);
        DrawDoor(canvas);
        // The door window's arch, extended from 520 down to 636, covers the crossbars.
        canvas.Fill("M378 636V414C378 352 482 352 482 414V636Z", Opaque(0xFFF6DC), Opaque(0xFFD36B));
    }

    static void DrawPlants(SKCanvas canvas)
    {
        canvas.Save();
        using var inside = PathData.Read(Walls);
        // Cuts off leaves that lean out of the house: the first reaches about x 53, past the wall
        // at 60.
        canvas.ClipPath(inside, antialias: true);

        ReadOnlySpan<(float X, float Length, float Lean, uint Color)> leaves =
        [
            (110, 210, -14, 0x5BAA90),
            (150, 260, 8, 0x43937A),
            (215, 180, 22, 0x5BAA90),
            (290, 240, -8, 0x4F9F85),
            (570, 250, 10, 0x4F9F85),
            (650, 190, -20, 0x5BAA90),
            (712, 270, -4, 0x43937A),
            (760, 200, 16, 0x5BAA90),
        ];
        foreach (var (x, length, lean, color) in leaves)
        {
            canvas.Save();
            canvas.Translate(x, 600);
            canvas.RotateDegrees(lean);
            // The leaf is 100 units tall with its foot at the origin, so a length of 210 scales it
            // by 2.1, and it leans around its foot.
            canvas.Scale(length / 100);
            canvas.Fill("M0 0C-24 -20 -22 -66 2 -100C26 -66 26 -22 0 0Z", Opaque(color).WithAlpha(170));
            canvas.Restore();
        }
        canvas.Restore();
    }

    static void DrawFrame(SKCanvas canvas)
    {
        canvas.Line(
            "M430 60V300M430 60C300 96 210 180 176 300M430 60C560 96 650 180 684 300"
            + "M430 60C360 110 316 190 300 300M430 60C500 110 544 190 560 300",
            7,
            SKColors.White);
        canvas.Line("M104 214Q430 130 756 214", 6, SKColors.White);
        // The uprights continue the roof bars at the same x, and the crossbar leaves 360 to 500
        // free for the door.
        canvas.Line("M176 300V540M300 300V540M560 300V540M684 300V540M60 420H360M500 420H800", 7, SKColors.White);
        canvas.Line(Roof, 13, Opaque(0xFFFEFA));
        canvas.Line("M60 300V600M800 300V600", 13, Opaque(0xFFFEFA));
        canvas.RoundRect(new(18, 290, 842, 316), 13, Opaque(0xFFFFFF), Opaque(0xDCE8E2));
    }

    static void DrawWall(SKCanvas canvas)
    {
        canvas.RoundRect(new(44, 540, 816, 640), 16, Opaque(0xC9BC9E));
        var front = new SKRect(44, 536, 816, 628);
        canvas.RoundRect(front, 16, Opaque(0xFBF7EC), Opaque(0xE6DCC5));

        canvas.Save();
        canvas.ClipRect(front);
        for (var row = 0; row < 2; row++)
        {
            for (var brick = 0; brick < 10; brick++)
            {
                // The second row shifts left by half the spacing of 84, so its first brick starts
                // at 22 and the clip cuts it at 44. Its tenth, at 778, fills the right end.
                var place = SKRect.Create(64 + brick * 84 - row * 42, 552 + row * 36, 66, 26);
                canvas.RoundRect(place, 8, Opaque(0xDDD0B2).WithAlpha(130));
            }
        }
        canvas.Restore();
    }

    static void DrawDoor(SKCanvas canvas)
    {
        canvas.Fill("M340 652V408C340 306 520 306 520 408V652Z", Opaque(0xFFFEFA), Opaque(0xE6DCC5));
        canvas.Fill(Door, Opaque(0x2E9C89), Opaque(0x17695D));
        canvas.Fill("M378 520V414C378 352 482 352 482 414V520Z", Opaque(0xD6EEE3), Opaque(0xA9D8C6));
        canvas.Line("M430 366V520M378 446H482", 6, Opaque(0x2E9C89));
        canvas.RoundRect(new(468, 556, 484, 572), 8, Opaque(0xFFD36B));
        canvas.RoundRect(new(316, 634, 544, 660), 10, Opaque(0xE6DCC5), Opaque(0xC9BC9E));
    }
}
