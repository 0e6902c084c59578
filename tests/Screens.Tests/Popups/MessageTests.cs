/*
 * Checks the configurable message popup: when it appears, and what its button does. The first test
 * goes through server settings and real game starts, while the others push the popup themselves
 * with Show and look at the links opened or the screen reached.
 */
namespace Zorvane.Game.Tests;

public sealed class MessageTests : PopupTest
{
    [Fact]
    public void The_message_appears_at_the_configured_game_and_then_pauses_for_days()
    {
        Set("flexible_popup_enabled", "true");
        Set("flexible_popup", """
            { "title_translation_key": "RateUs/Title", "game_start_x": 2, "min_triggered_days_y": 7 }
            """);

        Program.Start();
        OpenClassic();
        Assert.IsNotType<FlexiblePopup>(CurrentScreen);
        OpenClassic();
        var message = Assert.IsType<FlexiblePopup>(CurrentScreen);
        Assert.False(message.messageTextContainer.ActiveSelf);   // it has only a title

        // Six days is one short of the configured seven, so two more games must bring no message.
        Restart(Host.Clock.GetUtcNow().AddDays(6));
        Program.Start();
        OpenClassic();
        OpenClassic();
        Assert.IsNotType<FlexiblePopup>(CurrentScreen);
    }

    [Theory]
    [InlineData("external_url", "https://zorvane.test/?player={external_id}", true)]
    [InlineData("external_url", "file:///etc/passwd", false)]
    [InlineData("deeplink", "no link", false)]
    [InlineData("unknown", "https://zorvane.test", false)]
    public void Only_valid_targets_open_in_the_browser(string type, string target, bool opens)
    {
        Program.Start();
        List<string> opened = [];
        RecordWebLinks(opened);

        Show(type, target);

        // The placeholder is replaced by the player's ID before the link opens. A wrong scheme, a
        // malformed link or an unknown type opens nothing, yet the popup still closes.
        Assert.Equal(opens ? [target.Replace("{external_id}", SDK.GameServer.ExternalId)] : [], opened);
        Assert.IsType<HomeScreen>(CurrentScreen);
    }

    [Fact]
    public void The_button_can_start_a_game()
    {
        Program.Start();
        Show("deeplink", "zorvane://open?action=classic_game_new");
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
        Assert.DoesNotContain(RunningGame.Screens, static screen => screen is FlexiblePopup);
    }

    /// <summary>
    /// Pushes the message directly, so no setting or game count has to match, and presses its
    /// button.
    /// </summary>
    void Show(string type, string target)
    {
        var message = new FlexiblePopupIntent("Lobby", new() { ButtonTargetType = type, ButtonTarget = target });
        Navigation.Push<FlexiblePopup, FlexiblePopupIntent>(message, animated: true);
        Host.Run(1);
        Player.Click("Action");
    }
}
