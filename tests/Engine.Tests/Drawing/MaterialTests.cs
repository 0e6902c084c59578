using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class MaterialTests : DrawingTest
{
    [Fact]
    public void Copies_of_a_template_have_independent_material_values()
    {
        var template = new SceneObject("Line");
        template.Rectangle.SizeDelta = new(100, 20);
        var material = new Material(Effect.LineFill);
        template.Add<Image>().Material = material;
        material.Set("_Color", Red);
        material.Set("_TipColor", Red);

        for (var i = 0; i < 2; i++)
        {
            var line = template.Instantiate(Canvas).Get<Image>()!;
            line.Rectangle.AnchoredPosition = new(0, 50 * i);
            line.MaterialForRendering.Set("_Fill", 0.3f + 0.4f * i);
        }

        Host.Frame();
        AssertSeen(Red, -25, 0);
        AssertSeen(Color.Black, 0, 0);
        AssertSeen(Red, 15, 50);
        AssertSeen(Color.Black, 25, 50);
        Assert.Equal(1, material.GetFloat("_Fill"));
    }

    [Fact]
    public void A_material_can_be_replaced_and_restored()
    {
        var plain = Box(0, 0, 20, 20, Red);
        var special = Box(50, 0, 20, 20, Red);
        var own = new Material(Effect.Threshold);
        var grey = new Material(Effect.Grey);
        special.Material = own;

        Image[] images = [plain, special];
        var before = images.Select(i => i.Material).ToArray();
        Assert.Equal([null, own], before);

        foreach (var image in images) image.Material = grey;
        foreach (var image in images) image.Material = grey;
        Host.Frame();
        AssertSeen(new(0.2126f, 0.2126f, 0.2126f), 0, 0);

        for (var i = 0; i < 2; i++) images[i].Material = before[i];
        Host.Frame();
        AssertSeen(Red, 0, 0);
        Assert.Equal(before, images.Select(i => i.Material));
    }

    [Fact]
    public void Of_two_images_with_the_same_colour_one_can_be_grey()
    {
        var sprite = Sprite.Draw(20, 20, static canvas => canvas.Clear(SKColors.White));
        Image[] images = [Box(0, 0, 20, 20, Red), Box(30, 0, 20, 20, Red)];
        foreach (var image in images) image.Sprite = sprite;
        images[1].Material = new(Effect.Grey);

        Host.Frame();
        AssertSeen(Red, 0, 0);
        AssertSeen(new(0.2126f, 0.2126f, 0.2126f), 30, 0);
    }

    [Fact]
    public void Setting_a_material_discards_the_images_own_copy()
    {
        var shared = new Material(Effect.Threshold);
        var image = Box(0, 0, 20, 20, Red);
        image.Material = shared;

        image.MaterialForRendering.Set("_Threshold", 0.5f);
        Assert.Same(image.MaterialForRendering, image.MaterialForRendering);
        Assert.Same(shared, image.Material);

        image.Material = shared;
        Assert.Equal(1, image.MaterialForRendering.GetFloat("_Threshold"));
    }

    [Fact]
    public void The_Threshold_effect_shows_only_the_lower_part_of_an_image()
    {
        var image = Box(0, 0, 20, 100, Red);
        image.Material = new(Effect.Threshold);
        image.Material.Set("_Threshold", 0.25f);

        Host.Frame();
        AssertSeen(Red, 0, -45);
        AssertSeen(Red, 0, -27);
        AssertSeen(Color.Black, 0, -23);
        AssertSeen(Color.Black, 0, 45);

        image.Material.Set("_Threshold", 0.75f);
        Host.Frame();
        AssertSeen(Red, 0, 23);
    }
}
