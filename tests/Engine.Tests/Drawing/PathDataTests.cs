using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class PathDataTests
{
    [Theory]
    [InlineData("M3 4 5 6L7 8H9V10ZL2 2Z")]                                      // lines
    [InlineData("m3 4 5 6l7 8h9v-10zl2 2m1 1 3 0")]                              // relative lines
    [InlineData("M0 0C1 2 3 4 5 6S9 9 8 7S5 3 4 2Q5 6 7 8T1 1T9 0S3 3 4 4")]     // curves
    [InlineData("m1 1c1 2 3 4 5 6s1 1 4 4q1 5 2 6t3 3")]                         // relative curves
    [InlineData("M0 0A5 8 30 0110-10a5 5 0 1 0 4 4")]                            // arcs
    [InlineData(" M.5.25-1e1,2E-1\n+3 , 4.125 ")]                                // ways to write numbers
    public void Reads_the_same_shape_as_Skia(string text)
    {
        using var expected = SKPath.ParseSvgPathData(text);
        using var path = PathData.Read(text);
        Assert.Equal(expected.ToSvgPathData(), path.ToSvgPathData());
    }

    [Theory]
    [InlineData("1 2")]                  // no command
    [InlineData("M1")]                   // a missing number
    [InlineData("M1 2L3 4X")]            // an unknown command
    [InlineData("M1 2Z3 4")]             // numbers after a command without any
    [InlineData("M1 2L3e 4")]            // an incomplete number
    [InlineData("M1 2A5 5 0 2 1 3 4")]   // an arc's flag other than 0 and 1
    public void Rejects_invalid_path_data(string text)
    {
        Assert.Null(PathData.TryRead(text));
        var error = Assert.Throws<ArgumentException>(() => PathData.Read(text));
        Assert.Contains(text, error.Message);
    }

    [Fact]
    public void Parses_decimal_points_under_a_decimal_comma_locale()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The test's own locale only works with the C library of Linux.");

        const string text = "M0.5 0H2.25V1";
        using var comma = new DecimalCommaLocale();
        Assert.Null(SKPath.ParseSvgPathData(text));   // otherwise the locale did not take effect
        using var path = PathData.Read(text);
        Assert.Equal(new(0.5f, 0, 2.25f, 1), path.Bounds);
    }
}
