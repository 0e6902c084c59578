using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>What the player did on all his journeys.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProgressionEventsSave
{
    /// <summary>What has happened to an event once and for all. It is a value: a change counts when it is stored.</summary>
    public record struct EventState
    {
        /// <summary>The last level whose win the map has shown.</summary>
        [JsonProperty] public int LastAnimatedLevel { get; set; }
        [JsonProperty] public int LastPlayedLevel { get; set; }
        /// <summary>The map has celebrated the end of the journey.</summary>
        [JsonProperty] public bool CompletedAnimated { get; set; }
        [JsonProperty] public bool WasPopupNotLongLeftShown { get; set; }
        [JsonProperty] public bool WasPopupEndShown { get; set; }
        [JsonProperty] public bool WasEventStartSent { get; set; }
        [JsonProperty] public bool WasEventEndSent { get; set; }
        [JsonProperty] public DateTime PopupShownDate { get; set; }
        [JsonProperty] public bool WasPopupShown { get; set; }
        [JsonProperty] public DateTime StartedAtTime { get; set; }

        /// <summary>The player knows of the event, and begins it now.</summary>
        [JsonIgnore]
        public bool PopupShown
        {
            readonly get => WasPopupShown;
            set
            {
                WasPopupShown = value;
                if (value) PopupShownDate = StartedAtTime = Time.Local;
            }
        }
    }

    /// <summary>In the order in which the events began for the player.</summary>
    [JsonProperty("Events", NullValueHandling = NullValueHandling.Ignore)] public List<ProgressionEventSaveData> Events { get; set; } = [];
    [JsonProperty("Id")] public int LastActiveEventId { get; set; }
    [JsonProperty("can_play_baked_in_activation_journey")] public bool CanPlayBakedActivationJourney { get; set; }
    [JsonProperty("is_activation_journey_played_from_server")] public bool IsActivationJourneyPlayedFromServer { get; set; }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => Events.RemoveAll(static record => record is null);
}
