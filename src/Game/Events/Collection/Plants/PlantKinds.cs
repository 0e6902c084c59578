/*
 * Defines each plant as a name, a pot glaze, six values for its growth stages and a list of parts.
 * A part has a sprite, a position with y pointing up, a pivot as fractions of the sprite from its
 * lower left corner, a tilt and six sizes, one per stage, where 0 leaves the part out. Positive
 * tilts lean to the left. The properties build a new kind on each call, and All calls them once,
 * when it is initialised. Fan, Hang and Scatter expand into parts that are spread into these
 * lists. Sprites named like a plant need the PlantArt prefix, because the property here hides the
 * imported one.
 */
using static Zorvane.Scripts.UI.CollectionEvents.PlantArt;
using static Zorvane.Scripts.UI.CollectionEvents.PlantPart;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>The plants that ship with the game.</summary>
static class PlantKinds
{
    /// <summary>
    /// Add new plants at the end: their position is their ID, which the server and the players' progress refer to.
    /// </summary>
    public static IReadOnlyList<PlantKind> All { get; } =
    [
        Sunflower, Cactus, Orchid, LemonTree, Snowdrop, Tulip,
        Strawberry, Rose, Lavender, Tomato, Pumpkin, Poinsettia,
    ];

    /// <summary>
    /// Read the sizes by column to see a stage. The top of the stem, at -12 + 428 = 416, carries
    /// the sprout in the third and fourth stages, the bud in the fifth and the flower in the last.
    /// Each replaces the one before by having 0 where the next begins, so the columns must be
    /// changed together.
    /// </summary>
    static PlantKind Sunflower => new("Sunflower", Slab.Green, [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(0, -12), Foot, 0, [0, 0, 1, 1, 1, 1]),
        new(BroadLeaf, new(-6, 286), Foot, 52, [0, 0, 0, 0, 0.72f, 0.8f]),
        new(BroadLeaf, new(4, 232), Foot, -56, [0, 0, 0, 0.85f, 0.95f, 0.95f]),
        new(BroadLeaf, new(-8, 150), Foot, 60, [0, 0, 1, 1.05f, 1.1f, 1.1f]),
        new(BroadLeaf, new(-6, 92), Foot, -64, [0, 0, 1, 1.1f, 1.2f, 1.2f]),
        new(PlantArt.Sprout, new(-1, 380), Foot, 0, [0, 0, 1, 0.9f, 0, 0]),
        new(SunflowerBud, new(0, 392), Foot, 0, [0, 0, 0, 0, 1, 0]),
        new(PlantArt.Sunflower, new(0, 430), Middle, 0, [0, 0, 0, 0, 0, 1]),
    ]);

    /// <summary>
    /// Differs from the other kinds in showing a part as early as the second stage: the body has
    /// size 1 there, and the second growth value is 0.34 instead of 0. The arms pivot on the edge
    /// that faces the body, a fifth of the way up, so they grow out of the body when their size
    /// changes. The left arm appears one stage after the right one.
    /// </summary>
    static PlantKind Cactus => new("Cactus", new(0xF9A08A, 0xEA6A4F, 0xB23F2A), [0, 0.34f, 0.58f, 0.8f, 0.94f, 1],
    [
        new(CactusArmRight, new(66, 70), new(0, 0.2f), 0, [0, 0, 0, 0.8f, 1, 1]),
        new(CactusArmLeft, new(-66, 120), new(1, 0.2f), 0, [0, 0, 0, 0, 0.85f, 0.9f]),
        new(CactusBody, new(0, -30), Foot, 0, [0, 1, 1, 1, 1, 1]),
        new(CactusBud, new(0, 278), Foot, 0, [0, 0, 0, 0, 1, 0]),
        new(CactusBud, new(-62, 250), Foot, 32, [0, 0, 0, 0, 0.8f, 0]),
        new(CactusBlossom, new(-66, 262), Middle, 20, [0, 0, 0, 0, 0, 0.74f]),
        new(CactusBlossom, new(148, 222), Middle, 0, [0, 0, 0, 0, 0, 0.66f]),
        new(CactusBlossom, new(12, 306), Middle, 0, [0, 0, 0, 0, 0, 1.1f]),
    ]);

    /// <summary>
    /// The stem's pivot of 0.11 times its width of 360 is about 40, where its curve starts, so it
    /// stays rooted while it grows. At size 1 the curve ends 300 to the right of and 362 above that
    /// point, at about (260, 354), which is where the first bud hangs at (262, 348). That bud
    /// remains in the last stage, while the other three give way to flowers.
    /// </summary>
    static PlantKind Orchid => new("Orchid", new(0xC9B4F0, 0x8F74CC, 0x5E4793, 110), [0, 0, 0.55f, 0.8f, 0.94f, 1],
    [
        new(OrchidStem, new(-40, -8), new(0.11f, 0), 0, [0, 0, 0, 0.6f, 1, 1]),
        new(OrchidLeaf, new(-10, -14), Foot, 62, [0, 0, 0, 0.9f, 1, 1]),
        new(OrchidLeaf, new(10, -14), Foot, -64, [0, 0, 0, 0.9f, 1, 1]),
        new(OrchidLeaf, new(-6, -14), Foot, 28, [0, 0, 0.9f, 0.8f, 0.85f, 0.85f]),
        new(OrchidLeaf, new(8, -14), Foot, -30, [0, 0, 1, 0.8f, 0.8f, 0.8f]),
        new(OrchidBud, new(262, 348), new(0.5f, 1), 0, [0, 0, 0, 0, 1, 1.05f]),
        new(OrchidBud, new(204, 408), new(0.5f, 1), 0, [0, 0, 0, 0, 1, 0]),
        new(OrchidBud, new(128, 438), new(0.5f, 1), 0, [0, 0, 0, 0, 1, 0]),
        new(OrchidBud, new(48, 418), new(0.5f, 1), 0, [0, 0, 0, 0, 1, 0]),
        new(PlantArt.Orchid, new(-30, 300), Middle, 14, [0, 0, 0, 0, 0, 0.78f]),
        new(PlantArt.Orchid, new(204, 372), Middle, -16, [0, 0, 0, 0, 0, 0.82f]),
        new(PlantArt.Orchid, new(28, 398), Middle, 8, [0, 0, 0, 0, 0, 0.95f]),
        new(PlantArt.Orchid, new(122, 420), Middle, -6, [0, 0, 0, 0, 0, 1]),
    ]);

    /// <summary>
    /// The crown at (0, 360) and the trunk appear in the third stage, the outer crowns in the
    /// fourth and the low middle one in the fifth. Blossoms stay at 0.8 beside the ripe lemons, so
    /// the two groups use different places.
    /// </summary>
    static PlantKind LemonTree => new(
        "LemonTree", new(0x8CC7F2, 0x4585C9, 0x285A96, 110), [0, 0, 0.5f, 0.76f, 0.94f, 1],
    [
        new(Crown, new(4, 246), Middle, 0, [0, 0, 0, 0, 0.8f, 0.85f]),
        new(Crown, new(-84, 262), Middle, 8, [0, 0, 0, 0.8f, 0.95f, 0.95f]),
        new(Crown, new(88, 270), Middle, -6, [0, 0, 0, 0.8f, 0.95f, 0.95f]),
        new(Trunk, new(0, -12), Foot, 0, [0, 0, 1, 1, 1, 1]),
        new(Crown, new(0, 360), Middle, 0, [0, 0, 1, 1.05f, 1.15f, 1.2f]),
        .. Scatter(LemonBlossom, [0, 0, 0, 0, 1, 0.8f], (-120, 300), (-20, 420), (92, 384), (150, 262), (24, 300)),
        .. Scatter(Lemon, [0, 0, 0, 0, 0, 0.9f], (-140, 238), (-64, 352), (46, 330), (126, 236), (-18, 220)),
    ]);

    /// <summary>
    /// Flowers must hang at the stem ends of the last stage. For the stem at (40, -10) with size
    /// 1.3, the end lies 56 right of and 268 above the foot, which gives about (113, 338) and
    /// matches the flower at (112, 334). Changing a stem's size or tilt therefore means moving its
    /// flower. The Hang call gives each bud and its flower the same point, and the flower takes
    /// over in the last stage.
    /// </summary>
    static PlantKind Snowdrop => new("Snowdrop", new(0xB9D8F2, 0x6D9FCB, 0x426E97, 110), [0, 0, 0.6f, 0.82f, 0.94f, 1],
    [
        new(SnowdropStemLeft, new(-70, -10), Foot, 6, [0, 0, 0, 0.8f, 1, 1.05f]),
        new(SnowdropStemRight, new(70, -10), Foot, -8, [0, 0, 0, 0.7f, 0.85f, 0.9f]),
        new(SnowdropStemRight, new(40, -10), Foot, 0, [0, 0, 0, 0, 1.2f, 1.3f]),
        new(OrchidLeaf, new(-12, -14), Foot, 26, [0, 0, 0.9f, 0.9f, 0.9f, 0.9f]),
        new(OrchidLeaf, new(14, -14), Foot, -28, [0, 0, 1, 0.95f, 0.9f, 0.9f]),
        new(OrchidLeaf, new(0, -14), Foot, 4, [0, 0, 0, 0.75f, 0.8f, 0.8f]),
        .. Hang(SnowdropBud, PlantArt.Snowdrop, (-156, 254, 0.95f), (134, 214, 0.85f), (112, 334, 1.15f)),
    ]);

    /// <summary>
    /// Each of the three stems has a bud for the fifth stage and a flower for the last, with tilts
    /// that match the stem: 15, -17 and 0. The side stems come later than the middle one, the right
    /// one last.
    /// </summary>
    static PlantKind Tulip => new("Tulip", new(0xFFD98A, 0xEFA63C, 0xAF6F1B), [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(-14, -12), Foot, 15, [0, 0, 0, 0.55f, 0.66f, 0.68f]),
        new(SunflowerStem, new(14, -12), Foot, -17, [0, 0, 0, 0, 0.6f, 0.64f]),
        new(SunflowerStem, new(0, -12), Foot, 0, [0, 0, 0.6f, 0.75f, 0.85f, 0.88f]),
        new(OrchidLeaf, new(-16, -14), Foot, 34, [0, 0, 0.9f, 1, 1.05f, 1.05f]),
        new(OrchidLeaf, new(16, -14), Foot, -36, [0, 0, 0.9f, 1, 1.05f, 1.05f]),
        new(TulipBud, new(0, 300), Foot, 0, [0, 0, 0, 0, 1, 0]),
        new(TulipBud, new(-84, 246), Foot, 15, [0, 0, 0, 0, 0.85f, 0]),
        new(TulipBud, new(88, 220), Foot, -17, [0, 0, 0, 0, 0.8f, 0]),
        new(PlantArt.Tulip, new(-88, 240), Foot, 15, [0, 0, 0, 0, 0, 0.82f]),
        new(PlantArt.Tulip, new(96, 222), Foot, -17, [0, 0, 0, 0, 0, 0.8f]),
        new(PlantArt.Tulip, new(0, 324), Foot, 0, [0, 0, 0, 0, 0, 1]),
    ]);

    /// <summary>
    /// Fan takes the angles of the leaves and derives their positions: 72 gives x -21.6 and -74
    /// gives 22.2, so each leaf starts slightly to the side it leans to. The parts from one Fan or
    /// Scatter call share a single sizes array, so its values must not be changed for one part
    /// alone.
    /// </summary>
    static PlantKind Strawberry => new("Strawberry", new(0xBFE3A0, 0x78B35C, 0x4A7D38), [0, 0, 0.6f, 0.82f, 0.94f, 1],
    [
        .. Fan(BroadLeaf, [0, 0, 1, 1.05f, 1.15f, 1.2f], 72, -74, 40, -42, 8),
        .. Scatter(LemonBlossom, [0, 0, 0, 0, 1.1f, 0.9f], (-62, 150), (56, 160), (0, 182), (-122, 92), (124, 98)),
        .. Scatter(PlantArt.Strawberry, [0, 0, 0, 0, 0, 0.95f], (-104, 42), (-36, 62), (38, 46), (108, 54)),
    ]);

    /// <summary>
    /// Buds are placed at the tips of the tilted stems. The left stem has size 0.62 and tilt 22 in
    /// the fifth stage, so its tip is 265 away from the foot: 99 to the left and 246 up, at about
    /// (-109, 234). The bud stands at (-106, 226), slightly overlapping the tip. The roses are
    /// placed by their middle instead of their foot and therefore sit higher than the buds.
    /// </summary>
    static PlantKind Rose => new("Rose", new(0xF6EAD8, 0xD9BFA0, 0x9C7F60), [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(-10, -12), Foot, 22, [0, 0, 0, 0.5f, 0.62f, 0.62f]),
        new(SunflowerStem, new(10, -12), Foot, -24, [0, 0, 0, 0, 0.56f, 0.56f]),
        new(SunflowerStem, new(0, -12), Foot, 0, [0, 0, 0.8f, 0.85f, 0.85f, 0.85f]),
        new(BroadLeaf, new(-4, 210), Foot, 54, [0, 0, 0, 0.7f, 0.75f, 0.75f]),
        new(BroadLeaf, new(4, 170), Foot, -58, [0, 0, 0.7f, 0.75f, 0.8f, 0.8f]),
        new(BroadLeaf, new(-4, 100), Foot, 66, [0, 0, 0.8f, 0.85f, 0.9f, 0.9f]),
        new(BroadLeaf, new(4, 70), Foot, -70, [0, 0, 0, 0.85f, 0.9f, 0.9f]),
        new(RoseBud, new(0, 340), Foot, 0, [0, 0, 0, 0, 1, 0]),
        new(RoseBud, new(-106, 226), Foot, 22, [0, 0, 0, 0, 0.8f, 0]),
        new(RoseBud, new(106, 196), Foot, -24, [0, 0, 0, 0, 0.75f, 0]),
        new(PlantArt.Rose, new(-114, 256), Middle, 12, [0, 0, 0, 0, 0, 0.72f]),
        new(PlantArt.Rose, new(112, 222), Middle, -20, [0, 0, 0, 0, 0, 0.68f]),
        new(PlantArt.Rose, new(0, 376), Middle, 0, [0, 0, 0, 0, 0, 0.95f]),
    ]);

    /// <summary>
    /// Six green spikes in the fourth and fifth stages give way to seven purple ones in the last.
    /// The spikes include their own stalks, so this kind needs no separate stems. The leaves shrink
    /// from 0.8 to 0.65 as the spikes take over.
    /// </summary>
    static PlantKind Lavender => new("Lavender", new(0xF2E4C0, 0xCBB27A, 0x8D7645), [0, 0, 0.55f, 0.78f, 0.94f, 1],
    [
        .. Fan(LavenderBud, [0, 0, 0, 0.8f, 0.95f, 0], 32, -30, 19, -17, 6, -5),
        .. Fan(PlantArt.Lavender, [0, 0, 0, 0, 0, 1.05f], 36, -34, 23, -21, 11, -10, 0),
        .. Fan(OrchidLeaf, [0, 0, 0.8f, 0.7f, 0.65f, 0.65f], 52, -54, 28, -30, 2),
    ]);

    /// <summary>
    /// Four of the tomatoes ripen 12 to 14 below a blossom of the fifth stage, for example (-62,
    /// 258) under (-60, 270), so move such a pair together. The fifth tomato, at (40, 104), has no
    /// blossom. Unlike the sunflower, the plant keeps the sprout as its top to the end.
    /// </summary>
    static PlantKind Tomato => new("Tomato", new(0xE79A7A, 0xB8573A, 0x7C3421), [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(0, -12), Foot, 0, [0, 0, 1, 1, 1, 1]),
        new(PlantArt.Sprout, new(-1, 380), Foot, 0, [0, 0, 1, 1, 1, 1]),
        new(BroadLeaf, new(-4, 320), Foot, 50, [0, 0, 0, 0.7f, 0.8f, 0.85f]),
        new(BroadLeaf, new(4, 280), Foot, -54, [0, 0, 0, 0.8f, 0.9f, 0.95f]),
        new(BroadLeaf, new(-4, 200), Foot, 60, [0, 0, 0.8f, 0.95f, 1, 1.05f]),
        new(BroadLeaf, new(4, 150), Foot, -64, [0, 0, 0.9f, 1, 1.1f, 1.1f]),
        new(BroadLeaf, new(-4, 80), Foot, 68, [0, 0, 1, 1.1f, 1.1f, 1.15f]),
        .. Scatter(SquashBlossom, [0, 0, 0, 0, 0.5f, 0], (-60, 270), (64, 220), (-72, 150), (52, 320)),
        .. Scatter(PlantArt.Tomato, [0, 0, 0, 0, 0, 0.95f], (-62, 258), (66, 208), (-74, 138), (54, 306), (40, 104)),
    ]);

    /// <summary>
    /// The fruit starts at 0.45 while the blossoms are at full size, and it grows from its foot, so
    /// it stays on the soil. The blossoms shrink to 0.75 in the last stage but do not disappear.
    /// </summary>
    static PlantKind Pumpkin => new("Pumpkin", new(0xB7C7D9, 0x6F88A6, 0x465D79, 110), [0, 0, 0.55f, 0.8f, 0.94f, 1],
    [
        .. Fan(BroadLeaf, [0, 0, 1, 1.2f, 1.35f, 1.4f], 78, -80, 46, -48, 16, -14),
        .. Scatter(SquashBlossom, [0, 0, 0, 0, 1, 0.75f], (-92, 196), (96, 176), (6, 240)),
        new(PlantArt.Pumpkin, new(0, -6), Foot, 0, [0, 0, 0, 0, 0.45f, 1]),
    ]);

    /// <summary>
    /// Without a bud sprite, the middle flower itself opens at half size in the fifth stage. The
    /// two side flowers join it in the last stage and have no stems of their own.
    /// </summary>
    static PlantKind Poinsettia => new("Poinsettia", new(0x7FC3A0, 0x2F8A66, 0x1B5B43), [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(0, -12), Foot, 0, [0, 0, 0.6f, 0.6f, 0.6f, 0.6f]),
        .. Fan(BroadLeaf, [0, 0, 0, 1.1f, 1.25f, 1.3f], 76, -78, 40, -42),
        new(BroadLeaf, new(-4, 150), Foot, 62, [0, 0, 1, 1.1f, 1.2f, 1.25f]),
        new(BroadLeaf, new(4, 140), Foot, -64, [0, 0, 1, 1.1f, 1.2f, 1.25f]),
        new(PlantArt.Poinsettia, new(-92, 196), Middle, 20, [0, 0, 0, 0, 0, 0.68f]),
        new(PlantArt.Poinsettia, new(96, 188), Middle, -14, [0, 0, 0, 0, 0, 0.64f]),
        new(PlantArt.Poinsettia, new(0, 280), Middle, 0, [0, 0, 0, 0, 0.5f, 1]),
    ]);

    /// <summary>Fans out copies of a sprite from the soil at several angles.</summary>
    static IEnumerable<PlantPart> Fan(Sprite picture, float[] sizes, params float[] angles) =>
        angles.Select(angle => new PlantPart(picture, new(-angle * 0.3f, -14), Foot, angle, sizes));

    /// <summary>Creates flowers that hang from the ends of their stems and start out as buds.</summary>
    static IEnumerable<PlantPart> Hang(Sprite bud, Sprite flower, params (float X, float Y, float Size)[] places) =>
        places.SelectMany(place => new[]
        {
            new PlantPart(bud, new(place.X, place.Y), new(0.5f, 1), 0, [0, 0, 0, 0, place.Size, 0]),
            new PlantPart(flower, new(place.X, place.Y), new(0.5f, 1), 0, [0, 0, 0, 0, 0, place.Size]),
        });

    /// <summary>Places copies of a sprite. How much each is tilted depends on its position.</summary>
    static IEnumerable<PlantPart> Scatter(Sprite picture, float[] sizes, params (float X, float Y)[] places) =>
        places.Select(place =>
        {
            // The remainder keeps the sign of X, so whole positions give tilts from -18 to 18 in
            // steps of 3: -20 leaves -6 and tilts by -18, 92 leaves 1 and tilts by 3, and 0 stays
            // upright. Since nothing is random, a plant looks the same each time, but moving a
            // part sideways by one unit also changes its tilt.
            var tilt = place.X % 7 * 3;
            return new PlantPart(picture, new(place.X, place.Y), Middle, tilt, sizes);
        });
}
