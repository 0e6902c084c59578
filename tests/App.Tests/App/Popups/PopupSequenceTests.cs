/*
 * Checks how the lobby brings several popups in turn: in order, once, and without blocking the
 * player when one is left by a link, fails or takes long to prepare. Set must come before
 * SeeLobby, because the settings reach the game with the server's answer at the start. The consent
 * popup and the rating screen serve as first and second in the queue, and the nested Store keeps
 * the update check open for as long as a test needs.
 */
namespace Zorvane.Game.Tests;

public sealed class PopupSequenceTests : PopupTest
{
    /// <summary>
    /// Put into the triggers of a popup. The tests that use it are at app start 1 with no game
    /// begun, which both lists contain.
    /// </summary>
    const string Always = """{ "conditions": [{ "app_starts": [1, 2, 3], "game_starts": [0, 1, 2] }] }""";

    [Fact]
    public void The_popups_of_a_start_come_one_after_the_other_and_once()
    {
        AppliesForGDPR = true;
        Set("popups", $$"""{ "order": [], "triggers": { "Privacy_Policy": {{Always}} } }""");
        Set("rate_us_popups", """{ "triggers": [{ "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1 }] }""");
        SeeLobby();
        Assert.IsType<DataRegulationsConsentPopup>(Shown);
        Player.Click("Yes");
        Assert.IsType<RateUsScreen>(Shown);
        Player.Click("Close");
        Assert.IsType<HomeScreen>(Shown);
        // Coming back from the menu to the lobby must not bring either popup a second time.
        Player.Click("Menu");
        PressEscape(wait: 2);
        Assert.IsType<HomeScreen>(Shown);
        AssertNothingFailed();
    }

    [Fact]
    public void Who_follows_a_link_away_from_the_popups_meets_the_others_in_the_next_lobby()
    {
        AppliesForGDPR = true;
        Set("popups", $$"""{ "order": [], "triggers": { "Privacy_Policy": {{Always}} } }""");
        Set("rate_us_popups", """{ "triggers": [{ "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1 }] }""");
        SeeLobby();
        Assert.IsType<DataRegulationsConsentPopup>(Shown);
        // The consent popup is left without an answer. The rating that was still to come is kept
        // for the next visit to the lobby.
        Host.OpenLink("zorvane://open?action=classic");
        Host.Run(3);
        Assert.IsType<ClassicScreen>(Shown);
        Player.Click("HomeTab");
        Host.Run(2);
        Assert.IsType<RateUsScreen>(Shown);
        AssertNothingFailed();
    }

    [Fact]
    public void A_popup_that_fails_leaves_the_lobby_usable_and_the_next_one_its_turn()
    {
        Set("rate_us_popups", """{ "triggers": [{ "trigger_name": "rate_us_app_start_x_game_start_y", "rate_us_app_start_x": 1 }] }""");
        // Resolving the update manager throws, so one step of the sequence fails before it can
        // show anything.
        SeeLobby(static services =>
            services.Replace<IUpdateManager>().FromMethod(static _ => throw new InvalidOperationException("made to fail")));
        Assert.IsType<RateUsScreen>(Shown);
        PressEscape();
        // A single screen means that no cover of the failed popup is left, which the click on
        // "Play" then confirms.
        Assert.Single(RunningGame.Screens);
        Player.Click("Play");
        Assert.IsAssignableFrom<GameScreen>(Shown);
    }

    [Fact]
    public void Nothing_below_takes_input_while_a_popup_is_prepared()
    {
        // This task stays unfinished until SetResult, which holds the lobby in the middle of
        // preparing the update popup.
        var answer = new TaskCompletionSource<StoreUpdateInfo>();
        Set("native_app_update", "1");
        SeeLobby(_ =>
        {
            ForceStore(StoreConfig.BuildVariant.Google);
            StoreUpdateHelper.Client = new Store(answer.Task);
        });
        // Neither the click nor Escape may reach the lobby: PopupEmpty lies on top and must still
        // be there.
        Player.Click("Play");
        PressEscape();
        Assert.IsType<PopupEmpty>(Shown);
        // A link takes the player elsewhere meanwhile: the cover goes, wherever it lies then.
        OpenClassic();
        answer.SetResult(new(StoreUpdateAvailability.NotAvailable));
        Host.Run(1);
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is PopupEmpty);
        Assert.IsAssignableFrom<GameScreen>(Shown);
        AssertNothingFailed();
    }

    /// <summary>
    /// Hands out the task of the test, so the test decides when the store answers.
    /// </summary>
    sealed class Store(Task<StoreUpdateInfo> info) : IStoreUpdateClient
    {
        public Task<StoreUpdateInfo> RequestInfo() => info;
        public Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo found, StoreUpdateKind kind) =>
            Task.FromResult(new StoreUpdateResult(null));
        public void CompleteUpdate() { }
    }
}
