using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class SpriteAtlasTests : DrawingTest
{
    static SpriteRaster Make(int side, SKColor color) => Sprite.Draw(side, side, canvas => canvas.Clear(color)).GetRaster(side, side);

    static SKColor PackedColor(SpriteAtlas atlas, SpriteRaster raster)
    {
        using var pixels = atlas.Image!.PeekPixels();
        return pixels.GetPixelColor((int)raster.AtlasArea.MidX, (int)raster.AtlasArea.MidY);
    }

    [Fact]
    public void Drops_unused_sprites_when_full()
    {
        var atlas = new SpriteAtlas();
        var old = Enumerable.Range(0, 16).Select(i => Make(250, new((byte)(i * 15), 0, 0))).ToArray();
        foreach (var raster in old) atlas.Enqueue(raster);
        atlas.Pack();
        Assert.All(old, (raster, i) => Assert.Equal(new((byte)(i * 15), 0, 0), PackedColor(atlas, raster)));

        Pack(Make(250, SKColors.Lime), isPacked: false);
        Host.Frame();
        var late = Make(250, SKColors.Blue);
        Pack(late, isPacked: true);
        Assert.Equal(SKColors.Blue, PackedColor(atlas, late));
        Assert.All(old, raster => Assert.True(raster.AtlasArea.IsEmpty));

        void Pack(SpriteRaster raster, bool isPacked)
        {
            atlas.Enqueue(raster);
            atlas.Pack();
            Assert.Equal(isPacked, !raster.AtlasArea.IsEmpty);
        }
    }
}
