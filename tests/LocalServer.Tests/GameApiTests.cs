/*
 * Checks the API that the game calls: registering installs, listing and consuming rewards,
 * settings, uploads of the save and purchases. Tests call Install first, so that the client has a
 * token, and then use Call where success is expected or TryCall with AssertRefused where the
 * server must answer with an error code. Rewards enter through Server.Grant or a verified receipt,
 * show up in Unconsumed and leave it through Consume. A restart in between shows that the state
 * comes from the files and not from memory.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public sealed class GameApiTests : IDisposable
{
    // The error codes that the game knows.
    const int TokenMissing = 2000;
    const int TokenUnknown = 2020;
    const int IntentRepeated = 4103;
    const int ReceiptRejected = 4100;

    readonly Client client = new();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// A refusal has the same status whatever the reason, so the code in the answer tells them
    /// apart.
    /// </summary>
    static void AssertRefused(int code, (HttpStatusCode Status, JObject Answer) call)
    {
        Assert.Equal(HttpStatusCode.UnprocessableEntity, call.Status);
        Assert.Equal(code, (int?)call.Answer["code"]);
    }

    [Fact]
    public void Repeated_install_requests_return_the_same_account()
    {
        var first = client.Install();
        client.Restart();
        var second = client.Install();

        Assert.NotEqual((string)first["token"]!, (string)second["token"]!);
        // The first token must still work after the second install, and both must lead to the same
        // account.
        foreach (var token in (JToken[])[first["token"]!, second["token"]!])
        {
            var account = client.Call("init", new() { ["token"] = token })["account"];
            Assert.Equal(first["account"], account, JToken.EqualityComparer);
        }
    }

    [Fact]
    public void The_latest_token_is_valid_however_often_the_game_was_installed()
    {
        for (var i = 0; i < 5; i++) client.Install();
        // Uses the token of the fifth install. If the server keeps a limited number of tokens, the
        // newest must be among them.
        client.Call("init");
    }

    [Theory]
    [InlineData("", TokenMissing)]
    [InlineData("guessed", TokenUnknown)]
    public void A_call_without_a_known_token_is_refused(string token, int code)
    {
        // An account exists, so the refusal is due to the token alone. The client sends the empty
        // token as it is and does not replace it with the valid one.
        client.Install();
        AssertRefused(code, client.TryCall("rewards/unconsumed", new() { ["token"] = token }));
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("""{"install_id":{"a":1}}""")]
    public void Malformed_install_requests_create_no_account(string body)
    {
        Assert.Equal(HttpStatusCode.BadRequest, client.Post("/api/v4/install_init", body).Status);
        // Grant returns how many accounts got the reward, so 0 proves that none was created.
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

        Consume(items[0]);
        // Consume expects the status OK, so a repeated report has to succeed as well as change
        // nothing.
        Consume(items[0]);   // has no further effect
        client.Restart();
        Assert.Equal(items[1], Assert.Single(Unconsumed()), JToken.EqualityComparer);

        Consume(items[1]);
        Assert.Empty(Unconsumed());
    }

    /// <summary>The game ignores rewards with an id that it knows.</summary>
    [Fact]
    public void Reward_ids_do_not_repeat_after_an_account_was_lost()
    {
        var firstId = GrantCoins();
        // The server still holds its other files, and the same install id then gets a new account.
        // Its first reward must not reuse the number of the lost one.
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

    const string JourneyPopups = "journey_surfacing_popups";

    JToken? ReadSetting(string key) => client.Call("init")["settings"]![key];

    [Fact]
    public void Journey_popups_are_allowed_from_the_second_day_on()
    {
        // On the first day the key is missing from the settings, which reads as null.
        Assert.Null(client.Install()["settings"]![JourneyPopups]);
        client.Now = client.Now.AddDays(1);
        Assert.NotNull(ReadSetting(JourneyPopups));
    }

    [Fact]
    public void Any_setting_can_be_overridden_for_a_while()
    {
        client.Install();
        // From the second day on, the setting has a usual value to which it can return.
        client.Now = client.Now.AddDays(1);
        var usual = ReadSetting(JourneyPopups);

        client.Server.Set(JourneyPopups, 5);
        Assert.Equal(5, (int?)ReadSetting(JourneyPopups));
        // Null removes the override, so the next init gives the usual value again.
        client.Server.Set(JourneyPopups, null);
        Assert.Equal(usual, ReadSetting(JourneyPopups), JToken.EqualityComparer);
    }

    /// <summary>Uploads changed documents and returns the server's description of the save.</summary>
    JToken Save(string document)
    {
        var save = Convert.ToBase64String(Encoding.UTF8.GetBytes(document));
        return client.Call("save", new() { ["save"] = save })["progress"]!;
    }

    [Fact]
    public void A_save_is_merged_key_by_key()
    {
        client.Install();
        Save("""{"progress":{"version":4},"data":{"a":1,"b":{"c":[2]}}}""");
        // This upload leaves out "b", which must therefore survive, and sets "a" to null, which is
        // stored as a value and does not delete the key.
        Save("""{"progress":{"version":5},"data":{"a":null}}""");

        var save = Convert.FromBase64String((string)client.Call("load")["save"]!);
        var loaded = JObject.Parse(Encoding.UTF8.GetString(save));
        Assert.Equal(JObject.Parse("""{"a":null,"b":{"c":[2]}}"""), loaded["data"], JToken.EqualityComparer);
    }

    [Fact]
    public void Each_upload_gives_the_save_a_new_version()
    {
        client.Install();
        Assert.Equal(5, (int)Save("""{"progress":{"version":4},"data":{}}""")["version"]!);
        Assert.Equal(6, (int)Save("""{"progress":{"version":5},"data":{}}""")["version"]!);

        // The game still states version 5, as it does not know of 6. The server counts on from its
        // own version, so the result is 7 and not a second 6.
        var latest = Save("""{"progress":{"version":5},"data":{}}""");   // the last response was lost
        Assert.Equal(7, (int)latest["version"]!);
        Assert.Equal(latest, client.Call("init")["progress"], JToken.EqualityComparer);
    }

    [Fact]
    public void Each_store_transaction_grants_its_rewards_only_once()
    {
        client.Install();
        client.Call("payments/intent", HundredCoins());

        var bought = Assert.Single(Verify("coins_100", "t-1"));
        Assert.Equal(100, (int)bought["reward"]!["quantity"]!);
        // The repeated receipt returns the same reward with the same id, so the game can recognise
        // it.
        Assert.Equal(bought, Assert.Single(Verify("coins_100", "t-1")), JToken.EqualityComparer);

        Consume(bought);
        // After the reward is consumed, the known transaction must not produce another.
        Assert.Empty(Verify("coins_100", "t-1"));

        JArray Verify(string product, string transaction) =>
            (JArray)client.Call("payments/verify", Receipt(product, transaction))["items"]!;
    }

    [Fact]
    public void A_purchase_cannot_begin_twice_unless_the_game_is_restarted()
    {
        client.Install();
        client.Call("payments/intent", HundredCoins());
        AssertRefused(IntentRepeated, client.TryCall("payments/intent", HundredCoins()));

        client.Call("init");   // cancels the pending purchase
        client.Call("payments/intent", HundredCoins());
    }

    [Fact]
    public void A_receipt_for_an_unknown_product_is_refused()
    {
        client.Install();
        client.Call("payments/intent", HundredCoins());
        // The pending purchase is for a valid product, so the refusal comes from the product named
        // in the receipt.
        AssertRefused(ReceiptRejected, client.TryCall("payments/verify", Receipt("coins_1000000", "t-2")));
    }

    static JObject HundredCoins() => new() { ["product_id"] = 2, ["store_product_id"] = "coins_100" };

    static JObject Receipt(string product, string transaction)
    {
        JObject receipt = new() { ["Store"] = "local", ["TransactionID"] = transaction, ["ProductID"] = product };
        // The receipt is sent as JSON text inside the request, not as a nested object.
        return new() { ["receipt"] = receipt.ToString() };
    }

    /// <summary>
    /// Names ending in .invalid are reserved and do not resolve, so the status Gone can come only
    /// from the client's handler for other hosts.
    /// </summary>
    [Fact]
    public void Requests_to_other_hosts_are_passed_on() =>
        Assert.Equal(HttpStatusCode.Gone, client.Get("http://elsewhere.invalid/").Status);

    JArray Unconsumed() => (JArray)client.Call("rewards/unconsumed")["items"]!;

    void Consume(JToken reward) =>
        client.Call("rewards/consume", new() { ["user_reward_ids"] = new JArray(reward["user_reward_id"]!) });
}
