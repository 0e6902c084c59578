/*
 * Paints the stems, leaves, buds, blossoms and fruits of the larger plants as layered vector
 * shapes. The properties pass a size and a static lambda to Draw in the shared part of the class,
 * which obtains the sprite from Brush.Shared. Repeated petals go through DrawAround and the cactus
 * spines through DrawSpines; both restore the canvas after each copy, so their transforms do not
 * add up. PlantKinds places these sprites by points of their boxes, so sizes and the ends of stems
 * must stay in step with the positions there.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

// The sprites of the sunflower, cactus, orchid and lemon tree. Other plants reuse some of them.
static partial class PlantArt
{
    /// <summary>
    /// Also the stem of the tulip, rose, tomato and poinsettia in PlantKinds, so a change here
    /// alters those plants too. Its top lies 428 above the bottom edge, and buds and flowers are
    /// positioned to meet it.
    /// </summary>
    public static Sprite SunflowerStem => Draw(60, 440, static canvas =>
    {
        canvas.Line("M30 438C10 300 48 170 30 12", 21, Opaque(StemDark));
        // The same curve moved 3 to the left and drawn thinner, which leaves the dark stroke
        // visible mostly on the right as shading.
        canvas.Line("M27 438C7 300 45 170 27 12", 9, Opaque(StemLight));
    });

    public static Sprite SunflowerBud => Draw(130, 140, static canvas =>
    {
        canvas.Fill("M65 8C86 22 98 46 92 74H38C32 46 44 22 65 8Z", Opaque(0xFFDE73), Opaque(0xF5A62B));
        canvas.Line("M65 14V60M52 26Q48 46 50 66M78 26Q82 46 80 66", 4, Opaque(0xDB8416).WithAlpha(150));
        // The sepals come last because they hide the flat lower edge of the petals at y 74.
        canvas.Fill(
            "M65 134C28 134 10 104 16 62C32 66 40 60 46 44C54 56 58 58 65 40" +
            "C72 58 76 56 84 44C90 60 98 66 114 62C120 104 102 134 65 134Z",
            Opaque(LeafLight), Opaque(LeafDark));
    });

    public static Sprite Sunflower => Draw(300, 300, static canvas =>
    {
        // Fourteen petals are about 25.7 degrees apart, so turning the back ring by 13 shows its
        // petals in the gaps of the front ring. They start 40 from the middle, where the disc with
        // its radius of 66 hides their roots.
        canvas.DrawAround(150, 150, count: 14, startAngle: 13, () => canvas.Fill(
            "M0 -40C-30 -74 -26 -118 0 -146C26 -118 30 -74 0 -40Z", Opaque(0xF9B52F), Opaque(0xDE7F12)));
        canvas.DrawAround(150, 150, count: 14, startAngle: 0, () =>
        {
            canvas.Fill("M0 -40C-27 -70 -24 -108 0 -136C24 -108 27 -70 0 -40Z", Opaque(0xFFE27A), Opaque(0xF8AE2C));
            canvas.Line("M0 -62V-112", 3, Opaque(0xE8921D).WithAlpha(150));
        });

        canvas.RoundRect(new(84, 84, 216, 216), 66, Opaque(0x6D3F1C));
        // The lighter disc is smaller and sits 2 higher than the dark one, so the dark edge is 2
        // wide at the top and 6 at the bottom.
        canvas.RoundRect(new(88, 86, 212, 210), 62, Opaque(0xA8682F), Opaque(0x7A4720));

        const float GoldenAngle = 2.39996f;   // in radians
        // Places the seeds on a spiral. The golden angle keeps them from lining up in spokes, and
        // the square root keeps their density even, because the area grows with the square of the
        // reach. The last seed, i = 69, lies about 55.7 from the middle and so stays within the
        // disc's radius of 62.
        for (var i = 0; i < 70; i++)
        {
            var angle = i * GoldenAngle;
            var reach = 6.7f * MathF.Sqrt(i);
            // The corner is the seed's centre minus half its size of 6. The spiral is therefore
            // centred on (150, 148), the middle of the lighter disc.
            var seed = SKRect.Create(147 + reach * MathF.Cos(angle), 145 + reach * MathF.Sin(angle), 6, 6);
            // The first 26 seeds, up to 33.5 from the middle, form the light centre. The u suffix
            // is needed because the conditional would otherwise be an int, which does not convert
            // to uint implicitly.
            canvas.RoundRect(seed, 3, Opaque(i < 26 ? 0xD99A4Eu : 0x5A3214u));
        }
    });

    public static Sprite CactusBody => Draw(200, 320, static canvas =>
    {
        // The box ends at 400 although the sprite is 320 high. The lower rounding starts only at y
        // 304, so the sides are still almost straight at the bottom edge.
        canvas.RoundRect(new(4, 4, 196, 400), 96, Opaque(0x77CFA0), Opaque(0x25805F), reach: 0.8f);
        canvas.Line("M58 38Q34 110 40 318M100 12V318M142 38Q166 110 160 318", 7, Opaque(0x1D6B50).WithAlpha(110));
        canvas.Line("M36 66Q22 110 22 180", 10, SKColors.White.WithAlpha(80));
        canvas.DrawSpines(78, 60, count: 5, spacing: 52);
        // Starts 24 lower than the left column, about half the spacing of 52, so the spines
        // alternate. The last one is at 84 + 4 * 52 = 292, still inside the body.
        canvas.DrawSpines(122, 84, count: 5, spacing: 52);
    });

    /// <summary>A cactus arm for the right side, bending upwards. It is attached near its lower left corner.</summary>
    public static Sprite CactusArmRight => CactusArm(isLeft: false);
    public static Sprite CactusArmLeft => CactusArm(isLeft: true);

    /// <summary>
    /// The side is the look, which keeps the lambda static and distinguishes two sprites that share
    /// the name CactusArm.
    /// </summary>
    static Sprite CactusArm(bool isLeft) => Draw(130, 190, isLeft, static (canvas, isLeft) =>
    {
        // Flips around x 65, half the width. The attachment point moves to the other edge, which
        // is why PlantKinds gives the left arm a pivot of x 1 instead of 0.
        if (isLeft) canvas.Scale(-1, 1, 65, 0);
        canvas.Line("M10 142H48Q84 142 84 106V48", 78, Opaque(0x2E8D69));
        // Thinner and moved 4 up and left, so along the upright part the dark stroke shows 12 wide
        // on the right but only 4 on the left.
        canvas.Line("M10 138H46Q80 138 80 102V46", 62, Opaque(0x58B189));
        canvas.Line("M62 40V96Q62 118 44 122", 7, SKColors.White.WithAlpha(90));
        canvas.Line("M92 40V104Q90 140 58 148", 5, Opaque(0x1D6B50).WithAlpha(90));
        canvas.DrawSpines(78, 44, count: 2, spacing: 46);
        // With a single spine the spacing has no effect.
        canvas.DrawSpines(50, 136, count: 1, spacing: 0);
    });

    public static Sprite CactusBud => Draw(56, 64, static canvas =>
    {
        canvas.Fill("M28 2C46 18 52 40 44 60H12C4 40 10 18 28 2Z", Opaque(0xFF9FB6), Opaque(0xDD4F78));
        canvas.Line("M28 12V54M18 26Q14 40 18 56M38 26Q42 40 38 56", 3, Opaque(0xB7335D).WithAlpha(140));
    });

    public static Sprite CactusBlossom => Draw(150, 150, static canvas =>
    {
        // Nine petals are 40 degrees apart, so starting at 20 centres the back ring in the gaps of
        // the front one.
        canvas.DrawAround(75, 75, count: 9, startAngle: 20, () => canvas.Fill(
            "M0 -8C-20 -30 -18 -56 0 -74C18 -56 20 -30 0 -8Z", Opaque(0xF46C93), Opaque(0xC63A68)));
        canvas.DrawAround(75, 75, count: 9, startAngle: 0, () => canvas.Fill(
            "M0 -6C-17 -26 -15 -48 0 -64C15 -48 17 -26 0 -6Z", Opaque(0xFFC2D2), Opaque(0xF3789C)));
        canvas.RoundRect(new(56, 56, 94, 94), 19, Opaque(0xFFE795), Opaque(0xF2AE35));
    });

    /// <summary>
    /// PlantKinds also uses this leaf for the snowdrop, tulip and lavender.
    /// </summary>
    public static Sprite OrchidLeaf => Draw(100, 260, static canvas =>
    {
        canvas.Fill("M50 258C24 214 2 150 14 86C20 50 36 20 56 2C76 24 92 58 94 96C98 158 74 220 50 258Z",
            Opaque(0x7FCB91), Opaque(0x237A5B));
        canvas.Line("M50 240Q46 130 56 30", 5, Opaque(Vein).WithAlpha(120));
        canvas.Line("M28 96Q24 130 32 166", 7, SKColors.White.WithAlpha(70));
    });

    /// <summary>
    /// The curve starts at (40, 468) and ends at (340, 108). PlantKinds puts the stem's pivot at
    /// the start and the outermost bud at the end, so both points must move together with the
    /// numbers there.
    /// </summary>
    public static Sprite OrchidStem => Draw(360, 470, static canvas =>
    {
        canvas.Line("M40 468C14 300 26 96 148 36C226 0 304 34 340 108", 13, Opaque(0x4F8F57));
        canvas.Line("M37 468C11 300 23 94 146 33", 5, Opaque(0x9DD18E));
    });

    public static Sprite OrchidBud => Draw(50, 62, static canvas =>
    {
        canvas.Fill("M25 2C42 14 48 36 40 52C34 62 16 62 10 52C2 36 8 14 25 2Z", Opaque(0xE9C8FF), Opaque(0xA463D2));
        canvas.Line("M25 8Q21 32 25 56", 3, Opaque(0x7F3FB0).WithAlpha(130));
    });

    public static Sprite Orchid => Draw(170, 170, static canvas =>
    {
        canvas.DrawAround(85, 85, count: 3, startAngle: 0, () => canvas.Fill(
            "M0 -8C-30 -24 -28 -62 0 -82C28 -62 30 -24 0 -8Z", Opaque(0xE7C4FF), Opaque(0xB97AE4)));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            canvas.Save();
            canvas.Translate(85, 85);
            // Mirrors the right petal for side -1. The origin must already be at the flower's
            // middle, or the petal would flip around the edge of the sprite.
            canvas.Scale(side, 1);
            canvas.Fill("M4 0C20 -48 66 -54 82 -22C92 4 64 34 4 6Z", Opaque(0xF7E3FF), Opaque(0xC78BEE));
            canvas.Line("M16 -4Q44 -20 70 -18M18 2Q44 2 64 2", 2.5f, Opaque(0xA55FD6).WithAlpha(130));
            canvas.Restore();
        }
        // The lip covers the inner ends of the petals, and the yellow centre then covers the top
        // of the lip.
        canvas.Fill("M85 78C104 82 110 98 100 108C96 122 90 126 85 132C80 126 74 122 70 108C60 98 66 82 85 78Z",
            Opaque(0xE55AA8), Opaque(0xA32A7A));
        canvas.RoundRect(new(75, 74, 95, 94), 10, Opaque(0xFFE795), Opaque(0xF2AE35));
    });

    public static Sprite Trunk => Draw(90, 330, static canvas =>
    {
        canvas.Fill("M24 330C34 230 36 110 28 6H60C52 110 56 230 68 330Z", Opaque(0xB98A5E), Opaque(0x7B5230));
        canvas.Line("M40 312Q45 190 40 60", 6, Opaque(0xDDB488).WithAlpha(170));
    });

    /// <summary>A part of a tree's foliage.</summary>
    public static Sprite Crown => Draw(280, 240, static canvas =>
    {
        canvas.Fill(
            "M40 176C6 160 -2 112 28 90C20 50 62 22 96 36C118 -4 178 0 196 34C238 24 272 62 256 100" +
            "C286 124 276 172 240 180C222 222 168 232 140 212C108 234 56 222 40 176Z",
            Opaque(0x7ECB8B), Opaque(0x24795A));
        canvas.Line(
            "M58 84Q70 62 94 62M118 50Q136 34 160 42M190 72Q210 66 224 82M62 146Q74 128 96 130" +
            "M122 112Q142 98 162 108M186 148Q204 136 222 146M112 180Q130 168 150 178",
            9, Opaque(0xA9E3A4).WithAlpha(150));
    });

    /// <summary>
    /// Also the blossom of the strawberry in PlantKinds.
    /// </summary>
    public static Sprite LemonBlossom => Draw(64, 64, static canvas =>
    {
        canvas.DrawAround(32, 32, count: 5, startAngle: 0, () => canvas.Fill(
            "M0 -4C-14 -12 -12 -26 0 -31C12 -26 14 -12 0 -4Z", Opaque(0xFFFFFF), Opaque(0xF2E6D6)));
        canvas.RoundRect(new(24, 24, 40, 40), 8, Opaque(0xFFD872), Opaque(0xF2A933));
    });

    public static Sprite Lemon => Draw(84, 104, static canvas =>
    {
        canvas.Line("M42 14V4", 7, Opaque(0x3C7A4C));
        canvas.Fill("M42 12C70 14 82 40 76 64C72 82 56 88 50 98Q42 104 34 98C28 88 12 82 8 64C2 40 14 14 42 12Z",
            Opaque(0xFFF08A), Opaque(0xF5B81F));
        canvas.Line("M22 42Q18 54 24 66", 8, SKColors.White.WithAlpha(190));
        // The leaf comes last, so it overlaps the lower end of the stalk and the top of the fruit.
        canvas.Fill("M42 14C52 -2 70 0 80 8C72 22 54 26 42 14Z", Opaque(0x6FC07E));
    });

    /// <summary>
    /// Draws a column of small crosses, each 14 wide and centred on its point, going down from (x,
    /// y). A count of zero draws nothing.
    /// </summary>
    static void DrawSpines(this SKCanvas canvas, float x, float y, int count, float spacing)
    {
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.Translate(x, y + i * spacing);
            canvas.Line("M-7 -7L7 7M7 -7L-7 7", 3, Opaque(0xF6F3D5).WithAlpha(220));
            canvas.Restore();
        }
    }
}
