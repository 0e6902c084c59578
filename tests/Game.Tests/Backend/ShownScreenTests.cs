/*
 * Checks that a screen's name reaches analytics only after the screen has stayed for a moment.
 */
namespace Zorvane.Game.Tests;

public sealed class ShownScreenTests : GameTest
{
    [Fact]
    public void Events_name_the_screen_that_the_player_had_time_to_see()
    {
        Program.Start();
        var navigation = ZorvaneNavigation.Instance!;
        navigation.Push<SettingsScreen>(animated: false);
        Host.Run(1);
        // A marker that no screen sets, so any change shows.
        SDK.Analytics.LastShownScreenName = "before";
        navigation.Push<SettingsScreen>(animated: false);
        navigation.Pop(animated: false);
        // Too short for the settings screen uncovered by the pop; the 0.2 seconds below suffice.
        Host.Run(0.05);
        Assert.Equal("before", SDK.Analytics.LastShownScreenName);
        navigation.Push<SettingsScreen>(animated: false);
        Host.Run(0.2);
        Assert.Equal("Settings", SDK.Analytics.LastShownScreenName);
    }
}
