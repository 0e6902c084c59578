using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>All collection events the player has ever received, with their progress.</summary>
public sealed class CollectEventsModel : Savable
{
    [JsonProperty("events")] public List<CollectEvent> Events { get; private set; } = [];
    /// <summary>Whether the player has seen a plant grow after a game.</summary>
    [JsonProperty("meta_animation_seen")] public bool MetaAnimationSeen { get; private set => Set(ref field, value); }

    [JsonProperty("last_seen_event_id")]
    public CollectionEventId? LastSeenEventId { get; private set => Set(ref field, value); }

    [JsonProperty("last_seen_objective_id")]
    public ObjectiveId LastSeenObjectiveId { get; private set => Set(ref field, value); }

    /// <summary>The progress bar style of the last game.</summary>
    [JsonProperty("progress_bar_style")]
    public CollectionEventsViewConfigProvider.ViewType ProgressBarStyle { get; private set => Set(ref field, value); }

    /// <summary>
    /// Sets the save action of the model and of all its events, so that changes to an event are saved with the model.
    /// </summary>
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
