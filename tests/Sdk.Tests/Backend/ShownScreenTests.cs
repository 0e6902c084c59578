/*
 * Checks which screens are reported as shown and which source each report names. Screens change
 * through the navigation or through clicks of a simulated player, and time has to pass before a
 * check, because a screen counts as shown only after staying open for a moment. TakeShownScreens
 * empties the event list, so each of its results covers just the steps since the previous call.
 */
namespace Zorvane.Game.Tests;

public sealed class ShownScreenTests : GameTest
{
    [Fact]
    public void The_last_shown_screen_may_be_one_that_was_covered_but_not_one_that_closed_at_once()
    {
        Program.Start();
        var navigation = ZorvaneNavigation.Instance!;
        navigation.Push<SettingsScreen>(animated: false);
        Host.Run(1);

        // A second screen covers the first one, but closes at once.
        SDK.Analytics.SetScreenSource("before");
        navigation.Push<SettingsScreen>(animated: false);
        navigation.Pop(animated: false);
        // 0.05 s is too short for a report and 0.2 s, used below, is long enough. The text set as
        // the source therefore still stands here.
        Host.Run(0.05);
        Assert.Equal("before", SDK.Analytics.LastShownScreenName);

        // Another one stays open.
        navigation.Push<SettingsScreen>(animated: false);
        Host.Run(0.2);
        Assert.Equal("Settings", SDK.Analytics.LastShownScreenName);

        // It closes, so that the first one is shown again.
        SDK.Analytics.SetScreenSource("popup");
        // Both screens have the same name, so only the replaced "popup" proves that the uncovered
        // one was reported again.
        navigation.Pop(animated: false);
        Host.Run(0.2);
        Assert.Equal("Settings", SDK.Analytics.LastShownScreenName);
    }

    /// <summary>Returns the screens reported since the last call, each after the one it was opened from.</summary>
    string[] TakeShownScreens()
    {
        Host.Run(2);
        var shown = from e in Events
                    where e.Name == "Screen_Shown"
                    select $"{e.Payload["source"]} -> {e.Event.ScreenName}";
        // The query runs only when it is enumerated, so it must become an array before the events
        // are cleared.
        string[] screens = [.. shown];
        Events.Clear();
        return screens;
    }

    [Fact]
    public void The_lobby_is_reported_on_every_return_but_not_between_two_games()
    {
        Program.Start();
        Assert.Equal(["App_Start -> Lobby"], TakeShownScreens());

        Player.Click("Play");
        Assert.Equal(["Lobby -> Game_Screen"], TakeShownScreens());

        Player.Move();
        Player.Click("Restart");
        Player.Click("Yes");
        Assert.Equal(["Game_Screen -> Game_Screen"], TakeShownScreens());

        Player.Click("Back");
        Assert.Equal(["Game_Screen -> Lobby"], TakeShownScreens());

        Player.Click("Plus");
        Player.Click("Back");
        Assert.Equal(["IAP_Store -> Lobby"], TakeShownScreens());
    }

    [Fact]
    public void A_popup_is_reported_after_the_screen_below_and_as_the_source_of_the_next()
    {
        Program.Start();
        // Discards the report of the lobby at launch.
        TakeShownScreens();

        Player.Click("JourneyTab");
        Assert.Equal(["Lobby -> Map", "map -> Event_Popup"], TakeShownScreens());
        Player.Click("Play");
        Assert.Equal(["event_popup_start -> Map"], TakeShownScreens());
    }
}
