/*
 * Paints the garden flowers, buds, stems and fruits from vector paths for the plant definitions in
 * PlantKinds. The properties call Draw in the shared part of this class, some of them through a
 * helper that varies the side or the colours, and Draw hands the name, size and painting code to
 * Brush.Shared. Within a lambda, later shapes cover earlier ones, so the order of the statements
 * is part of the picture. Coordinates have y growing downwards. PlantKinds positions a sprite
 * relative to its box, so changing a size or moving the end of a stem also shifts parts of the
 * plant.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

// The sprites of the tulip, snowdrop, strawberry, rose, lavender, tomato, pumpkin and poinsettia.
static partial class PlantArt
{
    public static Sprite TulipBud => Draw(90, 120, static canvas =>
    {
        // The outline starts and ends at x 45, half the width of 90, and close to the bottom edge.
        // PlantKinds places the bud by its foot, so moving this point would pull the bud off its
        // stem.
        canvas.Fill("M45 118C14 112 6 72 20 38C28 20 38 10 45 3C52 10 62 20 70 38C84 72 76 112 45 118Z",
            Opaque(0xFFB58F), Opaque(0x6FB56B));
        canvas.Line("M45 12Q40 60 45 106M26 44Q24 76 34 100M64 44Q66 76 56 100", 3, Opaque(0x3F8F57).WithAlpha(130));
    });

    public static Sprite Tulip => Draw(150, 170, static canvas =>
    {
        // The middle petal goes first, so the two side petals close over it and leave only its tip
        // showing between them.
        canvas.Fill("M75 166C60 130 54 60 75 4C96 60 90 130 75 166Z", Opaque(0xF06A5C), Opaque(0xB92F45));
        canvas.Fill("M75 168C26 168 4 128 10 82C13 56 22 32 32 12C58 40 78 90 75 168Z",
            Opaque(0xFF9F86), Opaque(0xE04A55));
        // Mirrors the path of the left petal around x 75 (26 becomes 124, 10 becomes 140), so a
        // change to one outline needs the same change in the other. The lighter colours keep the
        // two petals apart.
        canvas.Fill("M75 168C124 168 146 128 140 82C137 56 128 32 118 12C92 40 72 90 75 168Z",
            Opaque(0xFFB093), Opaque(0xE8525A));
        canvas.Line("M30 44Q36 100 64 148M120 44Q114 100 86 148", 4, Opaque(0xFFD9C4).WithAlpha(150));
    });

    /// <summary>A stem that bends to the right, for a flower that hangs from its end.</summary>
    public static Sprite SnowdropStemRight => SnowdropStem(isLeft: false);
    public static Sprite SnowdropStemLeft => SnowdropStem(isLeft: true);

    /// <summary>
    /// A static lambda cannot capture the parameter, so the side travels as the look. Both sides
    /// share the caller name SnowdropStem, and the look is what tells them apart in Brush.Shared.
    /// </summary>
    static Sprite SnowdropStem(bool isLeft) => Draw(140, 330, isLeft, static (canvas, isLeft) =>
    {
        // Mirrors around x 70, half the width, so the left stem stays inside the same box. It must
        // come before the lines, as a transform affects only what is drawn after it.
        if (isLeft) canvas.Scale(-1, 1, 70, 0);
        canvas.Line("M20 328C12 190 14 60 66 26C100 8 128 28 126 62", 10, Opaque(0x4F9A5C));
        canvas.Line("M17 328C9 190 11 60 64 23", 4, Opaque(0xA3D898));
    });

    public static Sprite SnowdropBud => Draw(50, 80, static canvas =>
    {
        canvas.Fill("M25 24C42 34 46 60 25 78C4 60 8 34 25 24Z", Opaque(0xFFFFFF), Opaque(0xD5E2DE));
        // The cap covers the pointed top of the petals. It is centred on x 25, half the width,
        // because the bud hangs from the middle of its top edge.
        canvas.RoundRect(new(15, 4, 35, 32), 10, Opaque(0x8CCB86), Opaque(0x3F8F57));
    });

    public static Sprite Snowdrop => Draw(120, 130, static canvas =>
    {
        // The inner petal and its green mark come before the outer petals, which spread apart
        // towards the bottom and leave it visible between them.
        canvas.Fill("M60 40C76 62 80 92 60 112C40 92 44 62 60 40Z", Opaque(0xE5EFE9), Opaque(0xB4CCC2));
        canvas.Line("M52 96Q60 86 68 96", 6, Opaque(0x5BAE66));
        canvas.Fill("M58 30C26 36 2 78 8 122C36 116 58 82 62 34Z", Opaque(0xFFFFFF), Opaque(0xDCE6EA));
        canvas.Fill("M62 30C94 36 118 78 112 122C84 116 62 82 58 34Z", Opaque(0xFFFFFF), Opaque(0xD3DFE4));
        canvas.Line("M22 106Q28 70 48 48M98 106Q92 70 72 48", 3, Opaque(0xA9BEC6).WithAlpha(130));
        // Drawn last to hide where the outer petals cross, between x 58 and 62.
        canvas.RoundRect(new(46, 4, 74, 42), 14, Opaque(0x8CCB86), Opaque(0x3F8F57));
    });

    public static Sprite Strawberry => Draw(84, 110, static canvas =>
    {
        canvas.Line("M42 26V4", 6, Opaque(0x4F9A5C));
        canvas.Fill("M42 106C20 96 2 64 8 40C12 24 28 20 42 26C56 20 72 24 76 40C82 64 64 96 42 106Z",
            Opaque(0xFF7A66), Opaque(0xC4222F));
        canvas.Line("M24 46V50M42 52V56M60 46V50M30 68V72M54 68V72M42 84V88", 5, Opaque(0xFFE08A));
        // The leaves go over the fruit and the lower end of the stalk, hiding the dip at the top
        // of the outline.
        canvas.Fill("M42 34C34 42 20 42 10 32C20 26 28 20 42 20C56 20 64 26 74 32C64 42 50 42 42 34Z",
            Opaque(0x8FD48A), Opaque(0x3C8F57));
    });

    public static Sprite RoseBud => Draw(80, 110, static canvas =>
    {
        canvas.Fill("M40 4C62 18 70 46 60 74H20C10 46 18 18 40 4Z", Opaque(0xFF9FB6), Opaque(0xD23E68));
        canvas.Line("M40 14Q54 34 46 62M30 28Q28 48 34 66", 4, Opaque(0xA92A52).WithAlpha(150));
        canvas.Fill("M40 106C14 102 8 76 14 56C24 64 32 66 40 84C48 66 56 64 66 56C72 76 66 102 40 106Z",
            Opaque(LeafLight), Opaque(LeafDark));
    });

    public static Sprite Rose => Draw(200, 200, static canvas =>
    {
        // Three rings run from the largest to the smallest, each covering the roots of the one
        // before. Five petals are 72 degrees apart, so starting this ring at 36 and the next at 0
        // puts its petals into the gaps of the next.
        canvas.DrawAround(100, 100, count: 5, startAngle: 36, () => canvas.Fill(
            "M0 0C-62 -18 -66 -78 -22 -94Q0 -100 22 -94C66 -78 62 -18 0 0Z", Opaque(0xF47A9A), Opaque(0xC23A60)));
        canvas.DrawAround(100, 100, count: 5, startAngle: 0, () => canvas.Fill(
            "M0 0C-48 -14 -50 -60 -16 -72Q0 -76 16 -72C50 -60 48 -14 0 0Z", Opaque(0xFF9DB5), Opaque(0xD94C74)));
        canvas.DrawAround(100, 100, count: 3, startAngle: 20, () => canvas.Fill(
            "M0 4C-34 -8 -36 -40 -10 -48Q0 -50 10 -48C36 -40 34 -8 0 4Z", Opaque(0xFFBCCB), Opaque(0xE5658A)));
        canvas.Line("M100 112C78 112 76 84 98 82C118 80 124 106 106 108C94 108 92 96 102 94",
            5, Opaque(0xB02E56).WithAlpha(190));
    });

    public static Sprite LavenderBud => LavenderSpike(0xB9D9A8, 0x7FA97A);
    public static Sprite Lavender => LavenderSpike(0xC9A8F5, 0x7C55C4);

    /// <summary>
    /// Buds and flowers differ only in colour, so the colours form the look. The explicit name
    /// replaces the caller name, which would be LavenderSpike.
    /// </summary>
    static Sprite LavenderSpike(uint light, uint dark) => Draw(64, 400, (light, dark), static (canvas, colors) =>
    {
        var light = Opaque(colors.light);
        var dark = Opaque(colors.dark);
        canvas.Line("M32 398Q28 260 32 120", 7, Opaque(0x6FAE78));

        for (var row = 0; row < 8; row++)
        {
            var y = 20 + row * 19;
            // The half width grows from 9 in the top row to 19 in the sixth and then stays there,
            // which gives the spike its taper.
            var reach = 9 + 2 * Math.Min(row, 5);
            canvas.RoundRect(SKRect.Create(32 - reach, y, reach + 2, 21), 9, light, dark);
            // The right floret sits 4 lower than the left one, so the pairs look staggered. Rows
            // are 19 apart but florets are 21 high, which leaves no gap between them.
            canvas.RoundRect(SKRect.Create(30, y + 4, reach + 2, 21), 9, light, dark);
        }

        // Closes the tip and covers the upper part of the first row.
        canvas.RoundRect(SKRect.Create(23, 4, 18, 26), 9, light, dark);
    }, name: "Lavender");

    public static Sprite Tomato => Draw(100, 104, static canvas =>
    {
        canvas.Fill("M50 18C80 8 98 30 96 56C94 86 74 100 50 100C26 100 6 86 4 56C2 30 20 8 50 18Z",
            Opaque(0xFF8A5E), Opaque(0xCB2C25));
        canvas.Line("M20 44Q17 58 24 70", 8, SKColors.White.WithAlpha(150));
        // The shape points up from the origin, which DrawAround moves to (50, 20). The upright
        // sepal therefore ends at y -8, above the box, but by less than the 12 that Draw passes as
        // bleed.
        canvas.DrawAround(50, 20, count: 5, startAngle: 0, () => canvas.Fill(
            "M-5 2C-10 -10 -6 -20 0 -28C6 -20 10 -10 5 2Z", Opaque(0x7CC686), Opaque(0x2E8B62)));
    });

    public static Sprite SquashBlossom => Draw(130, 130, static canvas =>
    {
        canvas.DrawAround(65, 65, count: 5, startAngle: 0, () => canvas.Fill(
            "M0 0C-30 -14 -26 -46 0 -62C26 -46 30 -14 0 0Z", Opaque(0xFFDE73), Opaque(0xF2982A)));
        canvas.RoundRect(new(53, 53, 77, 77), 12, Opaque(0xFFF0B5), Opaque(0xE08A1C));
    });

    public static Sprite Pumpkin => Draw(260, 210, static canvas =>
    {
        // The stalk comes before the ribs, which start at y 40 and so cover its lower end at y 50.
        canvas.Line("M130 50Q128 22 150 8", 18, Opaque(0x5E9A58));

        // From the outside to the middle, so that each rib covers the edge of its outer neighbour.
        ReadOnlySpan<(float X, float Width, uint Light, uint Dark)> ribs =
        [
            (48, 88, 0xF79A3C, 0xC45E17),
            (212, 88, 0xF79A3C, 0xC45E17),
            (86, 96, 0xFFAE4A, 0xD66C1B),
            (174, 96, 0xFFAE4A, 0xD66C1B),
            (130, 92, 0xFFC266, 0xE57C22),
        ];
        foreach (var (x, width, light, dark) in ribs)
        {
            // X is the middle of a rib, and half the width as corner radius rounds its ends fully.
            // The outermost ribs span 4 to 92 and 168 to 256, which just fits the width of 260.
            canvas.RoundRect(SKRect.Create(x - width / 2, 40, width, 164), width / 2, Opaque(light), Opaque(dark));
        }

        canvas.Line("M112 70Q104 110 112 150", 9, SKColors.White.WithAlpha(110));
    });

    public static Sprite Poinsettia => Draw(320, 320, static canvas =>
    {
        const string Leaf = "M0 0C-34 -34 -40 -84 -14 -112L0 -152L14 -112C40 -84 34 -34 0 0Z";

        canvas.DrawAround(160, 160, count: 7, startAngle: 0, () => canvas.Fill(
            Leaf, Opaque(0xE2473C), Opaque(0x9E1B2C)));
        // Shrinks everything drawn from here on, not just the next ring: the leaves reach about
        // 109 instead of 152. Scaling around the middle of the flower keeps the later shapes
        // centred.
        canvas.Scale(0.72f, 0.72f, 160, 160);
        // Seven leaves are about 51 degrees apart, so a start at 25 places this ring roughly in
        // the gaps of the larger one.
        canvas.DrawAround(160, 160, count: 7, startAngle: 25, () =>
        {
            canvas.Fill(Leaf, Opaque(0xFF7A62), Opaque(0xC92B36));
            canvas.Line("M0 -24V-118", 4, Opaque(0xFFC1A8).WithAlpha(150));
        });
        // Each circle is 18 wide and its centre lies 18 from the middle, so six of them around the
        // flower just touch.
        canvas.DrawAround(160, 160, count: 6, startAngle: 0, () => canvas.RoundRect(
            new(-9, -27, 9, -9), 9, Opaque(0xFFE795), Opaque(0xE0A12A)));
        canvas.RoundRect(new(150, 150, 170, 170), 10, Opaque(0xC7E08A), Opaque(0x7FA83F));
    });
}
