/*
 * Holds the settings as plain data that Json.NET maps to and from snake_case keys. Serialization
 * is opt-in, so a new setting needs a JsonProperty attribute to be read or written.
 */
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Configures when the score popup shows badges, points and flavour texts, and in which style.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BadgesConfig
{
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class BadgesEnabled
    {
        /// <summary>
        /// A flag whose key is absent from the JSON stays false.
        /// </summary>
        [JsonProperty("classic")] public bool Classic;
        [JsonProperty("target_score")] public bool TargetScore;
        [JsonProperty("multi_collect")] public bool MultiCollect;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class ScoresBadge
    {
        [JsonProperty("show_on_placing")] public bool ShowOnPlacing;
        [JsonProperty("show_on_clearing")] public bool ShowOnClearing;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class StatsBadge
    {
        /// <summary>Either "default" or "with_particles".</summary>
        [JsonProperty("style")] public string? Style;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class FlavourText
    {
        [JsonProperty("on_combo_streak")] public bool OnComboStreak;
        /// <summary>
        /// Stays 0 if the key is absent. The range is not checked here.
        /// </summary>
        [JsonProperty("on_clear_probability")] public float OnClearProbability;
    }

    /// <summary>
    /// A section that the JSON omits stays null, so check it before reading its settings.
    /// </summary>
    [JsonProperty("badges_enabled")] public BadgesEnabled? Badges;
    [JsonProperty("scores_badge")] public ScoresBadge? Scores;
    [JsonProperty("stats_badge")] public StatsBadge? Stats;
    [JsonProperty("flavour_text")] public FlavourText? Flavour;
}
