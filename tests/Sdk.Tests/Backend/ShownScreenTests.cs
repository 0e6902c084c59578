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
        SDK.Analytics.SetScreenSource("before");
        navigation.Push<SettingsScreen>(animated: false);
        navigation.Pop(animated: false);
        Host.Run(0.05);
        Assert.Equal("before", SDK.Analytics.LastShownScreenName);
        navigation.Push<SettingsScreen>(animated: false);
        Host.Run(0.2);
        Assert.Equal("Settings", SDK.Analytics.LastShownScreenName);
    }

    /// <summary>The screens that were told since the last question, with what they were opened from.</summary>
    string Told()
    {
        Host.Run(2);
        var told = string.Join(' ', from e in Events where e.Name == "Screen_Shown" select $"{e.Payload["source"]}>{e.Event.ScreenName}");
        Events.Clear();
        return told;
    }

    [Fact]
    public void The_lobby_is_told_again_when_the_player_comes_back_to_it_and_not_between_two_games()
    {
        Program.Start();
        Assert.Equal("App_Start>Lobby", Told());
        Player.Click("Play");
        Assert.Equal("Lobby>Game_Screen", Told());
        Player.Move();
        Player.Click("Restart");
        Player.Click("Yes");
        Assert.Equal("Game_Screen>Game_Screen", Told());
        Player.Click("Back");
        Assert.Equal("Game_Screen>Lobby", Told());
        Player.Click("Plus");
        Player.Click("Back");
        Assert.Equal("IAP_Store>Lobby", Told());
    }

    [Fact]
    public void A_popup_is_told_after_the_page_that_it_covers_and_names_itself_to_where_it_leads()
    {
        Program.Start();
        Told();
        Player.Click("JourneyTab");
        Assert.Equal("Lobby>Map map>Event_Popup", Told());
        Player.Click("Play");
        Assert.Equal("event_popup_start>Map", Told());
    }
}
