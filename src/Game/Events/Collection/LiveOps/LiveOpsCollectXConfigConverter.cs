/*
 * Builds an EventConfig from the outside in: the event, then its objectives, then the goals of
 * each objective as steps. Game modes, progress style, tiles and plants arrive as JSON text in
 * payloads, which Read parses into the private records. Exceptions are not caught here: the config
 * provider calls ConvertEventModel once per event inside a guard, so an event with one bad
 * objective is left out as a whole.
 */
using Corvantis.LiveOps;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Data;

/// <summary>Converts live-ops events into collection event configs.</summary>
public static class LiveOpsCollectXConfigConverter
{
    /// <summary>The game modes that count towards the event, and how they show its progress.</summary>
    sealed record EventParametersPayload
    {
        /// <summary>
        /// A payload without this key still counts classic games, so excluding them takes an
        /// explicit false. For example, a payload with only journey set to true yields Classic |
        /// Journey, which is 1 | 4 = 5.
        /// </summary>
        [JsonProperty("classic")] public bool Classic { get; init; } = true;
        [JsonProperty("daily_challenge")] public bool DailyChallenge { get; init; }
        [JsonProperty("journey")] public bool Journey { get; init; }
        [JsonProperty("collect_x_game_screen_progress_type")] public string? ProgressType { get; init; }

        public AvailableModeFlags Modes =>
            (Classic ? AvailableModeFlags.Classic : 0)
            | (DailyChallenge ? AvailableModeFlags.DailyChallenge : 0)
            | (Journey ? AvailableModeFlags.Journey : 0);

        /// <summary>
        /// The match is exact and case-sensitive; a missing or unknown value falls back to
        /// OnProgress.
        /// </summary>
        public CollectionEventsViewConfigProvider.ViewType ViewType => ProgressType == "always_on"
            ? CollectionEventsViewConfigProvider.ViewType.AlwaysOn
            : CollectionEventsViewConfigProvider.ViewType.OnProgress;
    }

    /// <summary>The tiles to collect in a step, and the plant that grows with it.</summary>
    sealed record ObjectiveSettingsPayload
    {
        [JsonProperty("object_id")] public int PlantId { get; init; }
        [JsonProperty("tile_id")] public int TileId { get; init; }
        [JsonProperty("tiles_per_bank")] public float TilesPerBank { get; init; }
    }

    public static EventConfig ConvertEventModel(EventModel model)
    {
        var id = new CollectionEventId($"{model.Id}");
        var parameters = Read<EventParametersPayload>(model.ParametersModel.Payload);

        // Objectives keep the order of the model, because CollectEvent.EvaluateUsingConfig pairs
        // them with saved ones by index.
        return new()
        {
            Objectives = [.. model.Objectives.Select(objective => Convert(objective, id))],
            CollectEventId = id,
            StartDate = ToDate(model.StartAt),
            EndDate = ToDate(model.EndAt),
            AvailableModes = parameters.Modes,
            ProgressBarVisualType = parameters.ViewType,
        };
    }

    static ObjectiveConfig Convert(EventObjectiveModel model, CollectionEventId eventId)
    {
        StepConfig[] steps = [.. (model.Objective.ObjectiveGoals ?? []).Select(Convert)];
        // Summing as long lets the check itself exceed the int range. Two steps of 1,500,000,000
        // give 3,000,000,000, above 2,147,483,647, and are rejected here; the int sums in
        // TotalTarget and Objective.Target would throw an OverflowException later.
        if (steps.Sum(static step => (long)step.Target) > int.MaxValue)
        {
            throw new InvalidDataException($"The total target of objective {model.Objective.Id} is too large");
        }

        return new()
        {
            Id = new(model.Objective.Id),
            Steps = steps,
            StartDate = ToDate(model.StartAt),
            EndDate = ToDate(model.EndAt),
            ConfigRef = model.ConfigRef,
            CollectionEventId = eventId,
        };
    }

    static StepConfig Convert(ObjectiveGoalModel goal)
    {
        var settings = Read<ObjectiveSettingsPayload>(goal.ObjectiveSettings.Payload);
        var tile = new TileConfig(new(settings.TileId), Probability: settings.TilesPerBank);
        return new(goal.Target, tile, new(settings.PlantId));
    }

    /// <summary>
    /// Null or empty text, and the JSON literal null, yield a new T with its default values.
    /// Malformed JSON throws.
    /// </summary>
    static T Read<T>(string? payload) where T : new() =>
        (string.IsNullOrEmpty(payload) ? default : JsonConvert.DeserializeObject<T>(payload)) ?? new();

    /// <summary>Converts a Unix timestamp to a date, or to the maximum date if there is none.</summary>
    static DateTime ToDate(long? unixSeconds) =>
        unixSeconds is { } seconds ? TimeUtils.ConvertFromUnixTimestamp(seconds) : DateTime.MaxValue;
}
