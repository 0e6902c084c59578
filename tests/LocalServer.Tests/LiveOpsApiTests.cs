/*
 * Sends live-ops requests for campaigns, the shop catalogue and events through a Client and checks
 * the JSON answers and the server's journal. xUnit creates a new instance for each test case, so
 * every case has its own client, which Dispose releases. Tests that depend on the date set
 * client.Now before the request whose answer it affects. Triggers and Attributes build the request
 * bodies.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public sealed class LiveOpsApiTests : IDisposable
{
    readonly Client client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void The_journal_keeps_reports_in_order_and_omits_unchanged_attributes()
    {
        client.Install();
        client.CallLiveOps("init", Attributes(("wins", 1)));
        client.CallLiveOps("campaigns", Triggers("app_install", "shop_closed"));
        client.Restart();
        // Repeats wins with its old value after a restart, so the journal must compare it with a
        // value that outlived the restart. Only losses is new.
        client.CallLiveOps("catalog", Attributes(("wins", 1), ("losses", 2)));
        client.Call("events/log", new() { ["events"] = new JArray(new JObject { ["name"] = "Game_Start" }) });

        // The last property of a journal line holds the record, and its name is the kind of
        // record. Triggers and attributes are identified by "key", events by "name".
        var records = client.Server.ReadJournal().Select(static line => line.Properties().Last());
        Assert.Equal(
            ["attribute wins", "trigger app_install", "trigger shop_closed", "attribute losses", "event Game_Start"],
            records.Select(static record => $"{record.Name} {record.Value["key"] ?? record.Value["name"]}"));
    }

    [Fact]
    public void Closing_the_shop_brings_an_offer()
    {
        client.Install();
        // Two triggers are sent, but exactly one creative may come back, so app_install must not
        // add another.
        Assert.Single(client.CallLiveOps("campaigns", Triggers("app_install", "shop_closed"))["creatives"]!);
    }

    [Theory]
    [InlineData("2026-03-04")]
    [InlineData("2026-03-07")]   // a Saturday, with special offers
    public void Every_shop_item_has_the_price_and_coins_of_a_product(string day)
    {
        // The date is set before Install so that the product list and the catalogue are requested
        // for the same day.
        client.Now = ParseUtc(day);
        var url = (string)client.Install()["configs"]!["products"]!["url"]!;
        var products = JObject.Parse(client.Get(url).Text)["products"]!
            .ToDictionary(static product => (string)product["id"]!);
        var items = client.CallLiveOps("init")["catalog"]!["sections"]!["general"]!["items"]!;

        // Assert.All passes on an empty list, so a shop without items has to be ruled out first.
        Assert.NotEmpty(items);
        Assert.All(items, item =>
        {
            var product = products[(string)item["product_id"]!];
            Assert.Equal((string)product["store_id"]!, StoreIdOf(item));
            Assert.Equal((int)product["rewards"]![0]!["quantity"]!, CoinsOf(item));
        });

        static string? StoreIdOf(JToken item)
        {
            // The cast gives null both for a missing sale and for a JSON null, and the regular
            // price is used then.
            var sale = item["sale"] as JObject;
            return (string?)(sale ?? item)["price"]!["store_product_id"];
        }

        // In a sale with more value, the item states the usual coins and the percentage that the player gets.
        static int CoinsOf(JToken item)
        {
            var usualCoins = (int)item["product"]!["content"]![0]!["quantity"]!;
            var hasMoreValue = (string)item["sale_type"]! == "more_value";
            // Multiplying comes first because the division drops fractions: 1000 coins at 150
            // percent give 150000 / 100 = 1500, whereas 150 / 100 would already be cut to 1.
            return hasMoreValue ? usualCoins * (int)item["sale"]!["percents"]! / 100 : usualCoins;
        }
    }

    [Fact]
    public void Each_month_brings_a_new_plant_on_its_first_Monday()
    {
        Assert.NotEqual(PlantOn(new(2026, 8, 3)), PlantOn(new(2026, 9, 7)));

        int PlantOn(DateOnly monday)
        {
            client.Now = monday.ToDateTime(new(12, 0), DateTimeKind.Utc);
            var current = client.CallLiveOps("events/current")["events"]![0]!;
            // Collects the object_id values at any depth. Single fails if the event names no plant
            // or two different ones.
            return (int)current.SelectTokens("$..object_id").Distinct(JToken.EqualityComparer).Single()!;
        }
    }

    [Theory]
    [InlineData("2020-02-29T23:59:59")]
    [InlineData("2026-12-28T00:00:00")]
    [InlineData("2044-07-03T12:00:00")]
    public void An_event_is_always_running_and_the_next_one_follows_without_a_gap(string day)
    {
        client.Now = ParseUtc(day);
        var now = new DateTimeOffset(client.Now).ToUnixTimeSeconds();
        var events = client.CallLiveOps("events/current")["events"]!;
        var (current, next) = (events[0]!, events[1]!);

        // InRange includes both bounds, so 1 is subtracted: at the second end_at itself, the next
        // event is already running.
        Assert.InRange(now, (long)current["start_at"]!, (long)current["end_at"]! - 1);
        Assert.Equal((long)current["end_at"]!, (long)next["start_at"]!);

        client.Now += TimeSpan.FromDays(7);
        // After the restart, the answer cannot come from events that the server still held in
        // memory.
        client.Restart();
        Assert.Equal(next, client.CallLiveOps("events/current")["events"]![0], JToken.EqualityComparer);
    }

    static DateTime ParseUtc(string text)
    {
        // AssumeUniversal alone would convert the result to local time. With both flags it stays
        // in UTC, which the conversion to Unix seconds relies on.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.Parse(text, CultureInfo.InvariantCulture, utc);
    }

    static JObject Triggers(params string[] keys)
    {
        var triggers = keys.Select(static key => new JObject { ["key"] = key, ["arguments"] = new JObject() });
        return new() { ["triggers"] = new JArray(triggers) };
    }

    static JObject Attributes(params (string Key, int Value)[] attributes) => new()
    {
        ["attributes"] = new JArray(attributes.Select(static attribute => new JObject
        {
            ["key"] = attribute.Key,
            ["arguments"] = new JObject { ["value"] = attribute.Value },
        })),
    };
}
