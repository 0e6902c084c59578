using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

public sealed partial class EconomyInventoryAnalytics
{
    /// <summary>Where and why something came to the player or left him. Grants keep it until they are collected.</summary>
    public record struct TransactionAnalyticsInfo(
        [property: JsonProperty("screen", NullValueHandling = NullValueHandling.Include)] string? Screen,
        [property: JsonProperty("mode", NullValueHandling = NullValueHandling.Include)] string? GameMode,
        [property: JsonProperty("type", NullValueHandling = NullValueHandling.Include)] string? Type,
        [property: JsonProperty("sub_type", NullValueHandling = NullValueHandling.Include)] string? SubType,
        [property: JsonProperty("source", NullValueHandling = NullValueHandling.Include)] string? Source)
    {
        /// <summary>In the game on the screen; in a journey with its event.</summary>
        public TransactionAnalyticsInfo(string screen, string? type)
            : this(screen, type, ZorvaneAnalytics.TryGetActiveJourneyIdIfPlaying(), source: null) { }

        /// <summary>In the game on the screen.</summary>
        public TransactionAnalyticsInfo(string screen, string? type, string? subType, string? source)
            : this(screen, ZorvaneAnalytics.TryGetLoggingGameMode(), type, subType, source) { }

        /// <summary>The configuration of the live-ops service that led to it.</summary>
        [JsonProperty("config_ref", NullValueHandling = NullValueHandling.Include)] public string? ConfigRef { get; set; }

        public void SetType(string type) => Type = type;
    }
}
