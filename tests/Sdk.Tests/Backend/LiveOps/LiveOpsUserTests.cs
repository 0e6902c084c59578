namespace Zorvane.Game.Tests;

public sealed class LiveOpsUserTests : LiveOpsTest
{
    [Fact]
    public void A_fact_that_changes_on_its_way_is_told_again()
    {
        Init();
        Client.SetAttribute("wins", 1);
        Client.SetAttribute("losses", 1);
        Client.SetAttribute<float?>("average", null);
        Answer("/catalog", "{}");
        var load = Client.LoadShopAsync();
        Client.SetAttribute("wins", 2);
        Finish(load);
        LetThrough();
        Finish(Client.LoadShopAsync());
        Finish(Client.LoadShopAsync());
        Assert.Equal(["wins losses average", "wins", ""], Asked("/catalog").Select(static r => Keys(r, "attributes")));
    }

    [Fact]
    public void Nothing_about_one_account_is_told_about_another()
    {
        Client.SetAttribute("wins", 1);
        Client.SetUserId("anna");
        Init();
        Client.SetAttribute("wins", 2);
        Client.SetUserId("ben");
        Finish(Client.LoadShopAsync());
        Assert.Equal(("anna", "wins"), ((string?)Asked("/init")[0]["account_id"], Keys(Asked("/init")[0], "attributes")));
        Assert.Equal(("ben", ""), ((string?)Asked("/catalog")[0]["account_id"], Keys(Asked("/catalog")[0], "attributes")));
    }
}
