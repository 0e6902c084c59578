/*
 * Checks the settings screen: its toggles, what they report and keep, and how the server's config
 * affects music and haptic feedback. The constructor blocks the server, and the tests feed
 * SDK.RemoteConfig by hand after Program.Start. Open does this with the haptic config and then
 * pushes the screen. The toggles are read and set directly on the SettingsScreen that is current
 * at that moment.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class SettingsTests : GameTest
{
    /// <summary>
    /// One known type, one that does not exist ("earthquake"), and no entry for other placements:
    /// the three cases of the haptic test.
    /// </summary>
    static readonly JObject vibrating = new()
    {
        ["enabled"] = true,
        ["clear"] = "impact_heavy",
        ["shape_place"] = "earthquake",
    };

    /// <summary>
    /// Looked up at each use, and fails if another screen is on top.
    /// </summary>
    static SettingsScreen Settings => Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);
    static IHapticFeedbackManager Haptics => Scene.Container.Resolve<IHapticFeedbackManager>();

    /// <summary>Blocks the server, so that its settings do not replace those of the test.</summary>
    public SettingsTests() => Program.Proxy.Interceptor = Faults.Unreachable;

    void Open()
    {
        Program.Start();
        // With the server blocked, the test plays its part: first the values, then the report to
        // the haptics manager that the init call is complete.
        SDK.RemoteConfig.NewValuesFetched(new() { ["haptic_feedback"] = vibrating });
        ((IGameServerInitCallHandler)Haptics).InitCallCompleted(new());
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);
    }

    [Fact]
    public void A_popup_hides_its_card_while_another_popup_covers_it()
    {
        Open();
        // Taken before the language popup opens, as Settings would fail while that is the current
        // screen.
        var card = Settings.Get<HideCardWhileCovered>()!.card;

        Player.Click("Language");
        Assert.IsType<LanguageSelectScreen>(RunningGame.CurrentScreen);
        Assert.Equal(0, card.Alpha);

        PressEscape();
        // The same card must come back, so that the alpha of 1 is not that of a new screen.
        Assert.Same(Settings.Get<HideCardWhileCovered>()!.card, card);
        Assert.Equal(1, card.Alpha);
    }

    [Fact]
    public void All_toggles_except_notifications_are_reported()
    {
        Open();
        // Drops the events of the start and of opening the screen.
        Events.Clear();
        SwitchAllOff();

        var reported =
            from logged in Events
            where logged.Name == "Settings_Change"
            select (logged.Event.ArgumentType, logged.Event.ArgumentValue);
        Assert.Equal([("vibration", "off"), ("music", "off"), ("sound", "off")], reported);
    }

    [Fact]
    public void Toggles_keep_their_state_when_the_settings_are_opened_again()
    {
        Open();
        SwitchAllOff();
        // One toggle differs from the rest, so neither a reset to all on nor a state of all off
        // can pass.
        Settings.soundsToggle.IsOn = true;

        PressEscape();
        Player.Click("Menu");
        Assert.Equal(["Sounds"], Toggles(areOn: true));
    }

    [Theory, InlineData("Sounds"), InlineData("Music"), InlineData("Haptics"), InlineData("Notifications")]
    public void A_toggle_that_was_switched_off_is_still_off_after_a_restart(string name)
    {
        Open();
        Settings.GetAllInChildren<Toggle>().Single(toggle => toggle.Object.Name == name).IsOn = false;

        Restart();
        Open();
        // The exact list also shows that the other toggles have stayed on.
        Assert.Equal([name], Toggles(areOn: false));
    }

    /// <summary>
    /// The order matters to the test of the reports, which expects vibration, music and sound in
    /// this sequence; notifications go first and must leave no event.
    /// </summary>
    static void SwitchAllOff()
    {
        Settings.notificationsToggle.IsOn = false;
        Settings.hapticFeedbackToggle.IsOn = false;
        Settings.musicToggle.IsOn = false;
        Settings.soundsToggle.IsOn = false;
    }

    static IEnumerable<string> Toggles(bool areOn) =>
        from toggle in Settings.GetAllInChildren<Toggle>() where toggle.IsOn == areOn select toggle.Object.Name;

    /// <summary>
    /// Only an explicit false hides the toggle; a setting of JSON null leaves it visible.
    /// </summary>
    [Theory]
    [InlineData("""{ "background_music_on": false }""", false)]
    [InlineData("""{ "background_music_on": true }""", true)]
    [InlineData("null", true)]
    public void The_music_toggle_is_hidden_if_the_server_disables_music(string sounds, bool isShown)
    {
        Program.Start();
        // The values have to be there before the screen is pushed.
        SDK.RemoteConfig.NewValuesFetched(new() { ["sounds"] = JToken.Parse(sounds) });
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);
        Assert.Equal(isShown, Settings.musicToggle.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Haptic_feedback_follows_the_server_config_and_the_players_setting()
    {
        Open();
        // Trigger reads the feedback from the "[Haptic]" lines in the log, so debug logs must be
        // on.
        SDK.Settings.DebugLogsEnabled = true;

        Assert.Equal(["ImpactHeavy"], Trigger(HapticFeedbackPlacement.OnClear));
        Assert.Empty(Trigger(HapticFeedbackPlacement.TileFlyFinished));   // not in the config

        Assert.Equal(["ImpactLight"], Trigger(HapticFeedbackPlacement.OnShapePlace));   // instead of the unknown type
        // The unknown type is reported as one failure, and a light impact is given in its place.
        Assert.Contains("earthquake", Assert.Single(Program.Failures), StringComparison.Ordinal);

        Settings.hapticFeedbackToggle.IsOn = false;
        Assert.Empty(Trigger(HapticFeedbackPlacement.OnClear));
        // Still the one failure from before: with the toggle off, nothing is triggered and nothing
        // new is reported.
        Assert.Single(Program.Failures);

        string[] Trigger(HapticFeedbackPlacement placement)
        {
            // Only lines logged after this point belong to the call. The type is the last word of
            // a line, such as "ImpactHeavy".
            var earlierLines = Logged.Count;
            Haptics.Trigger(placement);
            return
            [
                .. from line in Logged.Skip(earlierLines)
                   where line.Text.Contains("[Haptic]", StringComparison.Ordinal)
                   select line.Text.Split(' ')[^1],
            ];
        }
    }
}
