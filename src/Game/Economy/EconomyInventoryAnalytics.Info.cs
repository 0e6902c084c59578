using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

public sealed partial class EconomyInventoryAnalytics
{
    /// <summary>
    /// Where and why the player received or spent something. Saved with pending rewards until they are collected.
    /// </summary>
    public record struct TransactionAnalyticsInfo(
        [property: JsonProperty("screen", NullValueHandling = NullValueHandling.Include)] string? Screen,
        [property: JsonProperty("mode", NullValueHandling = NullValueHandling.Include)] string? GameMode,
        [property: JsonProperty("type", NullValueHandling = NullValueHandling.Include)] string? Type,
        [property: JsonProperty("sub_type", NullValueHandling = NullValueHandling.Include)] string? SubType,
        [property: JsonProperty("source", NullValueHandling = NullValueHandling.Include)] string? Source)
    {
        /// <summary>Fills in the current game mode and, during a journey game, the ID of the journey.</summary>
        public TransactionAnalyticsInfo(string screen, string? type)
            : this(screen, type, ZorvaneAnalytics.TryGetActiveJourneyIdIfPlaying(), source: null) { }

        /// <summary>Fills in the current game mode.</summary>
        public TransactionAnalyticsInfo(string screen, string? type, string? subType, string? source)
            : this(screen, ZorvaneAnalytics.TryGetLoggingGameMode(), type, subType, source) { }

        /// <summary>The reference of the live-ops shop config. Only set for rewards from the server.</summary>
        [JsonProperty("config_ref", NullValueHandling = NullValueHandling.Include)]
        public string? ConfigRef { get; set; }

        public void SetType(string type) => Type = type;
    }
}
