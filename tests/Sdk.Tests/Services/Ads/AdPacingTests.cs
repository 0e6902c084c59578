using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests.Services;

public sealed class AdPacingTests : GameTest
{
    const string Place = "place";

    AdsConfigManager? rules;

    void UseRules(string limits)
    {
        var settings = JObject.Parse($$"""
            { placements: { {{Place}}: { interstitial_probability: 1, interstitial: { {{limits}} } } } }
            """);
        SDK.RemoteConfig.NewValuesFetched(new() { ["ad_remote_config"] = settings });
        rules = new(new AdManager());
    }

    static string Frequency(string rules, string groups = "and", string inGroup = "and") =>
        $$"""
        ad_frequency_restrictions: { operator: "{{groups}}", rules: [{ operator: "{{inGroup}}", rules: [{{rules}}] }] }
        """;

    /// <summary>Checks after each wait, in seconds, whether an interstitial is available: 'y' or 'n'.</summary>
    string CheckAfter(params double[] waits)
    {
        var answers = "";
        foreach (var wait in waits)
        {
            Time.WallOffset += TimeSpan.FromSeconds(wait);
            answers += rules!.CheckIfInterstitialAvailableForPlacement(Place) ? 'y' : 'n';
        }
        return answers;
    }

    [Theory]
    [InlineData("no rule", "", "0 0", "yy")]
    [InlineData("time, growing to a limit",
        """{"type":"time_based","min_time_between_interstitials":60"""
            + ""","min_time_adjustment":30,"min_time_max_value":120}""",
        "0 89 2 119 2 119 2", "ynynyny")]
    [InlineData("time that an interstitial does not restart",
        """{"type":"time_based","min_time_between_interstitials":60,"reset_timer_after_interstitial":false}""",
        "0 1", "yy")]
    [InlineData("time, after the clock was set back",
        """{"type":"time_based","min_time_between_interstitials":60}""", "0 -3600", "yy")]
    [InlineData("an unknown type of rule", """{"type":"moon"}""", "0 0", "yy")]
    [InlineData("an unregistered counter",
        """{"type":"custom","key":"lost","min_count_between_interstitials":9}""", "0 0", "yy")]
    public void Interstitials_are_only_held_back_by_rules_that_apply(
        string _, string rule, string waits, string answers)
    {
        UseRules(Frequency(rule));
        double[] seconds = [.. waits.Split(' ').Select(double.Parse)];
        Assert.Equal(answers, CheckAfter(seconds));
    }

    [Theory]
    [InlineData("and", "and", "n")]
    [InlineData("and", "or", "y")]
    [InlineData("or", "and", "n")]
    [InlineData("xor", "or", "n")]
    public void Rules_are_combined_by_the_operators_of_their_groups(string groups, string inGroup, string second)
    {
        const string passes = """{"type":"time_based","min_time_between_interstitials":10}""";
        const string refuses = """{"type":"time_based","min_time_between_interstitials":100}""";
        UseRules(Frequency($"{passes}, {refuses}", groups, inGroup));

        Assert.Equal((groups == "xor" ? "n" : "y") + second, CheckAfter(0, 50));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("""[{"operator":"and","rules":null}]""")]
    public void Without_rules_interstitials_are_allowed(string rules)
    {
        UseRules($$"""ad_frequency_restrictions: { operator: "and", rules: {{rules}} }""");
        Assert.Equal("y", CheckAfter(0));
    }

    [Fact]
    public void A_counter_must_increase_between_interstitials_and_after_rewarded_videos()
    {
        const string rule = """{"type":"custom","key":"games","min_count_between_interstitials":3"""
            + ""","reset_timer_after_rewarded_video":true}""";
        UseRules(Frequency(rule));
        var games = 0;
        rules!.RegisterCustomCounter("games", () => games);

        Assert.Equal("n", CheckAfter(0));
        games = 3;
        Assert.Equal("yn", CheckAfter(0, 0));

        games = 6;
        rules.RewardedVideoShown();
        Assert.Equal("n", CheckAfter(0));
    }

    [Fact]
    public void New_players_see_no_interstitials_at_first()
    {
        Program.Start();
        UseRules("newcomers_restrictions: { block_first_impressions: 2, first_session_only: true }");
        Assert.Equal("nny", CheckAfter(1, 1, 1));
    }

    [Fact]
    public void Every_restriction_is_evaluated_and_logged()
    {
        Program.Start();
        UseRules("");
        rules!.RegisterInterstitialRestriction("refuses", static _ => false);
        rules.RegisterInterstitialRestriction("fails", static _ => throw new InvalidOperationException("made to fail"));
        rules.RegisterInterstitialRestriction("allows", static _ => true);

        Assert.Equal("n", CheckAfter(0));
        Assert.False(rules.CheckIfInterstitialAvailableForPlacement("unlisted"));
        Assert.True(rules.CheckIfInterstitialAvailableForPlacement("debug_always_show"));

        var check = Assert.Single(Events, static e => e.Name == "Ad_Check").Payload;
        Assert.Equal("False", check["refuses"]);
        Assert.Equal("False", check["fails"]);
        Assert.Equal("True", check["allows"]);
        Assert.Equal("False", check["show_ad"]);
        Assert.Equal(Place, check["placement_id"]);
    }

    [Theory]
    [InlineData("../../stolen", null)]
    [InlineData("garden", "own")]
    public void A_cross_promotion_with_a_valid_id_replaces_the_first_interstitial_up_to_its_limits(
        string campaign, string? unit)
    {
        var promotion = new
        {
            impression_order_number = new[] { 1, 3 },
            lifetime_limit = 2,
            daily_limit = 1,
            ad_unit = "own",
            campaign_id = campaign,
        };
        var settings = JObject.FromObject(new { cross_promos = new[] { promotion } });
        SDK.RemoteConfig.NewValuesFetched(new() { ["ad_remote_config"] = settings });
        rules = new(new AdManager());

        foreach (var unitOfDay in (string?[])[unit, unit, null])
        {
            Assert.Equal(unitOfDay, rules.InterstitialAdUnitOverride());
            rules.InterstitialShown("own");
            Assert.Null(rules.InterstitialAdUnitOverride());
            Time.WallOffset += TimeSpan.FromDays(1);
        }
    }
}
