namespace Zorvane.Game.Tests;

public sealed class LiveOpsUserTests : LiveOpsTest
{
    [Fact]
    public void An_attribute_that_changes_during_a_request_is_sent_again()
    {
        Init();
        Client.SetAttribute("wins", 1);
        Client.SetAttribute("losses", 1);
        Client.SetAttribute<float?>("average", null);
        Answer("/catalog", "{}");
        var load = Client.LoadShopAsync();
        Client.SetAttribute("wins", 2);
        Finish(load);
        StopFailing();
        Finish(Client.LoadShopAsync());
        Finish(Client.LoadShopAsync());
        Assert.Equal(["wins losses average", "wins", ""], RequestsTo("/catalog").Select(static r => Keys(r, "attributes")));
    }

    [Fact]
    public void Attributes_of_one_account_are_not_sent_for_another()
    {
        Client.SetAttribute("wins", 1);
        Client.SetUserId("anna");
        Init();
        Client.SetAttribute("wins", 2);
        Client.SetUserId("ben");
        Finish(Client.LoadShopAsync());
        Assert.Equal(("anna", "wins"), ((string?)RequestsTo("/init")[0]["account_id"], Keys(RequestsTo("/init")[0], "attributes")));
        Assert.Equal(("ben", ""), ((string?)RequestsTo("/catalog")[0]["account_id"], Keys(RequestsTo("/catalog")[0], "attributes")));
    }
}
