namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>A read-only view of the score of a move.</summary>
public interface IScoreChanging
{
    int Combos { get; }
    int Streak { get; }
    bool IsMatching { get; }
    bool IsHighScore { get; }
    bool IsCombo { get; }
    bool IsStreak { get; }
    int PointsSummary { get; }
    int PointsByPlacing { get; }
    int PointsByClearing { get; }
    BadgesConfig? BadgesConfig { get; }
    bool AreBadgesEnabled { get; }
    ScoreInfo.ScoreType BeatenScoreType { get; }
    bool IsScoreRelevantMode { get; }
    bool IsPowerUpUsed { get; }
}

/// <summary>The result of a single move: what it placed and cleared, and how many points it earned.</summary>
public sealed class ScoreChanging(float clearsScoreMultiplier, IRemoteConfig remoteConfig) : IScoreChanging
{
    /// <summary>The number of cells in which a tile was placed.</summary>
    public int Placing;
    public int Rows;
    public int Columns;
    public int Regions;

    /// <summary>The number of regions cleared at once, not counting the first.</summary>
    public int Combos { get; set; }
    /// <summary>The length of the streak before this move, or 0 if this move clears no region.</summary>
    public int Streak { get; set; }
    /// <summary>Bonus points, to which the score multiplier does not apply.</summary>
    public int ExtraPoints { get; set; }
    /// <summary>
    /// The longest period whose best score the move has beaten, or None. Combo and Streak only occur with debug
    /// options.
    /// </summary>
    public ScoreInfo.ScoreType BeatenScoreType { get; set; }
    public bool IsPowerUpUsed { get; set; }
    public bool IsHighScore { get; set; }
    public bool AreBadgesEnabled { get; set; }
    public BadgesConfig? BadgesConfig { get; set; }
    public GameControllerVexo? GameController { get; set; }

    public int Clearing => Rows + Columns + Regions;
    public bool IsMatching => Clearing > 0;
    public bool IsCombo => Combos > 0;
    public bool IsStreak => Streak > 0;

    public int RewardByPlacing => remoteConfig.GetInt("reward_by_placing");
    public int RewardByClearing => remoteConfig.GetInt("reward_by_clearing");
    public int RewardByCombo => remoteConfig.GetInt("reward_by_combo");
    public int RewardByStreak => remoteConfig.GetInt("reward_by_streak");

    public int PointsByPlacing => Placing * RewardByPlacing;
    public int PointsByClearing => Clearing * RewardByClearing;
    public int PointsByCombos => Combos * RewardByCombo;
    public int PointsByStreak => Streak * RewardByStreak;

    /// <summary>
    /// The total points for the move. The score multiplier applies only to clears, with halves rounded to even.
    /// </summary>
    public int PointsSummary
    {
        get
        {
            double clears = clearsScoreMultiplier * (PointsByClearing + PointsByCombos + PointsByStreak);
            return PointsByPlacing + (int)Math.Round(clears, MidpointRounding.ToEven) + ExtraPoints;
        }
    }

    /// <summary>The current total score of the game. 0 until this move has been scored.</summary>
    public int Score => GameController?.Score ?? 0;

    /// <summary>
    /// Whether the points can be shown to the player. Depends on the game mode and the badge settings.
    /// </summary>
    public bool IsScoreRelevantMode
    {
        get
        {
            if (BadgesConfig?.Scores is null || GameController is null) return false;
            return GameController.CurrentScoreMode != GameLogic.ScoreMode.TilesCollect
                && GameController.CurrentGameMode != GameLogic.GameMode.Minigame;
        }
    }

    /// <summary>Resets the results of the move, so that the object can be reused.</summary>
    public void Reset()
    {
        Placing = 0;
        Rows = 0;
        Columns = 0;
        Regions = 0;
        Combos = 0;
        Streak = 0;
        ExtraPoints = 0;
        BeatenScoreType = ScoreInfo.ScoreType.None;
        IsPowerUpUsed = false;
        IsHighScore = false;
        AreBadgesEnabled = false;
    }
}
