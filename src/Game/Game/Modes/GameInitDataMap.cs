namespace Zorvane.Scripts.Game
{
    /// <summary>The goals of a level, set by its rules when a game starts. Games without levels have none.</summary>
    public sealed class GameInitDataMap
    {
        /// <summary>The number of items to collect, by tile id, or null if there is nothing to collect.</summary>
        public Dictionary<int, int>? gemCounterData;
        public TargetScoreData? TargetScoreData;
    }
}

/// <summary>The score required to win a level, or 0 if the level has no target score.</summary>
public sealed class TargetScoreData(int scoreToWin)
{
    public int ScoreToWin => scoreToWin;
}
