using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Corvantis.Ads;

[JsonConverter(typeof(StringEnumConverter))]
public enum BannerPosition
{
    [EnumMember(Value = "top")] Top = 1,
    [EnumMember(Value = "bottom")] Bottom = 2,
}

/// <summary>The ad settings that remote config contains under the key "ad_remote_config".</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class AdsConfig
{
    /// <summary>A point in the game where an interstitial may be shown.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Placement
    {
        /// <summary>
        /// The probability, from 0 to 1, that an interstitial is allowed if it passes all other checks.
        /// </summary>
        [JsonProperty("interstitial_probability")] public float InterstitialProbability;
        [JsonProperty("interstitial")] public Restrictions? Interstitial;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Restrictions
    {
        [JsonProperty("newcomers_restrictions")] public NewcomersRestriction? Newcomers;
        [JsonProperty("ad_frequency_restrictions")] public FrequencyRestrictions? Frequency;
    }

    /// <summary>Protects new players from interstitials.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class NewcomersRestriction
    {
        [JsonProperty("first_session_only")] public bool FirstSessionOnly;
        [JsonProperty("block_first_impressions")] public int BlockFirstImpressions;
        [JsonProperty("block_first_seconds")] public float BlockFirstSeconds;
        [JsonProperty("timer_counts_in_background")] public bool TimerCountsInBackground;
    }

    /// <summary>
    /// Groups of rules. One operator ("and" or "or") combines the groups, and each group has another one for its own
    /// rules.
    /// </summary>
    [JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed class FrequencyRestrictions
    {
        [JsonProperty("operator")] public string? Operator;
        [JsonProperty("rules")] public List<Group> Groups = [];
    }

    [JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed class Group
    {
        [JsonProperty("operator")] public string? Operator;
        [JsonProperty("rules")] public List<Rule> Rules = [];
    }

    /// <summary>
    /// Requires that some time has passed, or that one of the game's counters has increased, usually since the last
    /// interstitial.
    /// </summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Rule
    {
        [JsonProperty("type")] public string? Type;
        [JsonProperty("min_time_between_interstitials")] public float MinTime;
        /// <summary>
        /// The seconds added to the minimum time for each interstitial that the rules have allowed since launch.
        /// </summary>
        [JsonProperty("min_time_adjustment")] public float MinTimeAdjustment;
        /// <summary>The upper limit for the adjusted minimum time; 0 for no limit.</summary>
        [JsonProperty("min_time_max_value")] public float MinTimeMaxValue;
        [JsonProperty("key")] public string? Key;
        [JsonProperty("min_count_between_interstitials")] public int MinCount;
        [JsonProperty("timer_counts_in_background")] public bool TimerCountsInBackground;
        [JsonProperty("reset_timer_after_rewarded_video")] public bool ResetAfterRewardedVideo;
        [JsonProperty("reset_timer_after_interstitial")] public bool ResetAfterInterstitial = true;
    }

    /// <summary>One of the publisher's own ads, which replaces certain interstitials.</summary>
    [JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed class CrossPromo
    {
        /// <summary>
        /// The numbers of the interstitials that this ad may replace. Counting starts at 1 with each launch.
        /// </summary>
        [JsonProperty("impression_order_number")] public List<int> ImpressionNumbers = [];
        [JsonProperty("lifetime_limit")] public int LifetimeLimit;
        [JsonProperty("daily_limit")] public int DailyLimit;
        [JsonProperty("ad_unit")] public string AdUnit = "";
        [JsonProperty("campaign_id")] public string CampaignId = "";
    }

    /// <summary>Lists the badges that announce ads, by ID.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class BadgesConfig
    {
        [JsonProperty("badges")] public Dictionary<string, Badge>? Badges;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Badge;

    [JsonProperty("placements")] public Dictionary<string, Placement> Placements = [];
    [JsonProperty("cross_promos")] public List<CrossPromo> CrossPromos = [];
    /// <summary>The delay in seconds before a failed ad request is retried for the first time.</summary>
    [JsonProperty("ad_request_refresh_period")] public float RefreshPeriod;
    /// <summary>The seconds added to the delay after each further failure.</summary>
    [JsonProperty("ad_request_refresh_period_increment_value")] public float RefreshPeriodIncrementValue;
    /// <summary>The maximum delay in seconds.</summary>
    [JsonProperty("ad_request_refresh_period_max_value")] public float RefreshPeriodMaxValue;
    [JsonProperty("enable_banners")] public bool EnableBanners;
    [JsonProperty("banner_position")] public BannerPosition BannerPosition = BannerPosition.Top;
    [JsonProperty("badges_config")] public BadgesConfig? AdBadges;
}
