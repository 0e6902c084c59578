namespace Zorvane.Game.Tests;

public sealed class HelpDeskTests : GameTest
{
    [Fact]
    public void The_settings_lead_to_answers_and_to_a_message_with_the_facts()
    {
        Program.Start();
        var settings = ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        Player.Click("HelpCenter");
        Assert.True(HelpDeskManager.IsHelpDeskOpen);
        Player.Click("Write");
        var panel = Assert.IsType<SupportPanel>(RunningGame.Shown);
        Assert.Contains(SDK.GameServer.InstallId, panel.facts.Text, StringComparison.Ordinal);
        Player.Click("Send");
        Assert.True(HelpDeskManager.IsHelpDeskOpen);   // there is nothing to send
        panel.message.Text = "The leaves are lovely";
        Player.Click("Send");
        Assert.False(HelpDeskManager.IsHelpDeskOpen);
        Host.Run(1);
        Assert.IsType<SimplePopup>(RunningGame.Shown).Close();   // the thanks
        Assert.True(settings.IsActive());
        DiskQueue.Finish();
        Assert.Contains(
            "The leaves are lovely", File.ReadAllText(Path.Combine(Folders.Cache, "vendor-calls.jsonl")), StringComparison.Ordinal);
        Assert.Equal(["FAQ", "support", "support_send"],
            from told in Events where told.Event.ArgumentValue is "FAQ" or "support" or "support_send" select told.Event.ArgumentValue);
        PressEscape();
        AssertNothingFailed();
    }

    [Fact]
    public void Tab_leads_from_one_field_of_a_message_to_the_next()
    {
        Program.Start();
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        Player.Click("HelpCenter");
        Player.Click("Write");
        var panel = Assert.IsType<SupportPanel>(RunningGame.Shown);
        Focus.Set(panel.userName);
        foreach (var next in new[] { panel.userEmail, panel.message, panel.userName })
        {
            InputFeed.Key(Key.Tab, true);
            Host.Frame();
            InputFeed.Key(Key.Tab, false);
            Host.Frame();
            Assert.Same(next, Focus.Current);
        }
    }

    [Fact]
    public void A_ticket_carries_the_fields_that_both_sides_know()
    {
        GameResources.Register();
        var fields = HelpDeskManager.ParseCustomFields(new Dictionary<string, string>
        {
            ["Version"] = "1.0.0 (1)", ["Category"] = "filled in by the team", ["unheard"] = "x",
        });
        Assert.Equal(new Dictionary<long, string> { [1010] = "1.0.0 (1)" }, fields);
    }
}
