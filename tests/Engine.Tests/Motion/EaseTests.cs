namespace Zorvane.Engine.Tests;

public sealed class EaseTests
{
    public static TheoryData<Ease> All => [.. Enum.GetValues<Ease>()];

    [Theory, MemberData(nameof(All))]
    public void Every_ease_starts_at_0_ends_exactly_at_1_and_has_no_jumps(Ease ease)
    {
        Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
        for (var i = 0; i < 1000; i++)
        {
            var step = ease.At((i + 1) / 1000f) - ease.At(i / 1000f);
            Assert.InRange(MathF.Abs(step), 0, 0.0041f);
        }
    }

    [Theory]
    [InlineData(Ease.OutQuad, 0.5f, 0.75f)]
    [InlineData(Ease.InOutQuad, 0.25f, 0.125f)]
    [InlineData(Ease.OutCubic, 0.5f, 0.875f)]
    [InlineData(Ease.InQuart, 0.5f, 0.0625f)]
    [InlineData(Ease.InOutSine, 0.5f, 0.5f)]
    [InlineData(Ease.Flash, 1 / 3f, 1)]
    [InlineData(Ease.Flash, 2 / 3f, 0)]
    public void Eases_return_the_expected_values(Ease ease, float t, float value) => Assert.Equal(value, ease.At(t), 5);

    [Fact]
    public void A_curve_runs_through_its_keys_with_their_slopes_and_may_overshoot()
    {
        var line = new Curve(new(0, 1, Out: 2), new(2, 5, In: 2));
        float[] times = [-1, 0, 0.5f, 1.5f, 2, 9];
        Assert.Equal([1, 1, 2, 4, 5, 5], times.Select(line.At));
        Assert.Equal(0.5f, Curve.EaseInOut.At(0.5f));

        var steep = new Curve(new(0, 0, Out: 4), new(1, 1));
        Assert.True(steep.At(0.6f) > 1);
    }
}
