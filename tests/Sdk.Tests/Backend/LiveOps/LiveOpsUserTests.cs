/*
 * Tests which player attributes accompany the client's requests. Attributes are sent with the next
 * request and not repeated once it has succeeded, unless they change again. They belong to the
 * account that was active when they were set.
 */
namespace Zorvane.Game.Tests;

public sealed class LiveOpsUserTests : LiveOpsTest
{
    [Fact]
    public void An_attribute_that_changes_during_a_request_is_sent_again()
    {
        Init();
        Client.SetAttribute("wins", 1);
        Client.SetAttribute("losses", 1);
        // An attribute set to null is sent like the others.
        Client.SetAttribute<float?>("average", null);

        Answer("/catalog", "{}");
        var load = Client.LoadShopAsync();
        // The request already carries the old value, so its success must not mark the new one as
        // sent.
        Client.SetAttribute("wins", 2);
        Finish(load);

        StopFailing();
        Finish(Client.LoadShopAsync());
        Finish(Client.LoadShopAsync());

        var requests = RequestsTo("/catalog");
        Assert.Equal(3, requests.Length);
        Assert.Equal(["wins", "losses", "average"], Keys(requests[0], "attributes"));
        Assert.Equal(["wins"], Keys(requests[1], "attributes"));
        Assert.Empty(Keys(requests[2], "attributes"));
    }

    [Fact]
    public void Attributes_of_one_account_are_not_sent_for_another()
    {
        Client.SetAttribute("wins", 1);
        Client.SetUserId("anna");
        Init();

        Client.SetAttribute("wins", 2);
        // The second value for Anna is still unsent at this point and must not reach Ben's
        // request.
        Client.SetUserId("ben");
        Finish(Client.LoadShopAsync());

        var first = RequestsTo("/init")[0];
        Assert.Equal("anna", (string?)first["account_id"]);
        Assert.Equal(["wins"], Keys(first, "attributes"));

        var second = RequestsTo("/catalog")[0];
        Assert.Equal("ben", (string?)second["account_id"]);
        Assert.Empty(Keys(second, "attributes"));
    }
}
