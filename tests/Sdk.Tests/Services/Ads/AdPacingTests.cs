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

    /// <summary>Waits, and returns whether an interstitial may be shown. If so, it counts as shown.</summary>
    bool IsAdAllowed(int afterSeconds = 0)
    {
        Time.WallOffset += TimeSpan.FromSeconds(afterSeconds);
        return rules!.CheckIfInterstitialAvailableForPlacement(Place);
    }

    [Fact]
    public void The_time_between_interstitials_grows_to_a_limit()
    {
        UseRules(Frequency("""
            {
              type: "time_based",
              min_time_between_interstitials: 60, min_time_adjustment: 30, min_time_max_value: 120
            }
            """));
        Assert.True(IsAdAllowed());

        AssertNextAdAfter(seconds: 90);
        AssertNextAdAfter(seconds: 120);
        AssertNextAdAfter(seconds: 120);

        void AssertNextAdAfter(int seconds)
        {
            Assert.False(IsAdAllowed(afterSeconds: seconds - 1));
            Assert.True(IsAdAllowed(afterSeconds: 2));
        }
    }

    [Theory]
    [InlineData("no rule", "", 0)]
    [InlineData("a timer that interstitials do not restart",
        """{ type: "time_based", min_time_between_interstitials: 60, reset_timer_after_interstitial: false }""", 1)]
    [InlineData("a clock that was set back", """{ type: "time_based", min_time_between_interstitials: 60 }""", -3600)]
    [InlineData("an unknown type of rule", """{ type: "moon" }""", 0)]
    [InlineData("an unknown counter", """{ type: "custom", key: "lost", min_count_between_interstitials: 9 }""", 0)]
    public void Rules_that_do_not_apply_hold_back_no_interstitials(string _, string rule, int secondsBetween)
    {
        UseRules(Frequency(rule));
        Assert.True(IsAdAllowed());
        Assert.True(IsAdAllowed(secondsBetween));
    }

    [Theory]
    [InlineData("and", "and", false)]
    [InlineData("and", "or", true)]
    [InlineData("or", "and", false)]
    public void Rules_are_combined_by_the_operators_of_their_groups(string groups, string inGroup, bool isAllowed)
    {
        const string shortTime = """{ type: "time_based", min_time_between_interstitials: 10 }""";
        const string longTime = """{ type: "time_based", min_time_between_interstitials: 100 }""";
        UseRules(Frequency($"{shortTime}, {longTime}", groups, inGroup));
        Assert.True(IsAdAllowed());
        Assert.Equal(isAllowed, IsAdAllowed(afterSeconds: 50));
    }

    [Fact]
    public void A_group_with_an_unknown_operator_allows_no_interstitials()
    {
        const string rule = """{ type: "time_based", min_time_between_interstitials: 10 }""";
        UseRules(Frequency(rule, groups: "xor", inGroup: "or"));
        Assert.False(IsAdAllowed());
        Assert.False(IsAdAllowed(afterSeconds: 50));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("""[{"operator":"and","rules":null}]""")]
    public void Without_rules_interstitials_are_allowed(string rules)
    {
        UseRules($$"""ad_frequency_restrictions: { operator: "and", rules: {{rules}} }""");
        Assert.True(IsAdAllowed());
    }

    [Fact]
    public void A_counter_must_increase_between_interstitials_and_after_rewarded_videos()
    {
        UseRules(Frequency("""
            { type: "custom", key: "games", min_count_between_interstitials: 3, reset_timer_after_rewarded_video: true }
            """));
        var games = 0;
        rules!.RegisterCustomCounter("games", () => games);
        Assert.False(IsAdAllowed());

        games = 3;
        Assert.True(IsAdAllowed());
        Assert.False(IsAdAllowed());

        games = 6;
        rules.RewardedVideoShown();
        Assert.False(IsAdAllowed());
    }

    [Fact]
    public void New_players_see_no_interstitials_at_first()
    {
        Program.Start();
        UseRules("newcomers_restrictions: { block_first_impressions: 2, first_session_only: true }");
        Assert.False(IsAdAllowed(afterSeconds: 1));
        Assert.False(IsAdAllowed(afterSeconds: 1));
        Assert.True(IsAdAllowed(afterSeconds: 1));
    }

    [Fact]
    public void Every_restriction_is_evaluated_and_logged()
    {
        Program.Start();
        UseRules("");
        rules!.RegisterInterstitialRestriction("refuses", static _ => false);
        rules.RegisterInterstitialRestriction("fails", static _ => throw new InvalidOperationException("made to fail"));
        rules.RegisterInterstitialRestriction("allows", static _ => true);

        Assert.False(IsAdAllowed());
        Assert.False(rules.CheckIfInterstitialAvailableForPlacement("unlisted"));
        Assert.True(rules.CheckIfInterstitialAvailableForPlacement("debug_always_show"));

        var check = Assert.Single(Events, static e => e.Name == "Ad_Check").Payload;
        Assert.Equal("False", check["refuses"]);
        Assert.Equal("False", check["fails"]);
        Assert.Equal("True", check["allows"]);
        Assert.Equal("False", check["show_ad"]);
        Assert.Equal(Place, check["placement_id"]);
    }

    /// <summary>
    /// Configures an ad for another game that replaces the first and third interstitial, at most once a day and twice
    /// in total.
    /// </summary>
    void UseCrossPromotion(string campaign)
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
    }

    [Fact]
    public void A_cross_promotion_replaces_the_first_interstitial_up_to_its_limits()
    {
        UseCrossPromotion("garden");
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal("own", rules!.InterstitialAdUnitOverride());
            rules.InterstitialShown("own");
            Assert.Null(rules.InterstitialAdUnitOverride());
            Time.WallOffset += TimeSpan.FromDays(1);
        }
        Assert.Null(rules!.InterstitialAdUnitOverride());
    }

    [Fact]
    public void A_cross_promotion_whose_id_is_no_valid_file_name_is_skipped()
    {
        UseCrossPromotion("../../stolen");
        Assert.Null(rules!.InterstitialAdUnitOverride());
        rules.InterstitialShown("own");
        Assert.Null(rules.InterstitialAdUnitOverride());
    }
}
