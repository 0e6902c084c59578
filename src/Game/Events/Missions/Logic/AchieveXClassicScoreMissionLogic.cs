namespace Zorvane.Missions;

/// <summary>
/// Reports the score after each move of a classic game. It counts for the missions whose minimum score it reaches.
/// </summary>
public sealed class AchieveXClassicScoreMissionLogic : BaseMissionLogic
{
    public AchieveXClassicScoreMissionLogic(SignalBus signals) : base(MissionTypes.AchieveXClassicScore) =>
        signals.Subscribe<MoveFinishedSignal>(move =>
        {
            if (move.LevelId == ClassicGameUtil.LevelId) OnProgressUpdate(new(1, move.LevelId, move.ScoreChanging.Score));
        });

    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [GameLogic.GameMode.Classic];

    /// <summary>Whether the player has a weekly best score, on which the target score is based.</summary>
    public override bool IsAvailable(int target) => SavesManager.StatsInfo.Value.BestScoreThisWeek.Score > 0;

    /// <summary>Returns the score that a new mission requires.</summary>
    public static int GetTargetScore(MissionConfig config) =>
        (int)((config.TierParameters?.ScoreMultiplier ?? 1) * SavesManager.StatsInfo.Value.BestScoreThisWeek.Score);
}
