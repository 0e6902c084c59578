namespace Zorvane.Game.Tests;

/// <summary>The map on which the player walks from level to level.</summary>
public sealed class JourneyMapTests : JourneyOnItsWay
{
    static ProgressionEventsMapScreen Map => Scene.Find<ProgressionEventsMapScreen>()!;
    static ProgressionEventsSave.EventState State => Journey.ProgressionSaveManager.GetEventState(Save.Id);

    static IReadOnlyList<MapElementController> Seen =>
        [.. Map.GetAllInChildren<MapElementController>().OrderBy(static element => element.LevelNumber)];

    /// <summary>The looks of the levels in view: which of their parts show.</summary>
    static string Look(int levelNumber) =>
        Seen.Single(element => element.LevelNumber == levelNumber).NodeElement!.animation.Current.Name;

    static SceneObject Medallion(int levelNumber) =>
        Seen.Single(element => element.LevelNumber == levelNumber).NodeElement!.PlacedAwards[0].Object;

    void Open(int won, int seen)
    {
        SetOut();
        Finish(PreparedJourney.Open(won, seen));
        Host.Run(0.4);
    }

    [Fact]
    public void Only_what_is_seen_of_the_map_exists_and_shows_how_far_the_player_is()
    {
        Open(won: 5, seen: 5);
        Assert.Equal(["IsInBloom", "IsNext", "Waits"], [Look(5), Look(6), Look(7)]);
        var scroll = Map.mapView.scrollRect;
        for (var i = 0; i <= 60; i++)
        {
            scroll.VerticalPosition = i / 60f;
            Host.Frame();
            var levels = Seen.Select(static element => element.LevelNumber).ToArray();
            Assert.InRange(levels.Length, 2, 12);
            Assert.Equal(Enumerable.Range(levels[0], levels.Length), levels);
        }
        Assert.True(Seen[^1].IsBannerNode);
        AssertNothingFailed();
    }

    [Fact]
    public void The_lawn_fills_tall_windows_wherever_the_map_is_scrolled()
    {
        Open(won: 5, seen: 5);
        Host.Resize(450, 1300);
        var view = Map.mapView;
        for (var i = 0; i <= 60; i++)
        {
            view.scrollRect.VerticalPosition = i / 60f;
            Host.Frame();
            var seen = view.scrollRect.Viewport!.WorldArea();
            var lawn = view.ground.pictures.Select(static picture => picture.Rectangle.WorldArea());
            Assert.InRange(seen.Y, lawn.Min(static area => area.Y), seen.Y + seen.Height);
            Assert.InRange(seen.Y + seen.Height, seen.Y, lawn.Max(static area => area.Y + area.Height));
        }
    }

    [Fact]
    public void A_walk_hands_out_what_was_won_level_by_level_and_ends_at_the_next_one()
    {
        Open(won: 16, seen: 14);
        Assert.Equal(17, State.LastAnimatedLevel);   // kept before anything is shown
        Host.Run(3);
        Assert.IsType<ChestRewardPopup>(RunningGame.Shown);
        Assert.Equal(["IsInBloom", "Waits"], [Look(15), Look(16)]);
        Player.Click("Collect");
        Host.Run(2);
        Assert.IsType<ProgressionEventAwardPopup>(RunningGame.Shown);
        Assert.Equal("Waits", Look(16));
        Assert.False(Medallion(16).ActiveInHierarchy);   // it is in the player's hands
        Player.Click("Collect");
        Host.Run(4);
        Assert.Equal(["IsInBloom", "IsInBloom", "IsNext", "Waits"], [Look(15), Look(16), Look(17), Look(18)]);
        Assert.True(Medallion(16).ActiveInHierarchy);
        AssertNothingFailed();
    }

    [Fact]
    public void Chests_that_come_into_view_on_a_long_walk_wait_for_their_turn()
    {
        Open(won: 9, seen: 0);
        WaitFor(static () => RunningGame.Shown is ChestRewardPopup);   // the first one stands at level 4
        Assert.NotNull(Seen.Single(static element => element.LevelNumber == 8).NodeElement!.PlacedAwards[0].GetInChildren<Image>());
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_a_walk_finds_it_done_and_its_coins_paid()
    {
        Open(won: 16, seen: 14);
        var pending = Save.LevelPendingIds[16];
        var economy = Scene.Container.Resolve<EconomyManager>();
        Player.Click("HomeTab");
        Assert.True(economy.HasReward(pending));
        Player.Click("JourneyTab");
        Assert.Equal(["IsInBloom", "IsNext"], [Look(16), Look(17)]);
        Host.Run(1);
        Assert.False(economy.HasReward(pending));
        AssertNothingFailed();
    }

    [Fact]
    public void Who_plays_on_in_the_middle_of_a_walk_has_his_coins_when_he_comes_back()
    {
        Open(won: 16, seen: 14);
        var (map, pending) = (Map, Save.LevelPendingIds[16]);
        Player.Click("PlayNextLevel");
        Host.Run(1);
        Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: true);
        Host.Run(2);
        Assert.Same(map, Map);
        Assert.False(Scene.Container.Resolve<EconomyManager>().HasReward(pending));
    }

    [Fact]
    public void Rewards_wait_until_the_player_has_closed_what_he_opened_over_the_map()
    {
        Open(won: 16, seen: 14);
        Player.Click("Menu");
        Host.Run(3);
        Assert.IsType<SettingsScreen>(RunningGame.Shown);
        PressEscape();
        Assert.IsType<ChestRewardPopup>(RunningGame.Shown);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(80)]
    public void The_next_journey_takes_the_place_of_one_whose_time_is_up(int won)
    {
        Open(won, won);
        var last = Save.Id;
        Host.Run(1);
        Host.Clock.Advance(Save.GetRemainingTime().TotalSeconds + 2);
        Host.Run(2);
        Assert.NotEqual(last, Map.MapInitializedId);
        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.Shown);
    }

    /// <param name="hasMissions">Those of the new day begin the next journey at once, which pays what the last one still held.</param>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_next_journey_follows_a_walk_during_which_the_last_one_ended(string hasMissions)
    {
        SDK.RemoteConfig.SetLocalOverrides($$"""{ "missions_enabled": {{hasMissions}} }""");
        Open(won: 16, seen: 14);
        var last = Save.Id;
        Player.Click("Menu");
        Host.Clock.Advance(Save.GetRemainingTime().TotalSeconds + 2);
        Host.Run(5);
        PressEscape(wait: 8);
        for (var i = 0; i < 3 && RunningGame.Shown is ChestRewardPopup or ProgressionEventAwardPopup; i++) PressEscape(wait: 8);
        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.Shown);
        Assert.NotEqual(last, Map.MapInitializedId);
        AssertNothingFailed();
    }

    [Fact]
    public void The_next_level_opens_from_its_own_place_on_the_map()
    {
        Open(won: 2, seen: 2);
        Player.Click(Seen.Single(static element => element.LevelNumber == 4).MapElementRectTarget);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Shown);
        Player.Click(Seen.Single(static element => element.LevelNumber == 3).MapElementRectTarget);
        Host.Run(2);
        Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);
        Assert.Equal(3, Player.Game.GameInfo.LevelInfo!.Number);
        AssertNothingFailed();
    }

    [Fact]
    public void At_the_end_of_the_way_the_lights_go_on_and_the_awards_follow()
    {
        Open(won: int.MaxValue, seen: 79);
        var intent = Map.Intent!;
        Host.Run(3);
        Player.Click("Collect");
        Host.Run(2);
        Player.Click("Collect");
        Host.Run(2);
        Assert.True(State.CompletedAnimated);
        Assert.Equal("Lit", Seen[^1].NodeElement!.animation.Current.Name);
        Host.Run(4);
        Assert.Equal(ProgressionEventMapIntent.ScreenTabs.Awards, intent.ScreenTab);

        Player.Click("Map");
        Host.Run(1);
        Assert.Equal(1, Map.mapView.scrollRect.VerticalPosition, 0.001f);
        LanguageManager.SetLanguage("de", ScreenNames.SettingsScreen);
        Player.Click("Share");
        Assert.Equal(Localization.Translate("Share/CompleteJourney"), App.Clipboard);
        Assert.Equal("share_button", Events[^1].Event.ArgumentValue);
    }

    /// <summary>A notification that is opened leads away in the middle of everything.</summary>
    [Fact]
    public void Who_is_led_away_from_the_end_of_his_journey_can_begin_the_next_one()
    {
        SetOut();
        PreparedJourney.Win(int.MaxValue);
        var (invitation, won) = (Save.Id, Save.LevelPendingIds.Values.ToArray());
        Journey.SeeSurfacingPopupForActiveEvent();
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(2);
        Assert.True(Map.mapView.IsMapAnimationInProgress);
        ZorvaneNavigation.Instance.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: true);
        Host.Run(1);
        Assert.IsType<HomeScreen>(RunningGame.Shown);
        Player.Click("JourneyTab");
        Host.Run(1);
        Assert.NotEqual(invitation, Save.Id);
        Assert.DoesNotContain(won, Scene.Container.Resolve<EconomyManager>().HasReward);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(79)]
    public void In_a_low_window_too_the_next_level_lies_above_the_button_that_opens_it(int won)
    {
        Host.Resize(540, 720);
        Open(won, won);
        var level = Seen.Single(element => element.LevelNumber == won + 1).MapElementRectTarget;
        var button = Map.playButtonView.Rectangle;
        const float PixelsPerUnit = 0.5f;
        Assert.True(Pixel.Of(level).Y - Pixel.Of(button).Y > (level.Size.Y + button.Size.Y) / 2 * PixelsPerUnit);
    }

    [Theory]
    [InlineData(AvailableModeFlags.Classic, false)]
    [InlineData(AvailableModeFlags.Classic | AvailableModeFlags.Journey, true)]
    public void What_grows_by_the_players_journey_stands_on_its_map(AvailableModeFlags modes, bool isShown)
    {
        SetOut();
        var growing = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableEvent()!;
        growing.Config = growing.Config with { AvailableModes = modes };
        Finish(PreparedJourney.Open(won: 3, seen: 3));
        Host.Run(1);
        Assert.Equal(isShown, Map.GetInChildren<PlantProgressView>() is not null);
        if (!isShown) return;
        Player.Click("Plants");
        Host.Run(1);
        Assert.IsType<PlantRoomScreen>(RunningGame.Shown);
        PressEscape();
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Shown);
        AssertNothingFailed();
    }
}
