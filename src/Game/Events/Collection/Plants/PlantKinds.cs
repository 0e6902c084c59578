using static Zorvane.Scripts.UI.CollectionEvents.PlantArt;
using static Zorvane.Scripts.UI.CollectionEvents.PlantPart;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>The plants that ship with the game.</summary>
static class PlantKinds
{
    public static IReadOnlyList<PlantKind> All { get; } = [Sunflower, Cactus, Orchid, LemonTree];

    static PlantKind Sunflower => new("Sunflower", Slab.Green, [0, 0, 0.5f, 0.78f, 0.94f, 1],
    [
        new(SunflowerStem, new(0, -12), Foot, 0, 0, 0, 1, 1, 1, 1),
        new(BroadLeaf, new(-6, 286), Foot, 52, 0, 0, 0, 0, 0.72f, 0.8f),
        new(BroadLeaf, new(4, 232), Foot, -56, 0, 0, 0, 0.85f, 0.95f, 0.95f),
        new(BroadLeaf, new(-8, 150), Foot, 60, 0, 0, 1, 1.05f, 1.1f, 1.1f),
        new(BroadLeaf, new(-6, 92), Foot, -64, 0, 0, 1, 1.1f, 1.2f, 1.2f),
        new(PlantArt.Sprout, new(-1, 380), Foot, 0, 0, 0, 1, 0.9f, 0, 0),
        new(SunflowerBud, new(0, 392), Foot, 0, 0, 0, 0, 0, 1, 0),
        new(PlantArt.Sunflower, new(0, 430), Middle, 0, 0, 0, 0, 0, 0, 1),
    ]);

    static PlantKind Cactus => new("Cactus", new(0xF9A08A, 0xEA6A4F, 0xB23F2A), [0, 0.34f, 0.58f, 0.8f, 0.94f, 1],
    [
        new(CactusArmRight, new(66, 70), new(0, 0.2f), 0, 0, 0, 0, 0.8f, 1, 1),
        new(CactusArmLeft, new(-66, 120), new(1, 0.2f), 0, 0, 0, 0, 0, 0.85f, 0.9f),
        new(CactusBody, new(0, -30), Foot, 0, 0, 1, 1, 1, 1, 1),
        new(CactusBud, new(0, 278), Foot, 0, 0, 0, 0, 0, 1, 0),
        new(CactusBud, new(-62, 250), Foot, 32, 0, 0, 0, 0, 0.8f, 0),
        new(CactusBlossom, new(-66, 262), Middle, 20, 0, 0, 0, 0, 0, 0.74f),
        new(CactusBlossom, new(148, 222), Middle, 0, 0, 0, 0, 0, 0, 0.66f),
        new(CactusBlossom, new(12, 306), Middle, 0, 0, 0, 0, 0, 0, 1.1f),
    ]);

    static PlantKind Orchid => new("Orchid", new(0xC9B4F0, 0x8F74CC, 0x5E4793, 110), [0, 0, 0.55f, 0.8f, 0.94f, 1],
    [
        new(OrchidStem, new(-40, -8), new(0.11f, 0), 0, 0, 0, 0, 0.6f, 1, 1),
        new(OrchidLeaf, new(-10, -14), Foot, 62, 0, 0, 0, 0.9f, 1, 1),
        new(OrchidLeaf, new(10, -14), Foot, -64, 0, 0, 0, 0.9f, 1, 1),
        new(OrchidLeaf, new(-6, -14), Foot, 28, 0, 0, 0.9f, 0.8f, 0.85f, 0.85f),
        new(OrchidLeaf, new(8, -14), Foot, -30, 0, 0, 1, 0.8f, 0.8f, 0.8f),
        new(OrchidBud, new(262, 348), new(0.5f, 1), 0, 0, 0, 0, 0, 1, 1.05f),
        new(OrchidBud, new(204, 408), new(0.5f, 1), 0, 0, 0, 0, 0, 1, 0),
        new(OrchidBud, new(128, 438), new(0.5f, 1), 0, 0, 0, 0, 0, 1, 0),
        new(OrchidBud, new(48, 418), new(0.5f, 1), 0, 0, 0, 0, 0, 1, 0),
        new(PlantArt.Orchid, new(-30, 300), Middle, 14, 0, 0, 0, 0, 0, 0.78f),
        new(PlantArt.Orchid, new(204, 372), Middle, -16, 0, 0, 0, 0, 0, 0.82f),
        new(PlantArt.Orchid, new(28, 398), Middle, 8, 0, 0, 0, 0, 0, 0.95f),
        new(PlantArt.Orchid, new(122, 420), Middle, -6, 0, 0, 0, 0, 0, 1),
    ]);

    static PlantKind LemonTree => new("LemonTree", new(0x8CC7F2, 0x4585C9, 0x285A96, 110), [0, 0, 0.5f, 0.76f, 0.94f, 1],
    [
        new(Crown, new(4, 246), Middle, 0, 0, 0, 0, 0, 0.8f, 0.85f),
        new(Crown, new(-84, 262), Middle, 8, 0, 0, 0, 0.8f, 0.95f, 0.95f),
        new(Crown, new(88, 270), Middle, -6, 0, 0, 0, 0.8f, 0.95f, 0.95f),
        new(Trunk, new(0, -12), Foot, 0, 0, 0, 1, 1, 1, 1),
        new(Crown, new(0, 360), Middle, 0, 0, 0, 1, 1.05f, 1.15f, 1.2f),
        .. Scatter(LemonBlossom, [0, 0, 0, 0, 1, 0.8f], (-120, 300), (-20, 420), (92, 384), (150, 262), (24, 300)),
        .. Scatter(Lemon, [0, 0, 0, 0, 0, 0.9f], (-140, 238), (-64, 352), (46, 330), (126, 236), (-18, 220)),
    ]);

    static IEnumerable<PlantPart> Scatter(Sprite picture, float[] sizes, params (float X, float Y)[] places) =>
        places.Select(place => new PlantPart(picture, new(place.X, place.Y), Middle, place.X % 7 * 3, sizes));
}
