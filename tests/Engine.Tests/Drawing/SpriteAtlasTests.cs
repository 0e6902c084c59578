/*
 * Packs sprites of one plain colour into a SpriteAtlas and reads the result back from its image.
 * FillAtlas uses up the space, Pack queues sprites and then packs them together, and PackedColor
 * samples where a sprite ended up. An empty AtlasArea means that a sprite has no place.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class SpriteAtlasTests : DrawingTest
{
    readonly SpriteAtlas atlas = new();

    [Fact]
    public void Packed_sprites_of_different_heights_do_not_overlap()
    {
        var sprites = FillAtlas();
        Assert.All(sprites, (sprite, i) => Assert.Equal(ShadeOf(i), PackedColor(sprite)));
    }

    [Fact]
    public void A_full_atlas_drops_sprites_that_are_no_longer_drawn_to_make_room()
    {
        var old = FillAtlas();
        var early = Make(250, SKColors.Lime);
        Pack(early);
        Assert.True(early.AtlasArea.IsEmpty);

        // The old sprites give up their space only after a frame has passed in which they were not
        // drawn.
        Host.Frame();
        var glass = SKColors.Blue.WithAlpha(128);
        var late = Make(250, glass);
        Pack(late);
        Assert.Equal(glass, PackedColor(late));
        Assert.All(old, sprite => Assert.True(sprite.AtlasArea.IsEmpty));
    }

    /// <summary>Packs as many sprites as fit, each in a shade of its own: four rows of four.</summary>
    SpriteRaster[] FillAtlas()
    {
        var sprites = Enumerable.Range(0, 16).Select(i => Make(height: i % 2 == 0 ? 250 : 100, ShadeOf(i))).ToArray();
        Pack(sprites);
        return sprites;
    }

    /// <summary>
    /// Indices up to 17 fit into a byte; the 16 sprites reach 15 * 15 = 225.
    /// </summary>
    static SKColor ShadeOf(int index) => new((byte)(index * 15), 0, 0);

    static SpriteRaster Make(int height, SKColor color)
    {
        const int width = 250;
        var sprite = Sprite.Draw(width, height, canvas => canvas.Clear(color));
        return sprite.Drawing!.GetRaster(width, height);
    }

    void Pack(params SpriteRaster[] sprites)
    {
        foreach (var sprite in sprites) atlas.Enqueue(sprite);
        atlas.Pack();
    }

    SKColor PackedColor(SpriteRaster sprite)
    {
        using var pixels = atlas.Image!.PeekPixels();
        // The centre is farthest from the edges, so a neighbour must overlap by half a sprite to
        // be noticed here.
        return pixels.GetPixelColor((int)sprite.AtlasArea.MidX, (int)sprite.AtlasArea.MidY);
    }
}
