namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Won when every goal tile was collected as often as the level asks.</summary>
public sealed class TilesCollectWinProcessor(IReadOnlyDictionary<int, int> winConditions) : AbstractWinProcessor
{
    /// <summary>How many tiles to collect, by tile id.</summary>
    public IReadOnlyDictionary<int, int> WinConditions => winConditions;

    public override bool IsWinRequirementsMet(GameStateVexo state) => !GetTileIdsForConditionsLeft(state).Any();

    /// <summary>The goal tiles still to collect, in the order of the goals.</summary>
    public IEnumerable<int> GetTileIdsForConditionsLeft(ITilesCollectState state) =>
        winConditions.Where(goal => state.GetCollectedTilesAmount(goal.Key) < goal.Value).Select(static goal => goal.Key);
}
