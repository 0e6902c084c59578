/*
 * Checks that a gradient looks up colour and alpha in separate key lists, first by evaluating it
 * and then by drawing a line with it.
 */
namespace Zorvane.Engine.Tests;

public sealed class GradientTests : DrawingTest
{
    [Theory]
    [InlineData(GradientMode.Fixed, 0.4f, 1, 1)]
    [InlineData(GradientMode.Fixed, 0.5f, 1, 1)]
    [InlineData(GradientMode.Fixed, 0.6f, 1, 0)]
    [InlineData(GradientMode.Blend, 0.25f, 0.75f, 1)]
    [InlineData(GradientMode.Blend, 0.75f, 0.25f, 0.5f)]
    public void Colour_and_alpha_have_keys_of_their_own(GradientMode mode, float at, float red, float alpha)
    {
        // In blend mode at 0.75, red has fallen to 0.25, while alpha is halfway between its keys
        // at 0.5 and 1.
        var gradient = new Gradient(mode, [(0, Red), (1, mode == GradientMode.Fixed ? Red : Color.Black)], [(0.5f, 1), (1, 0)]);
        Assert.Equal(new Color(red, 0, 0, alpha), gradient.At(at));
    }

    [Fact]
    public void Fixed_line_is_cut_exactly_at_its_keys()
    {
        var line = Place<GradientLine>(0, 0, 0, 0);
        line.Width = 20;
        line.SetPoints([new(-100, 0, 0), new(0, 0, 0), new(0, 100, 0)]);
        // The line is 200 long, so the key at 0.75 cuts it at 150, which is 50 up the vertical
        // half.
        line.Gradient = new(GradientMode.Fixed, [(0, Red), (1, Red)], [(0.75f, 1), (1, 0)]);
        Host.Frame();
        AssertSeen(Red, -98, 0);
        AssertSeen(Red, 0, 48);
        AssertSeen(Color.Black, 0, 52);
        AssertSeen(Red, 5, -5);
        AssertSeen(Color.Black, -20, 15);
    }
}
