namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>To win the game, the player must collect the required amount for each goal.</summary>
public sealed class TilesCollectWinProcessor(IReadOnlyDictionary<int, int> winConditions) : AbstractWinProcessor
{
    /// <summary>The amounts to collect, keyed by tile ID.</summary>
    public IReadOnlyDictionary<int, int> WinConditions => winConditions;

    public override bool IsWinRequirementsMet(GameStateVexo state) => !GetTileIdsForConditionsLeft(state).Any();

    /// <summary>Returns the IDs of the tiles that still have to be collected, in the order of the goals.</summary>
    public IEnumerable<int> GetTileIdsForConditionsLeft(ITilesCollectState state) => winConditions
        .Where(goal => state.GetCollectedTilesAmount(goal.Key) < goal.Value)
        .Select(static goal => goal.Key);
}
