using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class SpriteAtlasTests : DrawingTest
{
    static SpriteRaster Make(int height, SKColor color)
    {
        const int width = 250;
        var sprite = Sprite.Draw(width, height, canvas => canvas.Clear(color));
        return sprite.Drawing!.GetRaster(width, height);
    }

    static SKColor PackedColor(SpriteAtlas atlas, SpriteRaster raster)
    {
        using var pixels = atlas.Image!.PeekPixels();
        return pixels.GetPixelColor((int)raster.AtlasArea.MidX, (int)raster.AtlasArea.MidY);
    }

    [Fact]
    public void Drops_unused_sprites_when_full()
    {
        var atlas = new SpriteAtlas();
        var old = Enumerable.Range(0, 16).Select(i => Make(i % 2 == 0 ? 250 : 100, ShadeOf(i))).ToArray();
        foreach (var raster in old) atlas.Enqueue(raster);
        atlas.Pack();
        Assert.All(old, (raster, i) => Assert.Equal(ShadeOf(i), PackedColor(atlas, raster)));

        Pack(Make(250, SKColors.Lime), isPacked: false);
        Host.Frame();
        var glass = SKColors.Blue.WithAlpha(128);
        var late = Make(250, glass);
        Pack(late, isPacked: true);
        Assert.Equal(glass, PackedColor(atlas, late));
        Assert.All(old, raster => Assert.True(raster.AtlasArea.IsEmpty));

        static SKColor ShadeOf(int index) => new((byte)(index * 15), 0, 0);

        void Pack(SpriteRaster raster, bool isPacked)
        {
            atlas.Enqueue(raster);
            atlas.Pack();
            Assert.Equal(isPacked, !raster.AtlasArea.IsEmpty);
        }
    }
}
