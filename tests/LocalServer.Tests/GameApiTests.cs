using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public sealed class GameApiTests : IDisposable
{
    readonly Client client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void Repeated_install_requests_return_the_same_account()
    {
        var first = client.Install();
        client.Restart();
        var second = client.Install();

        Assert.NotEqual((string)first["token"]!, (string)second["token"]!);
        foreach (var answer in (JObject[])[first, second])
        {
            var account = client.Call("init", new() { ["token"] = answer["token"] })["account"];
            Assert.Equal(first["account"], account, JToken.EqualityComparer);
        }

        for (var i = 0; i < 3; i++) client.Install();
        client.Call("init");   // the latest token is valid even though the oldest has expired
    }

    [Theory]
    [InlineData("", 2000)]
    [InlineData("guessed", 2020)]
    public void A_call_without_a_known_token_is_refused(string token, int code)
    {
        client.Install();
        var call = client.TryCall("rewards/unconsumed", new() { ["token"] = token });

        Assert.Equal((HttpStatusCode.UnprocessableEntity, code), Refusal(call));
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("""{"install_id":{"a":1}}""")]
    public void Malformed_install_requests_create_no_account(string body)
    {
        Assert.Equal(HttpStatusCode.BadRequest, client.Post("/api/v4/install_init", body).Status);
        Assert.Equal(0, client.Server.Grant("coins", 1));
    }

    [Fact]
    public void Granted_rewards_are_listed_until_consumed()
    {
        client.Install();
        client.Server.Grant("coins", 100);
        client.Server.Grant("rotate_tokens", 3);
        client.Restart();

        var items = Unconsumed();
        var rewards = items.Select(static item => item["reward"]!);
        var descriptions = rewards.Select(static reward => $"{reward["quantity"]} {reward["reward_type"]}");
        Assert.Equal(["100 coins", "3 rotate_tokens"], descriptions);

        for (var i = 0; i < 2; i++)
        {
            var consumed = new JArray(items[0]["user_reward_id"]!);
            client.Call("rewards/consume", new() { ["user_reward_ids"] = consumed });
        }
        client.Restart();
        Assert.Equal(items[1], Assert.Single(Unconsumed()), JToken.EqualityComparer);

        client.Call("rewards/consume", new() { ["user_reward_ids"] = new JArray(items[1]["user_reward_id"]!) });
        Assert.Empty(Unconsumed());
    }

    /// <summary>The game ignores rewards with an id that it knows.</summary>
    [Fact]
    public void Reward_ids_do_not_repeat_after_an_account_was_lost()
    {
        var firstId = GrantCoins();
        Directory.Delete(Path.Combine(client.Folder, "accounts"), recursive: true);
        client.Restart();
        Assert.NotEqual(firstId, GrantCoins());

        long GrantCoins()
        {
            client.Install();
            client.Server.Grant("coins", 1);
            return (long)Assert.Single(Unconsumed())["user_reward_id"]!;
        }
    }

    [Fact]
    public void Journey_popups_are_allowed_from_the_second_day_on_and_any_setting_can_be_overridden()
    {
        const string key = "journey_surfacing_popups";
        Assert.Null(client.Install()["settings"]![key]);

        client.Now = client.Now.AddDays(1);
        var popups = ReadSetting();
        Assert.NotNull(popups);

        client.Server.Set(key, 5);
        Assert.Equal(5, (int?)ReadSetting());
        client.Server.Set(key, null);
        Assert.Equal(popups, ReadSetting(), JToken.EqualityComparer);

        JToken? ReadSetting() => client.Call("init")["settings"]![key];
    }

    [Fact]
    public void A_save_is_merged_key_by_key()
    {
        client.Install();
        Save("""{"progress":{"version":4},"data":{"a":1,"b":{"c":[2]}}}""");
        var progress = Save("""{"progress":{"version":5},"data":{"a":null}}""");

        Assert.Equal(6, (int)progress["version"]!);
        progress = Save("""{"progress":{"version":5},"data":{}}""");   // the response to the last save was lost
        Assert.Equal(7, (int)progress["version"]!);
        var save = Convert.FromBase64String((string)client.Call("load")["save"]!);
        var loaded = JObject.Parse(Encoding.UTF8.GetString(save));
        Assert.Equal(JObject.Parse("""{"a":null,"b":{"c":[2]}}"""), loaded["data"], JToken.EqualityComparer);
        Assert.Equal(progress, client.Call("init")["progress"], JToken.EqualityComparer);

        JToken Save(string document)
        {
            var save = Convert.ToBase64String(Encoding.UTF8.GetBytes(document));
            return client.Call("save", new() { ["save"] = save })["progress"]!;
        }
    }

    [Fact]
    public void Each_store_transaction_grants_its_rewards_only_once()
    {
        client.Install();
        JObject intent = new() { ["product_id"] = 2, ["store_product_id"] = "coins_100" };
        client.Call("payments/intent", intent);
        Assert.Equal((HttpStatusCode.UnprocessableEntity, 4103), Refusal(client.TryCall("payments/intent", intent)));

        client.Call("init");   // cancels the pending purchase
        client.Call("payments/intent", intent);

        var bought = Assert.Single(Verify("coins_100", "t-1"));
        Assert.Equal(100, (int)bought["reward"]!["quantity"]!);
        Assert.Equal(bought, Assert.Single(Verify("coins_100", "t-1")), JToken.EqualityComparer);

        client.Call("rewards/consume", new() { ["user_reward_ids"] = new JArray(bought["user_reward_id"]!) });
        Assert.Empty(Verify("coins_100", "t-1"));

        client.Call("payments/intent", intent);
        Assert.Equal(4100, Refusal(client.TryCall("payments/verify", Receipt("coins_1000000", "t-2"))).Code);

        JArray Verify(string product, string transaction) =>
            (JArray)client.Call("payments/verify", Receipt(product, transaction))["items"]!;

        static JObject Receipt(string product, string transaction)
        {
            JObject receipt = new() { ["Store"] = "local", ["TransactionID"] = transaction, ["ProductID"] = product };
            return new() { ["receipt"] = receipt.ToString() };
        }
    }

    [Fact]
    public void Requests_to_other_hosts_are_passed_on() =>
        Assert.Equal(HttpStatusCode.Gone, client.Get("http://elsewhere.invalid/").Status);

    JArray Unconsumed() => (JArray)client.Call("rewards/unconsumed")["items"]!;

    static (HttpStatusCode Status, int Code) Refusal((HttpStatusCode Status, JObject Answer) call) =>
        (call.Status, (int?)call.Answer["code"] ?? 0);
}
