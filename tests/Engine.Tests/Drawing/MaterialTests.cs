/*
 * Checks which images see a change to a material and how effects alter their pixels.
 * Image.Material is the assigned material, which several images can share, while
 * MaterialForRendering gives an image a copy of its own. The tests set values through one or the
 * other, run a frame and compare colours, or read the values back.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class MaterialTests : DrawingTest
{
    /// <summary>The grey that is as bright as red.</summary>
    static readonly Color redAsGrey = new(0.2126f, 0.2126f, 0.2126f);

    [Fact]
    public void Copies_of_a_template_have_independent_material_values()
    {
        var template = new SceneObject("Line");
        template.Rectangle.SizeDelta = new(100, 20);
        var material = new Material(Effect.LineFill);
        template.Add<Image>().Material = material;
        material.Set("_Color", Red);
        material.Set("_TipColor", Red);

        AddCopy(y: 0, fill: 0.3f);    // ends at x = -20
        AddCopy(y: 50, fill: 0.7f);   // ends at x = 20
        Host.Frame();
        AssertSeen(Red, -25, 0);
        AssertSeen(Color.Black, 0, 0);
        AssertSeen(Red, 15, 50);
        AssertSeen(Color.Black, 25, 50);
        // The copies set their own fill, which must not reach the template's material.
        Assert.Equal(1, material.GetFloat("_Fill"));

        void AddCopy(float y, float fill)
        {
            var line = template.Instantiate(Canvas).Get<Image>()!;
            line.Rectangle.AnchoredPosition = new(0, y);
            // Writes to this line's own copy, so the two lines can end at different places.
            line.MaterialForRendering.Set("_Fill", fill);
        }
    }

    [Fact]
    public void A_material_can_be_replaced_and_restored()
    {
        var plain = Box(0, 0, 20, 20, Red);
        var special = Box(50, 0, 20, 20, Red);
        var own = new Material(Effect.Threshold);
        special.Material = own;
        Assert.Null(plain.Material);

        var grey = new Material(Effect.Grey);
        plain.Material = grey;
        // Both images now share one material, so restoring one must not depend on the other.
        special.Material = grey;
        Host.Frame();
        AssertSeen(redAsGrey, 0, 0);

        plain.Material = null;
        special.Material = own;
        Host.Frame();
        AssertSeen(Red, 0, 0);
        Assert.Null(plain.Material);
        Assert.Same(own, special.Material);
    }

    [Fact]
    public void Of_two_images_with_the_same_colour_one_can_be_grey()
    {
        // Sprite and colour are the same for both images, so only the material can keep their
        // drawings apart.
        var sprite = Sprite.Draw(20, 20, static canvas => canvas.Clear(SKColors.White));
        Box(0, 0, 20, 20, Red).Sprite = sprite;
        var grey = Box(30, 0, 20, 20, Red);
        grey.Sprite = sprite;
        grey.Material = new(Effect.Grey);

        Host.Frame();
        AssertSeen(Red, 0, 0);
        AssertSeen(redAsGrey, 30, 0);
    }

    [Fact]
    public void Setting_a_material_discards_the_images_own_copy()
    {
        var shared = new Material(Effect.Threshold);
        var image = Box(0, 0, 20, 20, Red);
        image.Material = shared;

        image.MaterialForRendering.Set("_Threshold", 0.5f);
        // Reading it twice must give the same copy, or values set on it would be lost.
        Assert.Same(image.MaterialForRendering, image.MaterialForRendering);
        Assert.Same(shared, image.Material);

        // Assigning the material it already has still drops the copy, so the threshold of 0.5
        // returns to the shared 1.
        image.Material = shared;
        Assert.Equal(1, image.MaterialForRendering.GetFloat("_Threshold"));
    }

    [Fact]
    public void The_Threshold_effect_shows_only_the_lower_part_of_an_image()
    {
        var image = Box(0, 0, 20, 100, Red);
        image.Material = new(Effect.Threshold);
        image.Material.Set("_Threshold", 0.25f);   // the lowest quarter ends at y = -25

        Host.Frame();
        AssertSeen(Red, 0, -45);
        AssertSeen(Red, 0, -27);
        AssertSeen(Color.Black, 0, -23);
        AssertSeen(Color.Black, 0, 45);

        // Changes a material that was already drawn. The visible part now ends at y = -50 + 75 =
        // 25, just above the point checked.
        image.Material.Set("_Threshold", 0.75f);
        Host.Frame();
        AssertSeen(Red, 0, 23);
    }
}
