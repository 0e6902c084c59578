/*
 * Drives the running game through simulated time and checks what surrounds the board: event
 * progress, a staged picture, layout heights, a tutorial, a tooltip, ad badges and journey
 * scenery. Tests of the event call StartEvent, collect through the Objective it returns, let
 * Host.Run advance the animations and then read View and State. Both look the view up in the
 * current scene, so a game must be open first. Other tests start the program themselves and pass
 * remote settings to it before they open a level.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using static Zorvane.Scripts.Managers.CollectionEvents.CollectionEventsViewConfigProvider;

namespace Zorvane.Game.Tests;

public sealed class HudTests : GameTest
{
    /// <summary>
    /// The order matters: the event needs a started program, and the classic game is opened only
    /// once the event exists. The four seconds let the view settle, at "Away" for OnProgress or at
    /// "Close" for AlwaysOn. Each target is the size of one step, so 4 and 8 make a total of 12.
    /// </summary>
    PreparedEvent StartEvent(ViewType viewType, params int[] targets)
    {
        Program.Start();
        var prepared = PreparedEvent.Begin(viewType, targets);
        RunningGame.OpenClassic();
        Host.Run(4);
        return prepared;
    }

    static CollectionEventsProgressView View => Scene.Find<CollectionEventsProgressView>()!;
    static string State => View.animator.Current.Name;

    [Fact]
    public void The_event_progress_opens_with_the_first_collected_tile_and_closes_after_the_last()
    {
        var collected = StartEvent(ViewType.OnProgress, 4, 8).Objective;
        Assert.Equal("Away", State);

        collected.Collect(1, Objective.CollectionSource.Other);   // not a tile
        Host.Run(0.1);
        Assert.Equal("Away", State);

        collected.Collect(1, Objective.CollectionSource.Tile);
        Host.Run(1);
        Assert.Equal("Open", State);

        collected.Collect(2, Objective.CollectionSource.Tile);   // the last ones of the first step
        // The task exists as soon as the tiles are collected, before any time passes, and is gone
        // once the view has closed.
        Assert.NotNull(View.ActiveBusyTask);
        Host.Run(1.3);
        Assert.Equal("Open", State);
        // Unlike the tutorial, plain progress must not keep the player from moving while the view
        // is open.
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);

        Host.Run(1.2);
        Assert.Equal("Close", State);
        // 1 + 1 + 2 = 4, so the item that was not a tile counts towards the total even though it
        // did not open the view.
        Assert.Equal("4/12", View.progressBar.progressText!.Text);
        Assert.Null(View.ActiveBusyTask);
        AssertNothingFailed();
    }

    /// <summary>
    /// Stages count from 1. Stage 1 shows only the first part and stage 3 all three, while stage 4
    /// lies beyond the last part and hides everything instead of showing the full picture.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 0)]
    [InlineData(3, 1, 1, 1)]
    [InlineData(4, 0, 0, 0)]   // there is no such stage
    public void A_three_stage_view_shows_all_parts_up_to_a_valid_stage(int stage, float drop, float way, float plant)
    {
        var view = CollectXStateAnimator.Build(new("Drop"), new("Way"), new("Plant"));
        SceneObject.Create("Screen").With(view);
        Host.Run(3);   // until the automatic animation has finished

        view.Get<CollectXStateAnimator>()!.SetStage(stage);
        Host.Run(1);
        // A visible part has scale 1 and a hidden one scale 0, listed in the order in which the
        // parts were passed to Build.
        Assert.Equal([drop, way, plant], view.Children.Select(static part => part.Rectangle.LocalScale.X));
    }

    [Fact]
    public void The_area_above_the_board_shrinks_while_a_banner_is_shown()
    {
        SceneObject banner = new("Banner");
        SceneObject top = new("Top");
        top.Add(out LayoutElement area).Add(out GameScreenTopContainerLayoutHelper helper);
        SceneObject.Create("Screen").With(banner, top);
        helper.sceneObjectObserving = banner;
        // The helper needs a frame to pass the banner's state on to the layout element, here and
        // after the banner is hidden. The height then grows from 1400 to 1980.
        Host.Frame();
        Assert.Equal(1400, area.PreferredHeight);

        banner.SetActive(false);
        Host.Frame();
        Assert.Equal(1980, area.PreferredHeight);
    }

    [Fact]
    public void The_first_collected_event_tile_opens_a_tutorial()
    {
        var collected = StartEvent(ViewType.AlwaysOn, 4, 8).Objective;
        // The lesson opens only as long as its key is available, so the record of seen tutorials
        // is reset before the first tile is collected.
        ZorvaneTutorialManager.Reset();

        collected.Collect(1, Objective.CollectionSource.Tile);
        Host.Run(0.4);   // the bar fills first
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen, exactMatch: false);
        // Input is already blocked while the bar fills, so that the player cannot do anything else
        // before the lesson opens.
        Assert.False(ZorvaneNavigation.Instance!.InputEnabled);

        Host.Run(3);
        var lesson = Assert.IsType<CollectEventsTutorialScreen>(RunningGame.CurrentScreen);
        Assert.Equal(View.icon.Sprite, lesson.itemImage.Sprite);
        // The task spans the whole sequence: it lasts while the lesson is open and ends only after
        // Escape has closed it.
        Assert.NotNull(View.ActiveBusyTask);

        PressEscape();
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen, exactMatch: false);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        Assert.Null(View.ActiveBusyTask);
        Assert.False(
            ZorvaneTutorialManager.IsTutorialAvailable(ZorvaneTutorialManager.CollectionEventsFtueTutorialKey));
        AssertNothingFailed();
    }

    [Fact]
    public void Leaving_while_the_progress_bar_fills_does_not_block_input()
    {
        var collected = StartEvent(ViewType.AlwaysOn, 4, 8).Objective;
        ZorvaneTutorialManager.Reset();
        // Otherwise the lobby would show it.
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey);

        // No time passes between collecting the tile and leaving, so the lobby is pushed while the
        // bar fills and input is blocked for the coming lesson. The block must be lifted although
        // the game screen is no longer on top.
        collected.Collect(1, Objective.CollectionSource.Tile);
        ZorvaneNavigation.Instance!.PushLobby(
            fade: false, ZorvaneConfig.DefaultLobbyScreen(), animated: true, source: "", skipPopups: false);
        Host.Run(4);

        Assert.IsType<ILobbyScreen>(RunningGame.CurrentScreen, exactMatch: false);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        AssertNothingFailed();
    }

    [Fact]
    public void The_event_progress_reappears_after_another_screen_covered_the_game()
    {
        StartEvent(ViewType.AlwaysOn, 4, 8);
        Assert.Equal("Close", State);   // the resting state

        ZorvaneNavigation.Instance!.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);
        Host.Run(2);
        // The covered view is inactive. Once the page has closed, its animator must be in the
        // resting state again, or the progress would stay invisible.
        Assert.False(View.Object.ActiveInHierarchy);

        PressEscape();
        Assert.Equal("Close", State);
    }

    /// <summary>The level has both a score goal and a tile goal.</summary>
    [Fact]
    public void In_short_windows_the_event_counter_fits_between_both_goals()
    {
        Program.Start();
        // Two steps of 120 make a total of 240, and the 100 items collected next give "100/240", a
        // long text that needs much of the narrow space.
        var objective = PreparedEvent.Begin(ViewType.AlwaysOn, 120, 120).Objective;
        objective.Collect(100, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();   // as after earlier games
        Host.Resize(640, 800);
        RunningGame.OpenLevel("Crown");
        Host.Run(5);

        var goals = Player.Game.gameGoalsViewController;
        var tileGoal = goals.TilesCollectCounter!.view.WorldArea();
        var scoreGoal = goals.TargetScoreSlider!.currentScoreText.Rectangle.WorldArea();
        var eventCounter = View.compactPlace.WorldArea();
        Assert.False(eventCounter.Overlaps(tileGoal));
        // The counter must end strictly to the left of the score; merely not overlapping it would
        // also allow a place on the wrong side.
        Assert.True(eventCounter.X + eventCounter.Width < scoreGoal.X);
        Assert.Equal("100/240", View.progressBar.progressText!.Text);
    }

    [Fact]
    public void The_settings_tooltip_disappears_once_the_minigame_is_opened()
    {
        Program.Start();
        Host.Run(1);
        var tooltip = Scene.Find<SettingsTooltip>()!;
        Assert.True(IsShown());

        Player.Click("Menu");
        Player.Click("BonusLevel");
        Host.Run(3);
        Assert.Equal(GameLogic.GameMode.Minigame, Player.Game.CurrentGameMode);
        Assert.False(IsShown());

        // Single also fails on duplicates, so the tooltip and the button must each be logged
        // exactly once.
        var seen = Assert.Single(Events, static e => e.Event.ArgumentValue == "settings_notification").Event;
        Assert.Equal("Game_Event", seen.Name);
        Assert.Equal("tooltip", seen.ArgumentType);
        var pressed = Assert.Single(Events, static e => e.Event.ArgumentValue == "minigame").Event;
        Assert.Equal("Screen_Interaction", pressed.Name);
        Assert.Equal(ScreenNames.SettingsScreen, pressed.ScreenName);
        AssertNothingFailed();

        // Looks at the tooltip's first child, because that is the part which is switched on and
        // off.
        bool IsShown() => tooltip.Object.Children[0].ActiveSelf;
    }

    [Theory]
    [InlineData("game_screen", GameLogic.GameMode.BonusLevel, true)]
    [InlineData("other", GameLogic.GameMode.BonusLevel, false)]
    [InlineData("game_screen", GameLogic.GameMode.DailyChallenge, false)]
    public void The_ad_badge_is_shown_only_if_configured_and_an_ad_follows_the_game(
        string badge, GameLogic.GameMode mode, bool isShown)
    {
        Program.Start();
        // With two dollar signs, single braces are plain JSON and double braces insert a value.
        // For "other" the badges become { "other": {} }, which leaves the game screen without a
        // badge.
        var ads = JObject.Parse($$"""{ "placements": {}, "badges_config": { "badges": { "{{badge}}": {} } } }""");
        SDK.RemoteConfig.NewValuesFetched(new() { ["ad_remote_config"] = ads });

        for (var game = 1; game <= 2; game++)   // each game has its own badge
        {
            RunningGame.OpenLevel("Heart", mode);
            Host.Run(3);

            // A second game may find the widget of the first still in the scene, so the last one
            // found is taken as that of the current game.
            var widget = Scene.FindAll<GameScreenAdBadgeWidget>()[^1];
            Assert.Equal(isShown, widget.Object.ActiveSelf);
            AssertNothingFailed();
        }
    }

    [Theory]
    [InlineData(GameLogic.GameMode.Journey, true, true)]
    [InlineData(GameLogic.GameMode.Journey, false, false)]
    [InlineData(GameLogic.GameMode.BonusLevel, true, false)]
    public void Journey_levels_show_the_background_of_their_journey_if_enabled(
        GameLogic.GameMode mode, bool isEnabled, bool isShown)
    {
        // The bundle is written before the start. Its file name, "look", is also the AssetBundle
        // of the active journey, which is how the replaced provider finds it.
        var folder = Directory.CreateDirectory(Path.Combine(Folders.Files, "Looks")).FullName;
        var look = JArray.Parse("""
            [{ "name": "main", "type": "journey", "data": { "background": { "light": "#FFFFFF" } } }]
            """);
        File.WriteAllBytes(Path.Combine(folder, "look"), new PackedBundle("look", look).Content);
        Program.Start(services =>
        {
            var journeys = new StubJourneyManager { Active = new() { AssetBundle = "look" } };
            services.Replace<IJourneyManager>().FromInstance(journeys);
            services.Replace<IAssetBundleProvider>().FromInstance(new LocalBundleProvider(folder));
        });
        SDK.RemoteConfig.NewValuesFetched(new() { ["journey_game_screen_theme_enabled"] = isEnabled });

        RunningGame.OpenLevel("Heart", mode);
        Host.Run(3);

        // The container must exist in all cases; only the scenery inside depends on mode and
        // setting. Instantiated objects carry the suffix "(Clone)".
        var scenery = Scene.Find<ProgressionEventGameScreenThemedContainer>()!.Object
            .FindChildRecursively("Scenery(Clone)");
        Assert.Equal(isShown, scenery is not null);
    }
}
