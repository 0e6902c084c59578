/*
 * Checks what SDK.Attribution reports to the attribution and app analytics services, to the game
 * server and to its own subscribers. Vendor calls are read from a log with one JSON object per
 * line, which TakeCalls empties as it reads. A test therefore waits for the start to finish,
 * discards the calls made so far, acts, and takes the calls that followed. The tests of the
 * install source look at the init requests or the server's journal instead, and those of links
 * feed JSON to the callback helper in the scene.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class AttributionTests : ServerTest
{
    static AttributionManager Attribution => SDK.Attribution;
    static string CallLog => Path.Combine(Folders.Cache, "vendor-calls.jsonl");

    /// <summary>Returns the logged calls to a vendor's service, and clears the log.</summary>
    static List<(string Call, JToken Values)> TakeCalls(string service)
    {
        // Log lines can still be waiting in the disk queue. Without this, they could be missing
        // here and turn up in the next call.
        DiskQueue.Finish();
        var lines = File.ReadAllLines(CallLog).Select(JObject.Parse).ToList();
        File.Delete(CallLog);

        // The file is already deleted, so calls to other services are lost too. TakeCalls("") uses
        // this to discard everything, and a test that needs the calls of two services has to cause
        // them twice.
        var calls = from line in lines
                    where (string?)line["service"] == service
                    select ((string)line["call"]!, line["values"]!);
        return [.. calls];
    }

    /// <summary>
    /// Reports the revenue of an ad. Returns the events that the attribution service receives, with their amounts.
    /// </summary>
    static string[] ShowAd(double revenue)
    {
        Attribution.SendAdRevenue("max", "network", "unit", "banner", revenue);
        // The ad_revenue call accompanies each ad and is left out, so that tests can list just the
        // events. An event without an amount would end in a blank, which TrimEnd removes.
        var events = from call in TakeCalls("attribution")
                     where call.Call != "ad_revenue"
                     select $"{call.Call} {call.Values["af_revenue"]}".TrimEnd();
        return [.. events];
    }

    static void Configure(string json) =>
        SDK.RemoteConfig.NewValuesFetched(JSON.Deserialize<Dictionary<string, object?>>(json)!);

    [Fact]
    public void Revenue_is_reported_with_five_decimals_and_the_remainder_is_carried_over()
    {
        // Amounts must keep their decimal point. If they were formatted for the current culture,
        // 0.00001 would be sent as "0,00001".
        CultureInfo.CurrentCulture = new("de-DE");   // uses a decimal comma
        Wait(1);
        TakeCalls("");

        // Amounts are cut off, not rounded. The second ad brings the unreported sum to 0.000008,
        // which would round to 0.00001 but is sent as 0. The third makes it 0.000012, of which
        // 0.00001 is sent and 0.000002 kept. Two more ads bring that to 0.000010, so 0.00001 is
        // sent again.
        Assert.Equal(["client_ad_revenue 0.00000"], ShowAd(0.000004));
        Assert.Equal(["client_ad_revenue 0.00000"], ShowAd(0.000004));
        Assert.Equal(["client_ad_revenue 0.00001"], ShowAd(0.000004));   // 0.000012 in total
        Assert.Equal(["client_ad_revenue 0.00000"], ShowAd(0.000004));
        Assert.Equal(["client_ad_revenue 0.00001"], ShowAd(0.000004));   // 0.000020 in total
        Assert.Equal(0.00002m, Attribution.CumulativeRevenue);
    }

    [Fact]
    public void The_log_of_vendor_calls_starts_again_each_time_it_is_full()
    {
        Wait(1);
        for (var i = 0; i < 2; i++)
        {
            DiskQueue.Finish();
            // Fills the log with two million blanks once pending writes are done. ShowAd can
            // return the event only if the call is still logged, and the second round shows that
            // the log can start again more than once.
            File.WriteAllText(CallLog, new string(' ', 2_000_000));
            Assert.Equal(["client_ad_revenue 0.00100"], ShowAd(0.001));
        }
    }

    /// <summary>
    /// By default, the thresholds are 0.05, 0.07, 0.09 and so on. Each event contains the difference to the last one.
    /// </summary>
    [Fact]
    public void Each_ad_reports_at_most_one_revenue_threshold()
    {
        Wait(1);
        TakeCalls("");
        // The total of 0.1 passes 0.05, 0.07 and 0.09 at once, but only the first is reported. The
        // next two ads earn nothing and still report one waiting threshold each, 0.07 - 0.05 and
        // 0.09 - 0.07. The fourth has none left, as 0.11 is above the total.
        Assert.Equal(["client_ad_revenue 0.10000", "ccrtcumulative 0.05000"], ShowAd(0.1));
        Assert.Equal(["client_ad_revenue 0.00000", "ccrtcumulative 0.02000"], ShowAd(0));
        Assert.Equal(["client_ad_revenue 0.00000", "ccrtcumulative 0.02000"], ShowAd(0));
        Assert.Equal(["client_ad_revenue 0.00000"], ShowAd(0));
    }

    [Fact]
    public void Revenue_thresholds_no_longer_change_once_the_first_one_is_reached()
    {
        Wait(1);
        ShowAd(0.1);
        // If the new list were used, the next ad would report no threshold, because the total of
        // 0.1 is far below 7. The 0.02 shows that the default list stays in force.
        Configure("""{"ccrtcumulative_thresholds":[7]}""");
        TakeCalls("");
        Assert.Equal(["client_ad_revenue 0.00000", "ccrtcumulative 0.02000"], ShowAd(0));
    }

    [Fact]
    public void A_total_revenue_of_50_dollars_is_reported_once()
    {
        Wait(1);
        TakeCalls("");
        string[] expected =
            ["client_ad_revenue 50.00000", "ccrtcumulative 0.05000", "CustomClientRevenueThresholdReached"];
        Assert.Equal(expected, ShowAd(50));
        // The next small threshold still follows, but the event for 50 dollars does not come again
        // although the total is still 50.
        Assert.Equal(["client_ad_revenue 0.00000", "ccrtcumulative 0.02000"], ShowAd(0));
    }

    [Fact]
    public void App_analytics_learns_of_each_threshold_before_the_attribution_service()
    {
        Wait(1);
        TakeCalls("");
        Attribution.SendAdRevenue("max", "network", "unit", "banner", 50);
        DiskQueue.Finish();
        var receivers = File.ReadLines(CallLog).Select(static line => (string?)JObject.Parse(line)["service"]);
        string[] thresholds = ["app_analytics", "attribution", "app_analytics", "attribution"];
        // The calls are client_ad_revenue, then the thresholds of 0.05 and of 50 dollars, each
        // sent to app analytics first, and ad_revenue last.
        Assert.Equal(["attribution", .. thresholds, "attribution"], receivers);
    }

    [Fact]
    public void Only_the_attribution_service_stops_receiving_revenue_events_after_a_day()
    {
        Wait(1);
        // Moves the clock by 30 hours, well past the day during which the attribution service
        // receives revenue events.
        Host.Clock.Advance(30 * 60 * 60);
        TakeCalls("");

        Attribution.SendAdRevenue("max", "network", "unit", "banner", 0.1);
        Assert.Equal(0.1m, Attribution.CumulativeRevenue);
        Assert.Equal(["ccrtcumulative"], TakeCalls("app_analytics").Select(static call => call.Call));

        // A second ad is needed because the last TakeCalls also dropped the attribution calls of
        // the first. The total of 0.2 has passed further thresholds, so their absence is due to
        // the elapsed time and not to the amount.
        Attribution.SendAdRevenue("max", "network", "unit", "banner", 0.1);
        Assert.Equal(["ad_revenue"], TakeCalls("attribution").Select(static call => call.Call));
    }

    /// <summary>Simulates the response of the attribution service that tells where the install came from.</summary>
    static void ReceiveSource(string campaign) => Attribution.ConversionDataSuccess(new Dictionary<string, object?>
    {
        ["media_source"] = "friends",
        ["campaign"] = campaign,
        ["af_siteid"] = null,
    });

    [Fact]
    public void The_source_of_the_install_is_sent_to_the_game_server_only_when_it_changes()
    {
        Wait(2);
        TakeRequests("init");

        ReceiveSource("spring");
        Wait(3);
        var attribution = Assert.Single(TakeRequests("init")).Body["attribution"]!;
        Assert.Equal("friends", (string?)attribution["media_source"]);
        Assert.Equal("spring", (string?)attribution["campaign"]);

        ReceiveSource("spring");
        // Missing data counts as no change: it neither fails nor clears the known source.
        Attribution.ConversionDataSuccess(null);
        Wait(3);
        Assert.Empty(TakeRequests("init"));

        ReceiveSource("summer");
        Wait(3);
        Assert.Equal("summer", (string?)Assert.Single(TakeRequests("init")).Body["attribution"]!["campaign"]);
    }

    [Fact]
    public void A_link_that_opens_the_game_does_not_change_the_source_of_the_install()
    {
        ReceiveSource("spring");
        Wait(3);
        TakeRequests("init");

        Scene.Find<AttributionCallbackHelper>()!.onAppOpenAttribution("""{ "campaign": "autumn" }""");
        Wait(3);
        Assert.Empty(TakeRequests("init"));
    }

    [Fact]
    public void The_source_of_the_install_is_logged_only_once()
    {
        ReceiveSource("spring");
        ReceiveSource("summer");
        // Allows time for the events to reach the journal. Two different sources arrived, so the
        // event is limited to one altogether, not to one for each source.
        Wait(20);
        var journal = Program.BuiltInServer.ReadJournal();
        Assert.Single(journal, static line => (string?)line["event"]?["name"] == "AF_Conversion_Data");
    }

    /// <summary>
    /// The status is compared without regard to case. The raised link holds the values of deepLink
    /// plus the error, so a found link without deepLink still raises the event, with a null error
    /// alone. Another status or a JSON null raises nothing, and the expected value is null.
    /// </summary>
    [Theory]
    [InlineData(
        """{ "status": "FOUND", "error": "NONE", "deepLink": { "shop": "coins" } }""",
        """{"shop":"coins","error":"NONE"}""")]
    [InlineData("""{ "status": "found" }""", """{"error":null}""")]
    [InlineData("""{ "status": "not_found", "deepLink": { "shop": "coins" } }""", null)]
    [InlineData("null", null)]
    public void Only_deep_links_that_were_found_raise_the_event(string response, string? expectedLink)
    {
        string? raised = null;
        Attribution.OnDeepLinkActivated += link => raised = JSON.Serialize(link);

        Scene.Find<AttributionCallbackHelper>()!.onDeepLinking(response);
        Assert.Equal(expectedLink, raised);
    }

    /// <summary>
    /// For app analytics, blanks, brackets and hyphens each become an underscore, apostrophes stay,
    /// and the name is cut to 40 characters. For attribution, outer blanks and underscores and the
    /// apostrophe go, and the result must be in the allowlist, where case does not matter:
    /// "Level_Ups" matches "level_ups". A null means that no event is sent.
    /// </summary>
    [Theory]
    [InlineData("Ad Click [Top]-Banner", "Ad_Click__Top__Banner", null)]
    [InlineData("A_name_that_goes_on_for_forty_five_characters", "A_name_that_goes_on_for_forty_five_chara", null)]
    [InlineData(" _Level Up's_ ", "__Level_Up's__", "Level_Ups")]
    [InlineData("Game_End", "Game_End", null)]
    public void Event_names_are_converted_to_the_format_of_each_vendor(
        string name, string analyticsName, string? attributionName)
    {
        // Both keys are present, but the first decides: Game_End is not sent although the second
        // key names it.
        Configure("""{"appsflyer_event_allowlist":["level_ups"],"appsflyer_event_whitelist":"game_end"}""");
        Reconnect();
        Wait(1);
        TakeCalls("");

        SDK.Analytics.LogEvent(name);
        Assert.Equal([analyticsName], TakeCalls("app_analytics").Select(static call => call.Call));

        SDK.Analytics.LogEvent(name);
        // If there is no call, SingleOrDefault returns a default tuple whose Call is null, which
        // matches the expected null. Two calls would throw.
        Assert.Equal(attributionName, TakeCalls("attribution").SingleOrDefault().Call);
    }
}
