/*
 * Drives the help desk through its screens with clicks, text and key presses, and checks the
 * fields, the logged events and the ticket in the file of vendor calls. Host.Run and Host.Frame
 * let the game react between an input and the check that follows. The support form is reached
 * through the settings or opened directly, and the parser of custom fields is tested without any
 * screen.
 */
namespace Zorvane.Game.Tests;

public sealed class HelpDeskTests : GameTest
{
    /// <summary>
    /// Stands for a game that already knows its player, so the form has details to fill in.
    /// </summary>
    sealed class KnownPlayer : BaseHelpDeskDataProvider
    {
        public override UserCredentials GetUserCredentials() => new("Ada", "ada@example.com");
    }

    [Fact]
    public void Help_and_a_support_form_can_be_opened_from_the_settings()
    {
        Program.Start();
        var settings = ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: true);
        Host.Run(1);

        Player.Click("HelpCenter");
        Assert.True(HelpDeskManager.IsHelpDeskOpen);

        Player.Click("Write");
        var panel = Assert.IsType<SupportPanel>(RunningGame.CurrentScreen);
        Assert.Contains(SDK.GameServer.InstallId, panel.facts.Text, StringComparison.Ordinal);

        Player.Click("Send");
        Assert.True(HelpDeskManager.IsHelpDeskOpen);   // an empty message is not sent

        panel.userEmail.Text = "me@example.com";
        panel.message.Text = "The leaves are lovely";
        Player.Click("Send");
        Assert.False(HelpDeskManager.IsHelpDeskOpen);

        // The confirmation needs time to open. It covers the settings until it is closed.
        Host.Run(1);
        Assert.IsType<SimplePopup>(RunningGame.CurrentScreen).Close();   // the confirmation
        Assert.True(settings.IsActive());

        // Pending writes have to finish first, or the ticket could be missing from the file.
        DiskQueue.Finish();
        var calls = File.ReadAllLines(Path.Combine(Folders.Cache, "vendor-calls.jsonl"));
        var ticket = Assert.Single(calls, static line => line.Contains("The leaves are lovely"));
        Assert.Contains("me@example.com", ticket, StringComparison.Ordinal);
        Assert.Contains(SDK.GameServer.InstallId, ticket, StringComparison.Ordinal);

        var logged = Events
            .Select(static e => e.Event.ArgumentValue)
            .Where(static value => value is "FAQ" or "support" or "support_send");
        // "support_send" appears once, so the attempt with an empty message has not been logged.
        Assert.Equal(["FAQ", "support", "support_send"], logged);

        PressEscape();
        AssertNothingFailed();
    }

    [Fact]
    public void The_support_form_prefers_the_details_of_the_last_message_to_those_that_the_game_knows()
    {
        Program.Start();
        HelpDeskManager.HelpDeskDataProvider = new KnownPlayer();
        var panel = OpenForm();
        Assert.Equal("Ada", panel.userName.Text);
        Assert.Equal("ada@example.com", panel.userEmail.Text);

        // An empty name is a deliberate entry too: it has to come back empty and not as "Ada",
        // although the provider knows a name.
        panel.userName.Text = "";
        panel.userEmail.Text = "me@example.com";
        panel.message.Text = "Hello";
        Player.Click("Send");

        panel = OpenForm();
        Assert.Equal("", panel.userName.Text);
        Assert.Equal("me@example.com", panel.userEmail.Text);

        // Without stored details, those of the provider are used again.
        HelpDeskManager.DeleteUserInfo();
        panel = OpenForm();
        Assert.Equal("Ada", panel.userName.Text);
        Assert.Equal("ada@example.com", panel.userEmail.Text);

        SupportPanel OpenForm()
        {
            HelpDeskManager.OpenSupport();
            Host.Run(1);
            return Assert.IsType<SupportPanel>(RunningGame.CurrentScreen);
        }
    }

    [Fact]
    public void Tab_moves_through_the_fields_of_the_support_form_and_Enter_starts_a_new_line()
    {
        Program.Start();
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        Player.Click("HelpCenter");
        Player.Click("Write");

        var panel = Assert.IsType<SupportPanel>(RunningGame.CurrentScreen);
        Focus.Set(panel.userName);
        // The last of the three steps wraps around from the message to the first field.
        foreach (var next in new[] { panel.userEmail, panel.message, panel.userName })
        {
            Press(Key.Tab);
            Assert.Same(next, Focus.Current);
        }

        Focus.Set(panel.message);
        Press(Key.Return);
        // The field was empty, so the text is exactly one line break: Enter has neither sent the
        // form nor moved the focus.
        Assert.Equal("\n", panel.message.Text);

        // Pressing and releasing get a frame each, so that the game sees two separate changes.
        void Press(Key key)
        {
            InputFeed.Key(key, true);
            Host.Frame();
            InputFeed.Key(key, false);
            Host.Frame();
        }
    }

    [Fact]
    public void Tickets_contain_only_known_custom_fields()
    {
        GameResources.Register();
        var fields = HelpDeskManager.ParseCustomFields(new Dictionary<string, string>
        {
            ["Version"] = "1.0.0 (1)",
            ["Category"] = "filled in by the team",
            ["Unknown"] = "x",
        });
        // "Version" is translated to its numeric ID. "Category" and "Unknown" are dropped, each
        // without an error.
        Assert.Equal(new Dictionary<long, string> { [1010] = "1.0.0 (1)" }, fields);
    }
}
