/*
 * Checks how WindowPlace picks the bounds of a window and how it reads them from JSON. Choose
 * takes the last place, or null if there is none, with the displays and a scale, and returns that
 * place, a smaller one or a centred default. Parse turns saved text into a place. The tests call
 * both directly and open no window, so displays are plain tuples of x, y, width and height.
 */
using Zorvane.Desktop;

namespace Zorvane.Game.Tests.Desktop;

public sealed class WindowPlaceTests
{
    static readonly (int, int, int, int)[] displays = [(0, 0, 1920, 1080), (1920, 0, 1280, 1024)];

    /// <summary>
    /// Being partly visible is enough: at 2000, 900 the second display still shows 124 rows (1024 -
    /// 900), and at -400 the window reaches 140 columns into the first display.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 540, 960)]
    [InlineData(2000, 900, 540, 960)]
    [InlineData(-400, 0, 540, 960)]
    public void A_window_that_can_be_grabbed_comes_back_where_it_was(int x, int y, int width, int height)
    {
        var place = new WindowPlace(x, y, width, height);

        Assert.Equal(place, WindowPlace.Choose(place, displays));
    }

    [Theory]
    [InlineData(5000, 50, 540, 960)]
    [InlineData(100, -200, 540, 960)]
    [InlineData(100, 1075, 540, 960)]
    [InlineData(100, 50, 0, 0)]
    public void A_window_out_of_reach_opens_in_the_middle(int x, int y, int width, int height)
    {
        var place = WindowPlace.Choose(new(x, y, width, height, FullScreen: true), displays);

        // The middle is that of the first display: (1920 - 540) / 2 = 690 and (1080 - 960) / 2 =
        // 60. FullScreen is kept although the position is replaced.
        Assert.Equal(new(690, 60, 540, 960, FullScreen: true), place);
    }

    /// <summary>
    /// Scale 3 would need 1620 x 2880, so the height stops at 90 % of 2160, which is 1944, and the
    /// width becomes three quarters of that, 1458. Scale 0 gives the same size as scale 1.
    /// </summary>
    [Theory]
    [InlineData(1, 540, 960)]
    [InlineData(1.5f, 810, 1440)]
    [InlineData(3, 1458, 1944)]
    [InlineData(0, 540, 960)]
    public void A_new_window_looks_as_large_on_a_fine_display(float scale, int width, int height)
    {
        var place = WindowPlace.Choose(null, [(0, 0, 3840, 2160)], scale);

        Assert.Equal((width, height), (place.Width, place.Height));
    }

    [Theory]
    [InlineData(1366, 768, 518, 691)]
    [InlineData(1920, 1080, 540, 960)]
    public void A_low_display_gets_a_wide_window(int displayWidth, int displayHeight, int width, int height)
    {
        var place = WindowPlace.Choose(null, [(0, 0, displayWidth, displayHeight)]);

        Assert.Equal((width, height), (place.Width, place.Height));
    }

    [Theory]
    [InlineData("{\"X\":-5,\"Y\":50,\"Width\":540,\"Height\":960,\"Maximized\":true,\"FullScreen\":false}", -5, 540, true)]
    [InlineData("{\"Later\":{\"a\":[1]},\"X\":7}", 7, 0, false)]
    [InlineData("{\"X\":7,\"Width\":", 7, 0, false)]
    [InlineData("[]", 0, 0, false)]
    [InlineData("", 0, 0, false)]
    public void What_is_known_of_the_last_place_is_read(string text, int x, int width, bool isMaximized)
    {
        var place = WindowPlace.Parse(text);

        Assert.Equal((x, width, isMaximized), (place.X, place.Width, place.Maximized));
    }

    [Theory]
    [InlineData("{\"X\":99999999999}")]
    [InlineData("{\"Maximized\":[]}")]
    public void A_damaged_place_is_told_from_a_known_one(string text) =>
        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(() => WindowPlace.Parse(text));

    [Fact]
    public void A_window_of_a_larger_display_is_cut_to_fit()
    {
        var place = WindowPlace.Choose(new(0, 0, 2560, 1440), displays);

        Assert.Equal((1920, 1080), (place.Width, place.Height));
    }
}
