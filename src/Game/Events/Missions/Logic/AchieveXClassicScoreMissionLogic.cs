namespace Zorvane.Missions;

/// <summary>
/// Reports the score after each move of a classic game. It counts for the missions whose minimum score it reaches.
/// </summary>
public sealed class AchieveXClassicScoreMissionLogic : BaseMissionLogic
{
    public AchieveXClassicScoreMissionLogic(SignalBus signals) : base(MissionTypes.AchieveXClassicScore) =>
        signals.Subscribe<MoveFinishedSignal>(OnMoveFinished);

    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [GameLogic.GameMode.Classic];

    /// <summary>Whether the player has a weekly best score, on which the target score is based.</summary>
    public override bool IsAvailable(int target) => SavesManager.StatsInfo.Value.BestScoreThisWeek.Score > 0;

    /// <summary>Returns the score that a new mission requires.</summary>
    public static int GetTargetScore(MissionConfig config)
    {
        var multiplier = config.TierParameters?.ScoreMultiplier ?? 1;
        return (int)(multiplier * SavesManager.StatsInfo.Value.BestScoreThisWeek.Score);
    }

    void OnMoveFinished(MoveFinishedSignal move)
    {
        if (move.LevelId != ClassicGameUtil.LevelId) return;
        OnProgressUpdate(new(Increment: 1, move.LevelId, move.ScoreChanging.Score));
    }
}
