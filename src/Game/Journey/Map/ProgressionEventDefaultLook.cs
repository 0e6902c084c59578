/*
 * Draws the artwork of the default look in code and sets its colours.
 * ProgressionEventDefaultConfig.Create reads Awards, Colors and ProgressLine, and each read builds
 * a new object. The sprites they use are requested through Brush.Shared under a name and drawn on
 * canvases of fixed size. Later shapes cover earlier ones, so the order of the drawing calls
 * matters.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Configs;

/// <summary>The default look for journeys without their own assets.</summary>
static class ProgressionEventDefaultLook
{
    /// <summary>
    /// One medallion is built per colour, in this order, so adding a colour here adds an award.
    /// </summary>
    static readonly uint[] medals = [0x2E9C89, 0xCB471F, 0xF5B43C, 0x7FB2E0, 0xA58AE0];

    public static ProgressionEventMapConfig Colors => new()
    {
        GroundColor = Hex(0xC6E7D2),
        ProgressLineMainColor = Hex(0x2E9C89),
        ProgressLineTipColor = Hex(0xE7FFF5),
        ProgressLineParticleEffectColor = Hex(0xFFE9A8),
        PlayButtonGlowColor = Hex(0xFFE9A8),
        RewardLevelNodeGlowColor = Hex(0xFFD36B),
        NonRewardLevelNodeGlowColor = Hex(0xFFFFFF),
        NonRewardLevelNodeShape = Blossom,
    };

    public static MapProgressElementsController ProgressLine =>
        MapProgressElementsController.Build(PathCrossSection, MapCompanion.Build(ButterflyBody, ButterflyWing));

    public static ProgressionEventAwardsConfig Awards => new()
    {
        Name = "Awards",
        awards = [.. medals.Select(BuildMedallion)],
        chestAward = ProgressionEventAward.BuildChest(Art(SmallChest, "SmallChest")),
    };

    static Sprite PathCrossSection => Brush.Shared("Way", static () => Sprite.Draw(24, 92, static canvas =>
    {
        // The three bands are inset by 2, 7 and 14 from the top and bottom of the 92-high canvas,
        // so each leaves a rim of the one before it visible. They span the full width with square
        // corners, which leaves no gap at the sides.
        canvas.RoundRect(new(0, 2, 24, 90), 0, Opaque(0xD8C79E));
        canvas.RoundRect(new(0, 7, 24, 85), 0, Opaque(0xF7EED8));
        canvas.RoundRect(new(0, 14, 24, 78), 0, Opaque(0xFFFAEC));
    }));

    static Sprite ButterflyBody => Brush.Shared("Body", static () => Sprite.Draw(48, 74, static canvas =>
    {
        canvas.Line("M24 24V64", 13, Opaque(0x23443C));
        canvas.Line("M22 14L9 3M26 14L39 3", 3, Opaque(0x23443C));
    }));

    /// <summary>
    /// Holds a single wing, whose root is at the left edge near (2, 52) and which opens to the
    /// right.
    /// </summary>
    static Sprite ButterflyWing => Brush.Shared("Wing", static () => Sprite.Draw(86, 102, static canvas =>
    {
        canvas.Fill(
            "M2 52C10 6 62 -6 78 14C88 34 60 52 40 54C66 62 66 92 44 98C22 100 6 76 2 52Z",
            Opaque(0xFFE08A),
            Opaque(0xF2A933));
        canvas.Fill("M14 48C24 22 52 12 64 22C66 34 46 42 14 48Z", SKColors.White.WithAlpha(120));
    }));

    static Sprite SmallChest => Brush.Shared("SmallChest", static () => Sprite.Draw(360, 320, static canvas =>
    {
        canvas.Shadow(new(10, 40, 350, 310), corner: 40, below: 16, blur: 12, strength: 0.35f);
        canvas.RoundRect(new(10, 150, 350, 320), 30, Opaque(Slab.Green.Lip));
        // Covers the base down to y = 306, so the base shows only in the lowest 14 units and at
        // the rounded corners.
        canvas.RoundRect(new(10, 30, 350, 306), 60, Opaque(0x63D3BB), Opaque(Slab.Green.Bottom));
        // The bands cover x = 62 to 102 and 258 to 298, mirrored about the centre at 180.
        foreach (var x in (ReadOnlySpan<float>)[62, 258])
        {
            canvas.RoundRect(new(x, 28, x + 40, 310), 6, Opaque(0xFFD872), Opaque(0xEDA12C));
        }
        canvas.RoundRect(new(4, 136, 356, 170), 14, Opaque(0xFFD872), Opaque(0xEDA12C));
        canvas.RoundRect(new(146, 124, 214, 200), 18, Opaque(0xF98C73), Opaque(0xEA6348));
    }));

    static Sprite Blossom => Brush.Shared("Blossom", static () => Sprite.Draw(250, 250, static canvas =>
    {
        // With the origin at the centre, each turn of 45 degrees adds to the last, so eight petals
        // close the circle. Their tips reach 121 of the 125 units to the edge.
        canvas.Translate(125, 125);
        for (var petal = 0; petal < 8; petal++)
        {
            canvas.Fill("M0 -20C-46 -40 -44 -112 0 -121C44 -112 46 -40 0 -20Z", SKColors.White, Opaque(0xD9E6DF));
            canvas.RotateDegrees(45);
        }
    }));

    /// <summary>
    /// The index counts from 0 and the names from 1, so the five colours give Medal1 to Medal5.
    /// </summary>
    static SceneObject BuildMedallion(uint color, int index)
    {
        var medal = Brush.Shared("Medal", color, DrawMedal);
        return ProgressionEventAward.BuildMedallion(Art(medal, $"Medal{index + 1}"));
    }

    static Sprite DrawMedal(uint color) => Sprite.Draw(200, 200, canvas =>
    {
        canvas.Fill("M58 0H142L120 90H80Z", Opaque(0xCB471F), Opaque(0xA83C1E));
        canvas.Shadow(new(34, 62, 166, 194), corner: 66, below: 5, blur: 6, strength: 0.35f);
        // A radius of half the side makes the 132-wide square a circle. It hides the lower end of
        // the ribbon, and the 100-wide disc on the same centre leaves a rim of 16.
        canvas.RoundRect(new(34, 62, 166, 194), 66, Opaque(0xFFE08A), Opaque(0xE39A25));
        canvas.RoundRect(new(50, 78, 150, 178), 50, Opaque(color));
        canvas.Fill("M100 164C70 150 70 116 102 92C132 116 132 150 100 164Z", SKColors.White.WithAlpha(230));
    });
}
