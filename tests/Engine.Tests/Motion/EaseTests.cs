/*
 * Checks the easing functions and keyed curves that turn a progress or time value into an animated
 * value. Eases are tested as a group for end points and smoothness, then singly against known
 * values, while curves are sampled inside, at and beyond their keys.
 */
namespace Zorvane.Engine.Tests;

public sealed class EaseTests
{
    public static TheoryData<Ease> All => [.. Enum.GetValues<Ease>()];

    [Theory, MemberData(nameof(All))]
    public void Every_ease_starts_at_0_ends_exactly_at_1_and_has_no_jumps(Ease ease)
    {
        Assert.Equal(0, ease.At(0));
        Assert.Equal(1, ease.At(1));
        for (var i = 0; i < 1000; i++)
        {
            var step = ease.At((i + 1) / 1000f) - ease.At(i / 1000f);
            // A thousandth of progress may move the value by 0.0041 at most, a slope of about 4.1.
            // The end of a quartic ease just fits: 1 - 0.999^4 is about 0.003994.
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

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0, 1)]
    [InlineData(0.5f, 2)]
    [InlineData(1.5f, 4)]
    [InlineData(2, 5)]
    [InlineData(9, 5)]
    public void A_curve_runs_through_its_keys_with_their_slopes(float time, float value)
    {
        // Both slopes equal the rise between the keys, (5 - 1) / 2 = 2, so the curve is a straight
        // line: time 0.5 gives 2. Outside the keys the end values 1 and 5 hold.
        var line = new Curve(new(0, 1, Out: 2), new(2, 5, In: 2));
        Assert.Equal(value, line.At(time));
    }

    [Fact]
    public void A_curve_may_overshoot_its_last_key()
    {
        var steep = new Curve(new(0, 0, Out: 4), new(1, 1));
        Assert.InRange(steep.At(0.6f), 1.01f, 1.1f);
    }

    [Fact]
    public void The_ease_in_out_curve_is_halfway_up_in_the_middle() => Assert.Equal(0.5f, Curve.EaseInOut.At(0.5f));
}
