/*
 * Checks how several popups due at the same time share the lobby: their order, what happens when a
 * link or a failure interrupts them, and how input is held back meanwhile. Consent and rating
 * popups serve as examples because server settings can make both due at launch. Each test
 * configures them before SeeLobby and then follows the top screen, or all open screens where
 * something could be left beneath.
 */
namespace Zorvane.Game.Tests;

public sealed class PopupSequenceTests : PopupTest
{
    /// <summary>
    /// Covers more launches and games than the tests use, so a popup that stays away has not just
    /// run out of matching conditions.
    /// </summary>
    const string ConsentAtLaunch = """
        {
          "order": [],
          "triggers": {
            "Privacy_Policy": { "conditions": [{ "app_starts": [1, 2, 3], "game_starts": [0, 1, 2] }] }
          }
        }
        """;
    const string RatingAtLaunch = """
        { "triggers": [{ "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1 }] }
        """;
    /// <summary>
    /// The first trigger is due in the lobby, the second only once a game has started. That is why
    /// the rating popup may appear twice in one launch.
    /// </summary>
    const string RatingAtLaunchAndFirstGame = """
        { "triggers": [
            { "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1 },
            { "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1, "rate_us_game_start_y": 1 }
        ] }
        """;

    [Fact]
    public void Due_popups_appear_one_after_another_and_only_once_per_launch_or_game()
    {
        AppliesForGDPR = true;
        Set("popups", ConsentAtLaunch);
        Set("rate_us_popups", RatingAtLaunchAndFirstGame);

        SeeLobby();
        Assert.IsType<DataRegulationsConsentPopup>(CurrentScreen);
        Player.Click("Yes");
        Assert.IsType<RateUsScreen>(CurrentScreen);
        Player.Click("Close");
        Assert.IsType<HomeScreen>(CurrentScreen);

        // Returning from the menu shows the lobby again within the same launch, which must not
        // repeat its popups.
        Player.Click("Menu");
        PressEscape(wait: 2);
        Assert.IsType<HomeScreen>(CurrentScreen);

        OpenClassic();
        Assert.IsType<RateUsScreen>(CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Popups_interrupted_by_a_link_continue_when_the_player_opens_another_tab()
    {
        AppliesForGDPR = true;
        Set("popups", ConsentAtLaunch);
        Set("rate_us_popups", RatingAtLaunch);

        SeeLobby();
        Assert.IsType<DataRegulationsConsentPopup>(CurrentScreen);

        Host.OpenLink("zorvane://open?action=classic");
        Host.Run(3);
        Assert.IsType<ClassicScreen>(CurrentScreen);

        // Only the rating popup is left in the sequence. The link took the player away from the
        // consent popup before the rating could follow it.
        Player.Click("HomeTab");
        Host.Run(2);
        Assert.IsType<RateUsScreen>(CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void A_failing_popup_blocks_neither_the_lobby_nor_the_next_popup()
    {
        Set("rate_us_popups", RatingAtLaunch);
        SeeLobby(static services => services.Replace<IUpdateManager>()
            .FromMethod(static _ => throw new InvalidOperationException("made to fail")));
        Assert.IsType<RateUsScreen>(CurrentScreen);

        PressEscape();
        // Only the lobby is left, without a cover from the failed popup that would swallow the
        // click on "Play".
        Assert.Single(RunningGame.Screens);
        Player.Click("Play");
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
    }

    [Fact]
    public void The_lobby_ignores_input_while_a_popup_is_being_prepared()
    {
        // Stays unanswered until the test sets a result, which keeps the update popup in
        // preparation for as long as needed.
        var answer = new TaskCompletionSource<StoreUpdateInfo>();
        Set("native_app_update", "1");
        SeeLobby(_ =>
        {
            ForceStore(StoreConfig.BuildVariant.Google);
            StoreUpdateHelper.Client = new Store(answer.Task);
        });

        // Neither the click nor the key may get through: the cover must still be on top, with no
        // game opened and nothing closed.
        Player.Click("Play");
        PressEscape();
        Assert.IsType<PopupEmpty>(CurrentScreen);

        // When a game opens in the meantime, the invisible cover must still be removed, although it is no longer on
        // top.
        OpenClassic();
        answer.SetResult(new(StoreUpdateAvailability.NotAvailable));
        Host.Run(1);
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is PopupEmpty);
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
        AssertNothingFailed();
    }

    sealed class Store(Task<StoreUpdateInfo> info) : IStoreUpdateClient
    {
        /// <summary>
        /// Hands out the test's own task, so the lobby waits for exactly as long as the test wants.
        /// </summary>
        public Task<StoreUpdateInfo> RequestInfo() => info;
        public Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo found, StoreUpdateKind kind) =>
            Task.FromResult(new StoreUpdateResult(null));
        public void CompleteUpdate() { }
    }
}
