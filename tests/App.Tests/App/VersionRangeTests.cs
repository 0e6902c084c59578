/*
 * Checks version ranges at their edges: the minimum belongs to the range, the maximum does not,
 * and null leaves a side open.
 */
namespace Zorvane.Game.Tests;

public sealed class VersionRangeTests
{
    /// <summary>
    /// Parts compare as numbers: 1.10 is above 1.9, and 1.2.9 is still below 1.3.
    /// </summary>
    [Theory]
    [InlineData("1.2", "1.2", "1.3", true)]
    [InlineData("1.3", "1.2", "1.3", false)]
    [InlineData("1.2.9", "1.2", "1.3", true)]
    [InlineData("1.1", "1.2", null, false)]
    [InlineData("5.0", "1.2", null, true)]
    [InlineData("0.1", null, "1.2", true)]
    [InlineData("1.10", null, "1.9", false)]
    public void A_range_includes_its_minimum_and_excludes_its_maximum(
        string version, string? min, string? max, bool isIn) =>
        Assert.Equal(isIn, new VersionChecker().IsInVersionRange(new(version), new(min, max)));
}
