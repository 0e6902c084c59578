/*
 * Subscribes to the collection events on construction and reports one unit of progress for each
 * completed step. It extends BaseMissionLogic directly because its source is a C# event, not a
 * signal.
 */
namespace Zorvane.Missions;

/// <summary>Counts the completed steps of collection events.</summary>
public sealed class GrowPlantXTimesMissionLogic : BaseMissionLogic
{
    readonly ICollectionEventsManager collectionEvents;
    readonly IGameModeSelector gameModeSelector;

    public GrowPlantXTimesMissionLogic(
        ICollectionEventsManager collectionEvents,
        IGameModeSelector gameModeSelector,
        GameControllerWrapper game)
        : base(MissionTypes.GrowPlantXTimes)
    {
        this.collectionEvents = collectionEvents;
        this.gameModeSelector = gameModeSelector;
        collectionEvents.OnStepCompleted += _ =>
        {
            // A step can be completed while no game exists. The progress then has no level but
            // still counts.
            var levelId = game.Instance.Alive() ? game.Instance.GameLogicProvider.GetLevelId() : null;
            OnProgressUpdate(new(Increment: 1, levelId));
        };
    }

    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() =>
        gameModeSelector.CollectionEventGameModes;

    /// <summary>
    /// Without an available objective, the count is null and the comparison is false.
    /// </summary>
    public override bool IsAvailable(int target) =>
        collectionEvents.GetFirstAvailableObjective()?.RemainingStepsCount >= target;
}
