/*
 * Checks when players are asked to rate the game, which popup they get and what their answer leads
 * to. Most tests serve rules through Start, then set flags in the shared RateUsManager conditions
 * in place of playing, and run the rating job with Ask. Two tests play through a real game to show
 * that the game sets these conditions and asks at the right moment. Days pass by moving
 * Time.WallOffset, and store links are recorded, not opened.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class RateUsTests : PopupTest
{
    /// <summary>
    /// The two triggers can be told apart by their popups: the small gem brings the star rating and
    /// may open the store, the tiny gem brings the plain question. The minimum of two days applies
    /// to both.
    /// </summary>
    const string Gems = """
        {
          "min_days_since_last_popup_exposure": 2,
          "triggers": [
            {
              "trigger_name": "rate_us_small_gem", "type": "rate_us_popup_5_stars",
              "redirect_to_app_store": true, "block_interstitial": true
            },
            { "trigger_name": "rate_us_tiny_gem" }
          ]
        }
        """;
    /// <summary>
    /// The null entry must not keep the two valid triggers from being found.
    /// </summary>
    const string Scores = """
        {
          "triggers": [
            null,
            { "trigger_name": "rate_us_high_score_more_x", "new_high_score_more_x": 1000 },
            { "trigger_name": "rate_us_high_score_more_x", "new_high_score_more_x": 5000 }
          ]
        }
        """;

    static ConditionsForRateUsTrigger Conditions => RateUsManager.ConditionsForRateUsTrigger;

    void Ask(RateUsTriggerType moment)
    {
        // Runs the job at once, as if the given moment had come in the game.
        RateUsManager.CreateShowRateUsJob(moment).Execute();
        Host.Run(1);
    }

    /// <summary>Starts the game and returns the links that it opens in the browser from then on.</summary>
    List<string> Start(string rules)
    {
        Set("rate_us_popups", rules);
        // The store is set while the game is being configured, so it is known from the start.
        Program.Start(_ => ForceStore(StoreConfig.BuildVariant.Google));

        List<string> opened = [];
        RecordWebLinks(opened);
        return opened;
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Any_star_rating_ends_further_requests_but_only_five_stars_open_the_store(int stars, bool opensStore)
    {
        var opened = Start(Gems);
        AskAfterSmallGem();
        var screen = Assert.IsType<RateThisAppScreen>(CurrentScreen);
        Player.Click("Rate");   // has no effect before a star is pressed
        Assert.Same(screen, CurrentScreen);

        // Stars count from 1 and children from 0, so four stars means Children[3].
        PressLeftHalf(screen.starSlider.Object.Children[stars - 1].Rectangle);
        Player.Click("Rate");
        Assert.Equal($"{stars}_stars", ReportedValues("Screen_Interaction")[^1]);
        Assert.Equal(opensStore ? ["https://store.test/zorvane"] : [], opened);

        // Far beyond the two-day minimum, so only the rating already given can prevent another
        // request.
        Time.WallOffset = TimeSpan.FromDays(100);
        AskAfterSmallGem();
        Assert.IsType<HomeScreen>(CurrentScreen);

        void AskAfterSmallGem()
        {
            Conditions.SmallGemWasAwarded = true;
            Ask(RateUsTriggerType.RateUsTriggerAfterDC);
        }

        void PressLeftHalf(Rectangle star)
        {
            // A press left of the centre must still count as the whole star, so the fifth star
            // reports "5_stars" and not less. The frame between press and release lets the game
            // notice the press.
            InputFeed.Move(Pixel.Of(star) - new Vector2(15, 0));
            InputFeed.Press();
            Host.Frame();
            InputFeed.Release();
        }
    }

    [Fact]
    public void The_rating_popup_appears_after_a_won_gem_is_collected()
    {
        Start(Gems);
        var today = CalendarModel.Today;
        // Completes one challenge fewer than the first gem needs, so that today's win earns it.
        // With a target of 5, days 1 to 4 are completed here.
        for (var day = 1; day < ZorvaneDailyChallengeManager.Instance.MonthGemsTargets[0]; day++)
        {
            ZorvaneDailyChallengeManager.Instance.CompleteChallenge(today.AddDays(day));
        }

        Host.OpenLink("zorvane://open?action=dc_game_today");
        Host.Run(5);
        Player.CloseUntil<GameScreen>(wait: 2);   // closes the explanation of new tiles
        Assert.True(Player.Move());
        Player.Game.DebugEndGame(win: true);

        WaitFor(static () => CurrentScreen is EndGameScreen);
        Host.Run(1);
        Player.Click("Go to calendar");

        WaitFor(static () => CurrentScreen is DailyChallengeAwardPopup);
        Host.Run(1);
        Player.Click("Collect");
        Host.Run(4);
        Assert.IsType<RateUsScreen>(CurrentScreen);
    }

    [Fact]
    public void Players_are_asked_again_after_some_days_until_they_say_yes()
    {
        var opened = Start(Gems);

        // The interval runs from the last popup shown: day 1.9 is too early after day 0, day 2.1
        // is late enough, and so is day 4.2 after 2.1. Day 9 would be too, but the player has said
        // yes by then.
        WinGemsOnDay(0);
        Assert.IsType<RateUsScreen>(CurrentScreen);
        PressEscape();

        WinGemsOnDay(1.9);
        Assert.IsType<HomeScreen>(CurrentScreen);

        WinGemsOnDay(2.1);
        Assert.IsType<RateUsScreen>(CurrentScreen);
        Player.Click("Close");

        WinGemsOnDay(4.2);
        Assert.IsType<RateUsScreen>(CurrentScreen);
        Player.Click("Yes");

        WinGemsOnDay(9);
        Assert.IsType<HomeScreen>(CurrentScreen);

        var reported = Events.Select(static logged => logged.Name)
            .Where(static name => name.StartsWith("RateUs_", StringComparison.Ordinal));
        // Escape and the "Close" button are reported alike, and the days without a popup leave no
        // event.
        Assert.Equal(
            ["RateUs_Show", "RateUs_Close", "RateUs_Show", "RateUs_Close", "RateUs_Show", "RateUs_Yes"], reported);
        Assert.Empty(opened);   // this trigger does not open the store

        void WinGemsOnDay(double day)
        {
            Time.WallOffset = TimeSpan.FromDays(day);
            Conditions.TinyGemWasAwarded = true;
            Conditions.SmallGemWasAwarded = true;
            Ask(RateUsTriggerType.RateUsTriggerAfterDC);
            // The flags are cleared even on days when no popup is shown, so an old award cannot
            // cause a request later.
            Assert.False(Conditions.TinyGemWasAwarded);
            Assert.False(Conditions.SmallGemWasAwarded);
        }
    }

    [Theory]
    [InlineData(900, null)]
    [InlineData(3000, 1000)]
    [InlineData(6000, 5000)]
    public void The_trigger_after_a_new_best_score_depends_on_the_lowest_best_score(long lowest, int? threshold)
    {
        Start(Scores);
        Conditions.HighScoreWasBeaten = true;
        // The other scores exceed both thresholds, so only the lowest can decide. 900 reaches
        // none, 3000 reaches 1000, and 6000 reaches both, of which the higher one wins.
        PreparedGame.SetBestScores(allTime: 7000, lowest, 7000, 7000, 7000);

        var trigger = RateUsManager.GetPendingTrigger(RateUsTriggerType.RateUsHighScoreMoreX, gameStartCount: 1);
        Assert.Equal(threshold, trigger?.NewHighScoreMoreX);
    }

    [Fact]
    public void Players_who_have_beaten_a_record_are_asked_when_they_play_again()
    {
        Start(Scores);
        PreparedGame.SetBestScores(allTime: 1100, 1100, 1100, 1100, 1100);
        // The game continues from a score equal to every record, so a single move is enough to
        // beat them. 1100 also lies above the lower threshold of 1000.
        PreparedGame.OpenClassic(score: 1100, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        Assert.True(Player.Move());
        Player.Game.DebugEndGame(win: false);
        WaitFor(static () => CurrentScreen is EndGameScreen);
        Host.Run(1);

        Player.Click("Play again");
        WaitFor(static () => CurrentScreen is RateUsScreen);
    }

    [Fact]
    public void Interstitials_are_blocked_if_the_next_rating_popup_demands_it()
    {
        // A probability of 1 removes chance, so a refusal below can only come from the rating
        // rules.
        Set("ad_remote_config", """{ "placements": { "game_open_abandon": { "interstitial_probability": 1 } } }""");
        Start(Gems);
        var ads = (AdManager)ZorvaneAdManager.Instance!;
        Assert.True(IsAllowed());

        Conditions.SmallGemWasAwarded = true;
        Assert.False(IsAllowed());

        // The tiny gem's trigger has no "block_interstitial", so interstitials are allowed again
        // although the small gem's flag is still set.
        Conditions.TinyGemWasAwarded = true;   // its popup comes first
        Assert.True(IsAllowed());

        bool IsAllowed() => ads.InterstitialController!.ShouldShowForPlacement("game_open_abandon");
    }
}
