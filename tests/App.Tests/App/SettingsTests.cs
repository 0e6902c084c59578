using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class SettingsTests : GameTest
{
    static readonly JObject vibrating = new()
    {
        ["enabled"] = true,
        ["clear"] = "impact_heavy",
        ["shape_place"] = "earthquake",
    };

    static SettingsScreen Settings => Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);
    static IHapticFeedbackManager Haptics => Scene.Container.Resolve<IHapticFeedbackManager>();

    /// <summary>Blocks the server, so that its settings do not replace those of the test.</summary>
    public SettingsTests() => Program.Proxy.Interceptor = Faults.Unreachable;

    void Open()
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["haptic_feedback"] = vibrating });
        ((IGameServerInitCallHandler)Haptics).InitCallCompleted(new());
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);
    }

    [Fact]
    public void A_popup_hides_its_card_while_another_popup_covers_it()
    {
        Open();
        var card = Settings.Get<HideCardWhileCovered>()!.card;

        Player.Click("Language");
        Assert.IsType<LanguageSelectScreen>(RunningGame.CurrentScreen);
        Assert.Equal(0, card.Alpha);

        PressEscape();
        Assert.Same(Settings.Get<HideCardWhileCovered>()!.card, card);
        Assert.Equal(1, card.Alpha);
    }

    [Fact]
    public void Toggles_are_saved_and_all_except_notifications_are_reported()
    {
        Open();
        Events.Clear();

        Settings.notificationsToggle.IsOn = false;
        Settings.hapticFeedbackToggle.IsOn = false;
        Settings.musicToggle.IsOn = false;
        Settings.soundsToggle.IsOn = false;
        var reported =
            from logged in Events
            where logged.Name == "Settings_Change"
            select (logged.Event.ArgumentType, logged.Event.ArgumentValue);
        Assert.Equal([("vibration", "off"), ("music", "off"), ("sound", "off")], reported);

        Restart();
        Open();
        Assert.False(Settings.soundsToggle.IsOn);
        Assert.False(Settings.musicToggle.IsOn);
        Assert.False(Settings.hapticFeedbackToggle.IsOn);
        Assert.False(Settings.notificationsToggle.IsOn);

        Settings.soundsToggle.IsOn = true;
        PressEscape();
        Player.Click("Menu");
        Assert.Equal((true, false), (Settings.soundsToggle.IsOn, Settings.musicToggle.IsOn));
    }

    [Theory]
    [InlineData("""{ "background_music_on": false }""", false)]
    [InlineData("""{ "background_music_on": true }""", true)]
    [InlineData("null", true)]
    public void The_music_toggle_is_hidden_if_the_server_disables_music(string sounds, bool isShown)
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["sounds"] = JToken.Parse(sounds) });
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);
        Assert.Equal(isShown, Settings.musicToggle.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Haptic_feedback_follows_the_server_config_and_the_players_setting()
    {
        Open();
        SDK.Settings.DebugLogsEnabled = true;

        Haptics.Trigger(HapticFeedbackPlacement.OnClear);
        Haptics.Trigger(HapticFeedbackPlacement.TileFlyFinished);
        Haptics.Trigger(HapticFeedbackPlacement.OnShapePlace);
        Settings.hapticFeedbackToggle.IsOn = false;
        Haptics.Trigger(HapticFeedbackPlacement.OnClear);

        var triggered =
            from line in Logged
            where line.Text.Contains("[Haptic]", StringComparison.Ordinal)
            select line.Text.Split(' ')[^1];
        Assert.Equal(["ImpactHeavy", "ImpactLight"], triggered);
        Assert.Contains("earthquake", Assert.Single(Program.Failures), StringComparison.Ordinal);
    }
}
