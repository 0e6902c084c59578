using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>All collection events that the player has ever had, with their progress.</summary>
public sealed class CollectEventsModel : Savable
{
    [JsonProperty("events")] public List<CollectEvent> Events { get; private set; } = [];
    /// <summary>Whether the player has seen a plant grow after a game.</summary>
    [JsonProperty("meta_animation_seen")] public bool MetaAnimationSeen { get; private set => Set(ref field, value); }
    [JsonProperty("last_seen_event_id")] public CollectionEventId? LastSeenEventId { get; private set => Set(ref field, value); }
    [JsonProperty("last_seen_objective_id")] public ObjectiveId LastSeenObjectiveId { get; private set => Set(ref field, value); }
    /// <summary>The style of the last active event.</summary>
    [JsonProperty("progress_bar_style")]
    public CollectionEventsViewConfigProvider.ViewType ProgressBarStyle { get; private set => Set(ref field, value); }

    /// <summary>Also sets the action of all events, so that their changes are saved with the model.</summary>
    public override void SetSaveAction(Action action)
    {
        base.SetSaveAction(action);
        foreach (var collectEvent in Events) collectEvent.SetSaveAction(action);
    }

    public void SeeMetaAnimation()
    {
        if (!MetaAnimationSeen) MetaAnimationSeen = true;
    }

    public void SetLastSeenEventId(CollectionEventId id) => LastSeenEventId = id;
    public void SetLastSeenObjectiveId(ObjectiveId id) => LastSeenObjectiveId = id;

    public void SetProgressBarVisualType(CollectionEventsViewConfigProvider.ViewType type)
    {
        if (type != ProgressBarStyle) ProgressBarStyle = type;
    }
}
