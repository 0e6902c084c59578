namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>What other features may know of a move's score.</summary>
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

/// <summary>What one move placed and cleared, and the points for it.</summary>
public sealed class ScoreChanging(float clearsScoreMultiplier, IRemoteConfig remoteConfig) : IScoreChanging
{
    /// <summary>Cells placed.</summary>
    public int Placing;
    public int Rows, Columns, Regions;

    /// <summary>Regions cleared at once beyond the first.</summary>
    public int Combos { get; set; }
    /// <summary>Clearing moves directly before this one.</summary>
    public int Streak { get; set; }
    /// <summary>Points added as they are.</summary>
    public int ExtraPoints { get; set; }
    /// <summary>The longest period whose best score the move reached, or the kind of its badge.</summary>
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

    /// <summary>The mode's multiplier counts for clears alone; halves go to the even number.</summary>
    public int PointsSummary
    {
        get
        {
            double clears = clearsScoreMultiplier * (PointsByClearing + PointsByCombos + PointsByStreak);
            return PointsByPlacing + (int)Math.Round(clears, MidpointRounding.ToEven) + ExtraPoints;
        }
    }

    /// <summary>The game's score with this move.</summary>
    public int Score => GameController?.Score ?? 0;

    public bool IsScoreRelevantMode =>
        BadgesConfig?.Scores is not null
        && GameController is { CurrentScoreMode: not GameLogic.ScoreMode.TilesCollect, CurrentGameMode: not GameLogic.GameMode.Minigame };

    /// <summary>Starts the count again; settings and game stay.</summary>
    public void Reset()
    {
        Placing = Rows = Columns = Regions = Combos = Streak = ExtraPoints = 0;
        BeatenScoreType = ScoreInfo.ScoreType.None;
        IsPowerUpUsed = IsHighScore = AreBadgesEnabled = false;
    }
}
