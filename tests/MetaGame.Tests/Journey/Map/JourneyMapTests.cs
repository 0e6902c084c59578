/*
 * Drives the journey map with simulated clicks, scrolling, window sizes and clock steps, and
 * checks what the scene shows afterwards. Open starts a journey with some levels won and some
 * already seen as won; if more are won than seen, the map walks over the difference and ends at
 * the level after the last won one. Host.Run lets the game proceed, so its argument decides which
 * stage of a walk a check meets. The static helpers search the scene anew at each use and
 * therefore follow the map through scrolling and navigation. StartJourney has to precede the
 * preparation of won levels.
 */
namespace Zorvane.Game.Tests;

/// <summary>The map of a journey, and the walk that celebrates newly won levels.</summary>
public sealed class JourneyMapTests : ActiveJourneyTest
{
    static ProgressionEventsMapScreen Map => Scene.Find<ProgressionEventsMapScreen>()!;
    static ProgressionEventsSave.EventState State => Journey.ProgressionSaveManager.GetEventState(Save.Id);

    /// <summary>
    /// Sorted by level number, so the last entry is the highest level instantiated at this moment.
    /// The list is built anew on each access and can differ after a scroll.
    /// </summary>
    static IReadOnlyList<MapElementController> Visible =>
        [.. Map.GetAllInChildren<MapElementController>().OrderBy(static element => element.LevelNumber)];

    /// <summary>
    /// Single throws if the level has no element or more than one, so each lookup also checks that
    /// the level is instantiated exactly once.
    /// </summary>
    static MapElementController ElementOf(int levelNumber) =>
        Visible.Single(element => element.LevelNumber == levelNumber);

    /// <summary>The animation state of a visible level.</summary>
    static string StateOf(int levelNumber) => ElementOf(levelNumber).NodeElement!.animation.Current.Name;

    static SceneObject Medallion(int levelNumber) => ElementOf(levelNumber).NodeElement!.PlacedAwards[0].Object;

    /// <summary>
    /// Equal numbers open a map at rest. With won 16 and seen 14, levels 15 and 16 are walked and
    /// 17 is the next level. The short run at the end lets the map appear, but leaves a walk
    /// unfinished.
    /// </summary>
    void Open(int won, int seen)
    {
        StartJourney();
        Finish(PreparedJourney.Open(won, seen));
        Host.Run(0.4);
    }

    [Fact]
    public void The_map_shows_which_levels_are_won_and_which_is_next()
    {
        Open(won: 5, seen: 5);
        Assert.Equal("IsInBloom", StateOf(5));
        Assert.Equal("IsNext", StateOf(6));
        Assert.Equal("Waits", StateOf(7));

        // Position 1 is the upper end of the path, where the banner has to be the last element and
        // the only one of its kind.
        Map.mapView.scrollRect.VerticalPosition = 1;
        Host.Run(0.4);
        Assert.Same(Visible[^1], Assert.Single(Visible, static element => element.IsBannerNode));
        Assert.All(Visible.SkipLast(1), static element => Assert.Equal("Waits", StateOf(element.LevelNumber)));
    }

    [Fact]
    public void The_map_shows_the_best_level_of_earlier_journeys()
    {
        // The journey is prepared without opening the map, because the best level has to be in the
        // save before the map builds its badges. Single requires exactly one completed journey
        // among the saves.
        StartJourney();
        Finish(PreparedJourney.Prepare(won: 0, seen: 0));
        Journey.ProgressionSaveManager.EventsSaves.Single(static save => save.IsCompleted()).LevelCompleted = 12;

        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(0.4);
        var badge = Assert.Single(Map.bestLevelBadges);
        Assert.Equal("Best: level 12", badge.GetInChildren<TextLabel>()?.Text);
    }

    /// <summary>Uses German, in which the remaining time is longer than in English.</summary>
    [Fact]
    public void The_remaining_time_of_the_plant_does_not_cover_the_plant()
    {
        // The language is set before the map opens, so that its texts are created in German.
        Localization.CurrentCode = "de";
        Open(won: 5, seen: 5);
        var plant = Map.collectionEventWidgetView;
        // Sets the end time directly, so the length of the text does not depend on how long the
        // prepared journey still lasts.
        plant.timerView.Init(Time.Utc.AddHours(35).AddMinutes(55));
        Host.Run(0.1);

        var time = plant.timerView.Rectangle.WorldArea();
        Assert.False(time.Overlaps(plant.plantHolder.Rectangle.WorldArea()));
    }

    [Fact]
    public void Only_visible_levels_are_instantiated()
    {
        Open(won: 5, seen: 5);
        // 61 positions from 0 to 1 inclusive. The divisor is a float because an integer division
        // would give 0 for each step but the last.
        for (var i = 0; i <= 60; i++)
        {
            Map.mapView.scrollRect.VerticalPosition = i / 60f;
            Host.Frame();

            var levels = Visible.Select(static element => element.LevelNumber).ToArray();
            Assert.InRange(levels.Length, 2, 12);
            // The numbers must be consecutive: if the first is 7 and five are visible, 7, 8, 9, 10
            // and 11 are expected. A gap or a duplicate fails.
            Assert.Equal(Enumerable.Range(levels[0], levels.Length), levels);
            // The medallion flag is compared with the rewards in the event data at each step, so
            // an element that shows the medallion of a different level fails.
            Assert.All(Visible, static element => Assert.Equal(
                HasMedallion(element.LevelNumber), element.HasMedallionReward));
        }
        AssertNothingFailed();

        // A number without level info yields null, which counts as no medallion.
        static bool HasMedallion(int level) =>
            Journey.ActiveProgressionEventData!.GetLevelInfo(level)?.Rewards.HasReward(LevelReward.Medallion) == true;
    }

    [Fact]
    public void Levels_look_the_same_after_scrolling_away_and_back()
    {
        Open(won: 5, seen: 5);
        var scroll = Map.mapView.scrollRect;
        // The position chosen on opening is kept, since the comparison is only meaningful if the
        // same levels are in view again.
        var start = scroll.VerticalPosition;
        var before = DescribeLevels();

        for (var i = 0; i <= 60; i++)
        {
            scroll.VerticalPosition = i / 60f;
            Host.Frame();
        }
        scroll.VerticalPosition = start;
        Host.Run(0.4);
        Assert.Equal(before, DescribeLevels());

        // One text per visible level, in level order, with its number, animation state and award
        // count. A changed set of levels therefore fails as well as a changed look.
        static string[] DescribeLevels() =>
        [
            .. from element in Visible
               let level = element.LevelNumber
               select $"{level} {StateOf(level)} with {element.NodeElement!.PlacedAwards.Count} awards",
        ];
    }

    [Fact]
    public void The_lawn_fills_tall_windows_at_every_scroll_position()
    {
        Open(won: 5, seen: 5);
        Host.Resize(450, 1300);

        var view = Map.mapView;
        for (var i = 0; i <= 60; i++)
        {
            view.scrollRect.VerticalPosition = i / 60f;
            Host.Frame();

            var seen = view.scrollRect.Viewport!.WorldArea();
            var seenEnd = seen.Y + seen.Height;
            var lawn = view.ground.pictures.Select(static picture => picture.Rectangle.WorldArea());
            // Together the two checks require the lawn to start at or before the lower edge of the
            // viewport and to end at or after the upper one. With a viewport from 0 to 10, a lawn
            // from -1 to 12 passes and one from 1 to 12 fails.
            Assert.InRange(seen.Y, lawn.Min(static area => area.Y), seenEnd);
            Assert.InRange(seenEnd, seen.Y, lawn.Max(static area => area.Y + area.Height));
        }
    }

    [Fact]
    public void The_walk_awards_the_rewards_level_by_level_and_ends_at_the_next_level()
    {
        // Levels 15, 16 and 17 are newly won, so the walk passes three levels and ends at 18. The
        // coins are added before the map opens, to show that their popup does not interrupt the
        // walk.
        StartJourney();
        ManualRewardsPopupManager.Add(RewardType.Coins, 5);   // announced after the walk
        Finish(PreparedJourney.Open(won: 17, seen: 14));
        Host.Run(0.4);
        Assert.Equal(18, State.LastAnimatedLevel);   // saved before the animation starts

        // The walk has passed level 15 and is held up by the chest popup, so level 16 must not
        // bloom yet.
        Host.Run(3);
        Assert.IsType<ChestRewardPopup>(RunningGame.CurrentScreen);
        Assert.Equal("IsInBloom", StateOf(15));
        Assert.Equal("Waits", StateOf(16));

        Player.Click("Collect");
        // Level 16 also gives a medallion. Its place on the map stays hidden while the popup shows
        // the same picture, and the level still waits until the popup is closed.
        Host.Run(2);
        var popup = Assert.IsType<ProgressionEventAwardPopup>(RunningGame.CurrentScreen);
        Assert.Equal("Waits", StateOf(16));
        Assert.False(Medallion(16).ActiveInHierarchy);
        Assert.Equal(PictureIn(Medallion(16)), PictureIn(popup.Object));

        Player.Click("Collect");
        Host.Run(4);
        Assert.Equal("IsInBloom", StateOf(16));
        Assert.Equal("IsInBloom", StateOf(17));
        Assert.Equal("IsNext", StateOf(18));
        Assert.Equal("Waits", StateOf(19));
        Assert.IsType<FlexiblePopup>(RunningGame.CurrentScreen);
        Assert.True(Medallion(16).ActiveInHierarchy);
        AssertNothingFailed();

        // Inactive objects are included because the medallion on the map is still hidden when the
        // pictures are compared.
        static Sprite? PictureIn(SceneObject place) =>
            place.GetInChildren<ProgressionEventAward>(withInactive: true)!.GetAwardSprite();
    }

    [Fact]
    public void Chests_that_come_into_view_during_a_walk_stay_until_they_are_reached()
    {
        Open(won: 9, seen: 0);
        WaitFor(static () => RunningGame.CurrentScreen is ChestRewardPopup);   // the first chest is at level 4
        // The popup holds the walk at level 4. Level 8 is already won but not reached, so its
        // chest must still have its image.
        var chest = ElementOf(8).NodeElement!.PlacedAwards[0];
        Assert.NotNull(chest.GetInChildren<Image>());
    }

    [Fact]
    public void A_walk_that_the_player_left_is_complete_on_return_and_its_coins_are_credited()
    {
        Open(won: 16, seen: 14);
        // The id is read before leaving, so that the same reward can be looked up after it has
        // been credited.
        var pending = Save.LevelPendingIds[16];
        var economy = Scene.Container.Resolve<EconomyManager>();

        Player.Click("HomeTab");
        Assert.True(economy.HasReward(pending));

        Player.Click("JourneyTab");
        // Nothing runs between the click and these checks, so the levels must be in their final
        // state on return instead of being walked again.
        Assert.Equal("IsInBloom", StateOf(16));
        Assert.Equal("IsNext", StateOf(17));
        var placeOfWonMedallion = ElementOf(16).NodeElement!.medallionPlaces
            .Single(static place => place.State == ProgressionEventNodeController.State.Completed);
        // The medallion must hang in the place meant for a completed level, not in that of another
        // state.
        Assert.Same(placeOfWonMedallion.AwardParent, Medallion(16).Parent);
        Host.Run(1);
        Assert.False(economy.HasReward(pending));
        AssertNothingFailed();
    }

    [Fact]
    public void A_walk_interrupted_by_a_level_is_complete_on_return_and_its_coins_are_credited()
    {
        Open(won: 16, seen: 14);
        var map = Map;
        var pending = Save.LevelPendingIds[16];

        Player.Click("PlayNextLevel");
        Host.Run(1);
        Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: true);
        Host.Run(2);
        // The same map object must still be in use, so the checks below concern the walk that was
        // interrupted and not a newly built map.
        Assert.Same(map, Map);
        Assert.False(Scene.Container.Resolve<EconomyManager>().HasReward(pending));

        var companion = Map.GetInChildren<MapProgressElementsController>()!.head.Rectangle;
        // The companion must stand at the height of level 17, the one after the last won level,
        // within one pixel.
        Assert.Equal(Pixel.Of(ElementOf(17).MapElementRectTarget).Y, Pixel.Of(companion).Y, 1f);
    }

    [Fact]
    public void Resizing_the_window_during_the_walk_does_not_leave_won_levels_behind()
    {
        Host.Resize(450, 1300);
        Open(won: 78, seen: 76);
        // Long enough for the walk to begin and too short for it to end, so the resize falls
        // between levels 77 and 79.
        Host.Run(1);
        Host.Resize(540, 960);
        Host.Run(4);
        Assert.Equal("IsInBloom", StateOf(77));
        Assert.Equal("IsInBloom", StateOf(78));
        Assert.Equal("IsNext", StateOf(79));
    }

    [Fact]
    public void An_error_during_the_walk_does_not_block_the_map()
    {
        Open(won: 3, seen: 1);
        // Removing the line provokes an error inside the walk. The map must still end the
        // animation and release the scroll blocker, or the player could no longer scroll.
        Map.GetInChildren<MapProgressElementsController>()!.progressLine = null!;
        Host.Run(4);

        Assert.False(Map.mapView.IsMapAnimationInProgress);
        Assert.False(Map.mapView.scrollBlocker.ActiveSelf);
    }

    [Fact]
    public void Returning_to_the_map_is_logged_before_the_game_that_is_started_during_the_walk()
    {
        Open(won: 2, seen: 2);
        Player.Click("PlayNextLevel");
        Host.Run(2);
        // The level is won while the game screen is open, so returning to the map starts a walk.
        // The log is cleared to leave only the screens shown from here on.
        PreparedJourney.Win(1);
        Events.Clear();

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: true);
        Host.Run(1);
        // Ensures that the next click really falls into the walk; otherwise the order of the
        // events would prove nothing.
        Assert.True(Map.mapView.IsMapAnimationInProgress);
        Player.Click("PlayNextLevel");
        Host.Run(2);

        var shown = Events.Where(static entry => entry.Name == "Screen_Shown");
        Assert.Equal(["Map", "Game_Screen"], shown.Select(static entry => entry.Event.ScreenName));
    }

    [Fact]
    public void Rewards_wait_until_screens_above_the_map_are_closed()
    {
        Open(won: 16, seen: 15);
        // The menu opens while the walk to level 16 is due. Its chest popup must not appear above
        // the settings, but as soon as they are closed.
        Player.Click("Menu");
        Host.Run(3);
        Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);

        PressEscape();
        Assert.IsType<ChestRewardPopup>(RunningGame.CurrentScreen);
    }

    /// <summary>
    /// Covers a journey in progress and one with all 80 levels won. As everything is seen, no walk
    /// delays the change.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(80)]
    public void The_next_journey_replaces_an_expired_one_on_the_open_map(int won)
    {
        Open(won, won);
        var last = Save.Id;

        Host.Run(1);
        // Moves the clock two seconds past the end of the journey while the map stays open, so the
        // map has to notice the change without any navigation.
        Host.Clock.Advance(Save.GetRemainingTime().TotalSeconds + 2);
        Host.Run(2);

        Assert.NotEqual(last, Map.MapInitializedId);
        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.CurrentScreen);
    }

    /// <param name="hasMissions">
    /// Whether there are missions. Selecting new ones starts the next journey and credits the pending rewards of the
    /// last one.
    /// </param>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_next_journey_starts_after_a_walk_during_which_the_last_one_ended(string hasMissions)
    {
        // The values are strings because a bool would be inserted as True or False, which is not
        // valid JSON. With two dollar signs, single braces are literal and only double braces
        // insert a value.
        SDK.RemoteConfig.SetLocalOverrides($$"""{ "missions_enabled": {{hasMissions}} }""");
        Open(won: 16, seen: 14);
        var last = Save.Id;

        Player.Click("Menu");
        Host.Clock.Advance(Save.GetRemainingTime().TotalSeconds + 2);
        Host.Run(5);
        PressEscape(wait: 8);
        // Closes up to three further reward popups, whichever of the two kinds comes next. The
        // limit makes a popup that keeps returning fail the test instead of looping forever.
        for (var i = 0; i < 3 && RunningGame.CurrentScreen is ChestRewardPopup or ProgressionEventAwardPopup; i++)
        {
            PressEscape(wait: 8);
        }

        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.CurrentScreen);
        Assert.NotEqual(last, Map.MapInitializedId);
        AssertNothingFailed();
    }

    [Fact]
    public void Players_can_open_only_the_next_level()
    {
        Open(won: 2, seen: 2);
        // With two levels won, 3 is next. Level 4 is still locked and level 2 is already won, so
        // neither attempt may leave the map.
        Player.Click(ElementOf(4).MapElementRectTarget);
        Map.OnClickLevel(2);
        Host.Run(1);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.CurrentScreen);

        Player.Click(ElementOf(3).MapElementRectTarget);
        Host.Run(2);
        Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);
        Assert.Equal(3, Player.Game.GameInfo.LevelInfo!.Number);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_open_any_level()
    {
        DebugOptions.TapAnyLevelNodeToPlay.Value = true;
        Open(won: 2, seen: 2);
        Player.Click(ElementOf(5).MapElementRectTarget);
        Host.Run(1);
        Assert.Equal(5, Player.Game.GameInfo.LevelInfo!.Number);
        AssertNothingFailed();
    }

    [Fact]
    public void Completing_the_journey_turns_on_the_lights_and_opens_the_awards()
    {
        // Asks for every level to be won. As 79 are seen, only the last one is left to walk before
        // the final animation.
        Open(won: int.MaxValue, seen: 79);
        // The intent is kept from the start, since the switch to the awards is read from this same
        // object later.
        var intent = Map.Intent!;
        Host.Run(3);
        Player.Click("Collect");
        Host.Run(2);
        Player.Click("Collect");
        Host.Run(2);
        Assert.True(State.CompletedAnimated);
        Assert.Equal("Lit", Visible[^1].NodeElement!.animation.Current.Name);

        Host.Run(4);
        Assert.Equal(ProgressionEventMapIntent.ScreenTabs.Awards, intent.ScreenTab);

        Player.Click("Map");
        Host.Run(1);
        Assert.Equal(1, Map.mapView.scrollRect.VerticalPosition, 0.001f);   // the end of the path
    }

    [Fact]
    public void A_completed_journey_can_be_shared_in_the_language_of_the_player()
    {
        Open(won: 80, seen: 80);
        // The language changes after the map has opened, so the shared text must be in the new
        // language and not in that of the opening.
        LanguageManager.SetLanguage("de", ScreenNames.SettingsScreen);
        Player.Click("Share");
        Assert.Equal(Localization.Translate("Share/CompleteJourney"), App.Clipboard);
        Assert.Single(Events, static e => e.Event.ArgumentValue == "share_button");
    }

    /// <summary>A link or notification can interrupt the animation at any time.</summary>
    [Fact]
    public void The_next_journey_can_start_although_the_final_animation_was_interrupted()
    {
        StartJourney();
        PreparedJourney.Win(int.MaxValue);
        var introduction = Save.Id;
        // Copied to an array because Save refers to the next journey by the time the rewards are
        // checked.
        var won = Save.LevelPendingIds.Values.ToArray();

        Journey.SeeSurfacingPopupForActiveEvent();
        var navigation = ZorvaneNavigation.Instance!;
        navigation.SwitchToProgressionScreen(new(), animated: false);
        Host.Run(2);
        Assert.True(Map.mapView.IsMapAnimationInProgress);

        navigation.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: true);
        Host.Run(1);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);

        Player.Click("JourneyTab");
        Host.Run(1);
        Assert.NotEqual(introduction, Save.Id);
        // None of the rewards of the finished journey may still be pending, although its animation
        // never reached the end.
        Assert.DoesNotContain(won, Scene.Container.Resolve<EconomyManager>().HasReward);
        AssertNothingFailed();
    }

    /// <summary>
    /// The next level is the first one in one case and the last one in the other, at the two ends
    /// of the scroll range.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(79)]
    public void The_play_button_does_not_cover_the_next_level_in_a_low_window(int won)
    {
        Host.Resize(540, 720);
        Open(won, won);

        const float PixelsPerUnit = 0.5f;
        var level = ElementOf(won + 1).MapElementRectTarget;
        var button = Map.playButtonView.Rectangle;
        var distance = Pixel.Of(level).Y - Pixel.Of(button).Y;
        // Two boxes do not overlap vertically if their centres are further apart than half the sum
        // of their heights. Heights of 200 and 100 units need more than 75 pixels. The difference
        // is signed, so the level must also be on the proper side of the button.
        Assert.True(distance > (level.Size.Y + button.Size.Y) / 2 * PixelsPerUnit);
    }

    [Theory]
    [InlineData(AvailableModeFlags.Classic, false)]
    [InlineData(AvailableModeFlags.Classic | AvailableModeFlags.Journey, true)]
    public void The_map_shows_the_plant_only_if_journey_games_count_for_its_event(
        AvailableModeFlags modes, bool isShown)
    {
        StartJourney();
        var growing = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableEvent()!;
        // The modes are replaced before the map opens, so that the map decides with the changed
        // configuration whether to show the plant.
        growing.Config = growing.Config with { AvailableModes = modes };

        Finish(PreparedJourney.Open(won: 3, seen: 3));
        Host.Run(1);
        Assert.Equal(isShown, Map.GetInChildren<PlantProgressView>() is not null);
        if (!isShown) return;

        Player.Click("Plants");
        Host.Run(1);
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        PressEscape();
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }
}
