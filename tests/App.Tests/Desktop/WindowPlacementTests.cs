/*
 * Checks WindowPlacement with three displays side by side, of which the left one has negative
 * coordinates. Choose either restores the last placement, shrinks it or falls back to a centred
 * default window, whose size depends on the display's height and scale. Parse supplies such a
 * placement from JSON that may be incomplete. Both are called without a real window, and the
 * results are compared by value.
 */
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class WindowPlacementTests
{
    static readonly (int X, int Y, int Width, int Height)[] displays =
    [
        (0, 0, 1920, 1080),
        (1920, 0, 1280, 1024),    // to the right of the first
        (-1280, 0, 1280, 1024),   // to the left of the first
    ];

    /// <summary>
    /// At -1200 the window ends at -660, wholly on the left display, so a negative position alone
    /// must not count as unreachable. The first parameter only names the case in the test results.
    /// </summary>
    [Theory]
    [InlineData("on the first display", 100, 50)]
    [InlineData("on the right display, with only its top visible", 2000, 900)]
    [InlineData("on two displays", -400, 0)]
    [InlineData("on the left display", -1200, 0)]
    public void A_reachable_window_is_restored_at_its_last_position(string _, int x, int y)
    {
        var last = new WindowPlacement(x, y, Width: 540, Height: 960);

        Assert.Equal(last, WindowPlacement.Choose(last, displays));
    }

    [Theory]
    [InlineData("to the right of all displays", 5000, 50, 540, 960)]
    [InlineData("with its title bar above the display", 100, -200, 540, 960)]
    [InlineData("with only five rows of pixels on the display", 100, 1075, 540, 960)]
    [InlineData("without a size", 100, 50, 0, 0)]
    public void An_unreachable_or_empty_window_is_centred(string _, int x, int y, int width, int height)
    {
        var place = WindowPlacement.Choose(new(x, y, width, height, FullScreen: true), displays);

        // The window is centred on the first display of the list, not on the leftmost one.
        var centred = new WindowPlacement(X: (1920 - 540) / 2, Y: (1080 - 960) / 2, 540, 960, FullScreen: true);
        Assert.Equal(centred, place);
    }

    [Theory]
    [InlineData(1, 540, 960)]
    [InlineData(1.5f, 810, 1440)]
    [InlineData(3, 1458, 1944)]   // 90 % of the display's height
    [InlineData(0, 540, 960)]
    public void The_default_window_grows_with_the_display_scale_as_long_as_it_fits(float scale, int width, int height)
    {
        var place = WindowPlacement.Choose(null, [(0, 0, 3840, 2160)], scale);

        Assert.Equal((width, height), (place.Width, place.Height));
    }

    /// <summary>
    /// On the low display 90 % of 768 is 691, less than the usual 960, so the width is three
    /// quarters of 691, or 518. On the other, 90 % of 1080 is 972, so 540 x 960 still fits.
    /// </summary>
    [Theory]
    [InlineData(1366, 768, 518, 691)]   // 3:4
    [InlineData(1920, 1080, 540, 960)]   // 9:16
    public void The_default_window_is_proportionally_wider_on_a_low_display(
        int displayWidth, int displayHeight, int width, int height)
    {
        var place = WindowPlacement.Choose(null, [(0, 0, displayWidth, displayHeight)]);

        Assert.Equal((width, height), (place.Width, place.Height));
    }

    /// <summary>
    /// Unknown members are skipped together with their nested values. Text that is cut off keeps
    /// what came before the cut: X is 7 while Width stays 0.
    /// </summary>
    [Theory]
    [InlineData("""{"X":-5,"Y":50,"Width":540,"Height":960,"Maximized":true,"FullScreen":false}""", -5, 540, true)]
    [InlineData("""{"Later":{"a":[1]},"X":7}""", 7, 0, false)]
    [InlineData("""{"X":7,"Width":""", 7, 0, false)]
    [InlineData("[]", 0, 0, false)]
    [InlineData("", 0, 0, false)]
    public void Parses_complete_and_incomplete_window_positions(string text, int x, int width, bool isMaximized)
    {
        var place = WindowPlacement.Parse(text);

        Assert.Equal(x, place.X);
        Assert.Equal(width, place.Width);
        Assert.Equal(isMaximized, place.Maximized);
    }

    /// <summary>
    /// 99999999999 is beyond the int maximum of 2147483647. ThrowsAny also accepts exceptions
    /// derived from JsonException.
    /// </summary>
    [Theory]
    [InlineData("""{"X":99999999999}""")]
    [InlineData("""{"Maximized":[]}""")]
    public void Parsing_throws_for_invalid_values(string text) =>
        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(() => WindowPlacement.Parse(text));

    [Fact]
    public void A_window_larger_than_the_display_is_shrunk_to_fit()
    {
        var place = WindowPlacement.Choose(new(0, 0, 2560, 1440), displays);

        Assert.Equal((1920, 1080), (place.Width, place.Height));
    }
}
