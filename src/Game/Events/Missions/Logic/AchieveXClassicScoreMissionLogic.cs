namespace Zorvane.Missions;

/// <summary>Tells the score after every move of a classic game. Each mission has a score of its own from which on it counts.</summary>
public sealed class AchieveXClassicScoreMissionLogic : BaseMissionLogic
{
    public AchieveXClassicScoreMissionLogic(SignalBus signals) : base(MissionTypes.AchieveXClassicScore) =>
        signals.Subscribe<MoveFinishedSignal>(move =>
        {
            if (move.LevelId == ClassicGameUtil.LevelId) OnProgressUpdate(new(1, move.LevelId, move.ScoreChanging.Score));
        });

    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [GameLogic.GameMode.Classic];

    /// <summary>The score to reach follows from the best of this week.</summary>
    public override bool IsAvailable(int target) => SavesManager.StatsInfo.Value.BestScoreThisWeek.Score > 0;

    /// <summary>In single precision, as players of earlier versions got it.</summary>
    public static int GetTargetScore(MissionConfig config) =>
        (int)((config.TierParameters?.ScoreMultiplier ?? 1) * SavesManager.StatsInfo.Value.BestScoreThisWeek.Score);
}
