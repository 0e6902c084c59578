/*
 * Checks the bonus levels and journeys that debug tools generate on the device: their contents,
 * their images and how the game shows them. Some tests call the generators directly and inspect
 * the returned data. The others go through the debug category or the awards screen and therefore
 * need simulated time to pass. All of them start the game first, since the generators and services
 * are used within a running game.
 */
namespace Zorvane.Game.Tests;

/// <summary>Bonus levels and journeys that testers generate locally.</summary>
public sealed class GeneratedLevelsTests : GameTest
{
    /// <summary>
    /// Resolves from the current scene, so services must be fetched again after a restart and not
    /// kept from before it.
    /// </summary>
    static T Get<T>() => Scene.Container.Resolve<T>();
    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    [Fact]
    public void Generated_bonus_levels_replace_those_of_the_server_at_the_next_launch()
    {
        Program.Start();
        DebugOptions.ForceBonusLevelsUnlocked.Value = true;
        var menu = Get<IReadOnlyList<IBaseCategoryList>>().OfType<BonusLevelsDebugCategory>().Single();
        menu.Show();
        menu.GenerateLocalEvent();
        Host.Run(1);
        Player.Click("Yes");
        // Confirming quits the game, because the generated levels are only picked up at the next
        // launch.
        Assert.True(Host.IsQuitRequested);

        Restart();
        Program.Start();
        Host.Run(2);
        Assert.Equal(15, Get<IBonusLevelsManager>().CurrentBonusLevelsData!.Data.Levels.Length);
        Assert.True(Get<IBonusLevelsManager>().AreBonusLevelsConfigured());

        Get<IBonusLevelsManager>().OpenNextGame(ScreenNames.DebugScreen, placement: "");
        Host.Run(2);
        // Exactly one game screen may be open, so a second one opened by mistake would fail here.
        Assert.Single(RunningGame.Screens.OfType<GameScreen>());
        AssertNothingFailed();
    }

    [Fact]
    public void Generated_levels_can_be_won_because_all_tiles_to_collect_come_with_the_figures()
    {
        Program.Start();
        var levels = DebugLocalBonusLevelsCreator.GenerateLocalBonusLevels(levelCount: 100).Levels;

        Assert.All(levels, static level =>
        {
            var rules = (NewGameLogicProvider)level.Config!;
            // Big tiles are left out of the allowed ones, so a level that asks for them to be
            // collected fails the check below.
            var tilesInFigures = rules.TileProbabilities.Select(static tile => tile.Id)
                .Where(static id => TilesConfig.GetTileTypeById(id) != TileType.Big);
            Assert.Empty(rules.WinConditions.Collect!.Keys.Except(tilesInFigures));
        });
    }

    [Fact]
    public void A_generated_journey_has_rewards_on_its_first_levels_and_the_last_one()
    {
        Program.Start();
        var journey = DebugLocalEventCreator.GenerateLocalEvents(levelCount: 32, eventsCount: 1).Events.Single();

        var rewardedLevels = journey.Levels.Where(static level => level.Rewards is { Count: > 0 });
        // Of 32 levels, 1 to 5 and the last one carry rewards; the levels from 6 to 31 must have
        // none.
        Assert.Equal([1, 2, 3, 4, 5, 32], rewardedLevels.Select(static level => level.Number));
        Assert.Equal("4", journey.Levels[^1].Rewards![0].Value);
        Assert.True(journey.IsAvailableByTime());
    }

    [Fact]
    public void Notifications_of_a_generated_journey_use_images_that_the_server_provides()
    {
        Program.Start();
        Host.Run(2);
        var journey = DebugLocalEventCreator.GenerateLocalEvents(levelCount: 1, eventsCount: 1).Events.Single();

        var notifications = journey.Config.PushSettings;
        Assert.NotEmpty(notifications);
        Assert.All(notifications, push =>
        {
            using var request = new WebRequest("GET", push.BigPictureUrl!);
            // Really fetches the image, so an address that leads to something other than a picture
            // is noticed as well.
            Finish(request.Send());
            Assert.NotNull(Texture.Decode(request.Bytes));
        });
    }

    [Fact]
    public void The_awards_show_generated_journeys_in_pages_of_three_months()
    {
        Program.Start();
        Host.Run(2);
        DebugLocalEventCreator.GenerateOldEventsSaves();
        Assert.Equal(27, Journey.ProgressionSaveManager.EventsSaves.Count(static save => save.IsCompleted()));

        // An active journey whose popup was already seen is set up before the switch to its
        // screen, which then opens on the awards tab.
        Journey.TrySetNewActiveEvent();
        Journey.SeeSurfacingPopupForActiveEvent();
        ProgressionEventMapIntent awards = new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards };
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(awards, animated: false);
        Host.Run(2);
        var awardsPage = Scene.Find<ProgressionEventsAwardsScreen>()!;
        AssertPage("Jul - Sep 2021", journeys: 4);
        // The awards open on the latest page, so there is no next one.
        Assert.False(awardsPage.nextPageButton.ActiveSelf);

        Player.Click("PreviousPage");
        // Opening and closing the menu must not throw the tester back to the latest page.
        Player.Click("Menu");
        PressEscape();
        AssertPage("Apr - Jun 2021", journeys: 8);

        Player.Click("NextPage");
        AssertPage("Jul - Sep 2021", journeys: 4);
        AssertNothingFailed();

        static void AssertPage(string months, int journeys)
        {
            Assert.Equal(months, Scene.Find<AwardsPageHeaderView>()!.headerLabel.Text);
            Assert.Equal(journeys, Scene.FindAll<AwardsCollectionCell>().Count());
        }
    }
}
