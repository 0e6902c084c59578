using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The player's progress in all journeys.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProgressionEventsSave
{
    /// <summary>
    /// What has already happened in an event. A value type, so a modified copy must be saved explicitly.
    /// </summary>
    public record struct EventState
    {
        /// <summary>
        /// The level that the map last showed as the next one to play. If the journey was completed, a number above
        /// that of the last level.
        /// </summary>
        [JsonProperty] public int LastAnimatedLevel { get; set; }
        [JsonProperty] public int LastPlayedLevel { get; set; }
        /// <summary>Whether the map has played the completion animation, or no longer needs to.</summary>
        [JsonProperty] public bool CompletedAnimated { get; set; }
        [JsonProperty] public bool WasPopupNotLongLeftShown { get; set; }
        [JsonProperty] public bool WasPopupEndShown { get; set; }
        [JsonProperty] public bool WasEventStartSent { get; set; }
        [JsonProperty] public bool WasEventEndSent { get; set; }
        [JsonProperty] public DateTime PopupShownDate { get; set; }
        [JsonProperty] public bool WasPopupShown { get; set; }
        [JsonProperty] public DateTime StartedAtTime { get; set; }

        /// <summary>
        /// Whether the event has been announced. Setting this to true also records the current time as the player's
        /// start time.
        /// </summary>
        [JsonIgnore]
        public bool PopupShown
        {
            readonly get => WasPopupShown;
            set
            {
                WasPopupShown = value;
                if (!value) return;

                var now = Time.Local;
                PopupShownDate = now;
                StartedAtTime = now;
            }
        }
    }

    /// <summary>The records, in the order in which the events became active for the player.</summary>
    [JsonProperty("Events", NullValueHandling = NullValueHandling.Ignore)]
    public List<ProgressionEventSaveData> Events { get; set; } = [];
    [JsonProperty("Id")]
    public int LastActiveEventId { get; set; }
    [JsonProperty("can_play_baked_in_activation_journey")]
    public bool CanPlayBakedActivationJourney { get; set; }
    [JsonProperty("is_activation_journey_played_from_server")]
    public bool IsActivationJourneyPlayedFromServer { get; set; }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => Events.RemoveAll(static record => record is null);
}
