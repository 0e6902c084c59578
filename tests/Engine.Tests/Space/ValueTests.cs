/*
 * Pins the edge cases of the engine's value types and float helpers: overlapping areas, colour
 * bytes, tolerant comparison, clamping and unit vectors. Each test passes literal values straight
 * to the code under test and shares no state with the others.
 */
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class ValueTests
{
    [Theory]
    [InlineData(10, 0, 5, 5, false)]    // edges only touch
    [InlineData(9, 9, 5, 5, true)]
    [InlineData(14, 14, -5, -5, true)]  // negative size, reaches back into the area
    [InlineData(9, 9, -5, 5, true)]
    [InlineData(-1, 5, -5, 5, false)]
    public void Overlaps_works_with_negative_sizes(float x, float y, float width, float height, bool expected)
    {
        var area = new Area(0, 0, 10, 10);
        // Covers the same square as area, but starts at the far corner with a negative size. The
        // swapped call below thus checks both symmetry and a negative receiver or argument.
        var sameArea = new Area(10, 10, -10, -10);
        var other = new Area(x, y, width, height);
        Assert.Equal(expected, area.Overlaps(other));
        Assert.Equal(expected, other.Overlaps(sameArea));
    }

    /// <summary>
    /// 127.5 goes up to 128 and 2.5 goes down to 2, the even neighbours. Rounding halves upwards
    /// would give 3.
    /// </summary>
    [Fact]
    public void Colour_bytes_are_clamped_and_halves_round_to_even() =>
        Assert.Equal(new SKColor(255, 0, 128, 2), new Color(7, -1, 127.5f / 255, 2.5f / 255).ToSkia());

    /// <summary>
    /// The margin scales with the values, so even 1e-30 is not close to 0.
    /// </summary>
    [Theory]
    [InlineData(1, 1.0000005f, true)]
    [InlineData(1, 1.00001f, false)]
    [InlineData(0, 1e-30f, false)]
    [InlineData(0, 0, true)]
    public void IsClose_uses_a_relative_tolerance(float a, float b, bool expected) =>
        Assert.Equal(expected, Maths.IsClose(a, b));

    /// <summary>
    /// With limits 10 and 0, both 5 and 15 give 10.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 10, 5)]
    [InlineData(-5, 0, 10, 0)]
    [InlineData(15, 0, 10, 10)]
    [InlineData(5, 10, 0, 10)]
    [InlineData(15, 10, 0, 10)]
    [InlineData(float.NaN, 1, 10, 1)]
    public void Clamp_returns_min_for_NaN_and_swapped_limits(float value, float min, float max, float expected) =>
        Assert.Equal(expected, Maths.Clamp(value, min, max));

    [Fact]
    public void The_unit_vector_of_a_near_zero_vector_is_zero()
    {
        Assert.Equal(Vector3.Zero, Maths.Normalize(new(1e-6f, 0, 0)));
        Assert.Equal(new Vector3(0, 1, 0), Maths.Normalize(new(0, 3, 0)));
    }

    [Fact]
    public void Positions_less_than_a_hundred_thousandth_apart_count_as_the_same()
    {
        Assert.True(Maths.AreSamePosition(new(1, 1, 1), new(1.000005f, 1, 1)));
        Assert.False(Maths.AreSamePosition(new(1, 1, 1), new(1.00002f, 1, 1)));
    }
}
