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

/// <summary>When adverts may be shown, as the game server's settings say.</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class AdsConfig
{
    /// <summary>A moment of the game that has an interstitial.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Placement
    {
        /// <summary>From 0 to 1.</summary>
        [JsonProperty("interstitial_probability")] public float InterstitialProbability;
        [JsonProperty("interstitial")] public Restrictions? Interstitial;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Restrictions
    {
        [JsonProperty("newcomers_restrictions")] public NewcomersRestriction? Newcomers;
        [JsonProperty("ad_frequency_restrictions")] public FrequencyRestrictions? Frequency;
    }

    /// <summary>Spares those who have just begun to play.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class NewcomersRestriction
    {
        [JsonProperty("first_session_only")] public bool FirstSessionOnly;
        [JsonProperty("block_first_impressions")] public int BlockFirstImpressions;
        [JsonProperty("block_first_seconds")] public float BlockFirstSeconds;
        [JsonProperty("timer_counts_in_background")] public bool TimerCountsInBackground;
    }

    /// <summary>Groups of rules, joined by "and" or "or", as the rules of each group are.</summary>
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

    /// <summary>Asks for a time, or for the growth of one of the game's counters, since the last interstitial.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Rule
    {
        [JsonProperty("type")] public string? Type;
        [JsonProperty("min_time_between_interstitials")] public float MinTime;
        /// <summary>Added for each interstitial of this run.</summary>
        [JsonProperty("min_time_adjustment")] public float MinTimeAdjustment;
        /// <summary>0 for no limit.</summary>
        [JsonProperty("min_time_max_value")] public float MinTimeMaxValue;
        [JsonProperty("key")] public string? Key;
        [JsonProperty("min_count_between_interstitials")] public int MinCount;
        [JsonProperty("timer_counts_in_background")] public bool TimerCountsInBackground;
        [JsonProperty("reset_timer_after_rewarded_video")] public bool ResetAfterRewardedVideo;
        [JsonProperty("reset_timer_after_interstitial")] public bool ResetAfterInterstitial = true;
    }

    /// <summary>An advert of the maker's own that takes the place of chosen interstitials.</summary>
    [JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
    public sealed class CrossPromo
    {
        /// <summary>The interstitials of a run that it may take, counted from 1.</summary>
        [JsonProperty("impression_order_number")] public List<int> ImpressionNumbers = [];
        [JsonProperty("lifetime_limit")] public int LifetimeLimit;
        [JsonProperty("daily_limit")] public int DailyLimit;
        [JsonProperty("ad_unit")] public string AdUnit = "";
        [JsonProperty("campaign_id")] public string CampaignId = "";
    }

    /// <summary>What stands on the buttons that lead to an advert.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class BadgesConfig
    {
        [JsonProperty("badges")] public Dictionary<string, Badge>? Badges;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Badge;

    [JsonProperty("placements")] public Dictionary<string, Placement> Placements = [];
    [JsonProperty("cross_promos")] public List<CrossPromo> CrossPromos = [];
    /// <summary>Seconds before a failed load is tried again, what each further failure adds, and the longest wait.</summary>
    [JsonProperty("ad_request_refresh_period")] public float RefreshPeriod;
    [JsonProperty("ad_request_refresh_period_increment_value")] public float RefreshPeriodIncrementValue;
    [JsonProperty("ad_request_refresh_period_max_value")] public float RefreshPeriodMaxValue;
    [JsonProperty("enable_banners")] public bool EnableBanners;
    [JsonProperty("banner_position")] public BannerPosition BannerPosition = BannerPosition.Top;
    [JsonProperty("badges_config")] public BadgesConfig? BadgesOfButtons;
}
