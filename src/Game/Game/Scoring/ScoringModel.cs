namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Determines what the score popup displays.</summary>
public interface IScoringModel
{
    IScoreChanging ScoreChanging { get; }
    bool DisplayScoreOnClearing { get; }
    bool DisplayScoresOnPlacing { get; }
    bool CanDisplayScorings { get; }
    bool DisplaySumOfScores { get; }
    bool CanDisplayComboAndStreakFlavourText { get; }
    bool ClearFlavourTextEnabled { get; }
}

/// <summary>Derives the content of the score popup from the move and the badge settings.</summary>
public sealed class ScoringModel(
    IScoreChanging scoreChanging, IScoringPresenter presenter, bool clearFlavourTextEnabled) : IScoringModel
{
    public static ScoringModel Create(IScoreChanging scoreChanging, IScoringPresenter presenter)
    {
        var clearTextProbability = scoreChanging.BadgesConfig?.Flavour?.OnClearProbability ?? 0;
        return new(scoreChanging, presenter, GetClearFlavourTextEnabled(clearTextProbability));
    }

    /// <summary>
    /// Decides at random whether a plain clear gets a flavour text. Does not use the game's seeded random generator.
    /// </summary>
    public static bool GetClearFlavourTextEnabled(float probability)
    {
        var enabled = RandomExtensions.GetValueFromProbability(probability, RandomExtensions.Random, out var roll) != 0;
        ZorvaneLogger.Log(
            $"Flavour Clear text show probability: [Roll {roll}, GS probability ({probability})], "
            + $"Should show based on probability ({enabled}))",
            ZorvaneLogger.Context.ProgressBadges);
        return enabled;
    }

    public IScoreChanging ScoreChanging => scoreChanging;
    public bool ClearFlavourTextEnabled => clearFlavourTextEnabled;
    public bool CanDisplayScorings => scoreChanging.IsScoreRelevantMode;
    public bool DisplayScoreOnClearing => CanDisplayScorings && IsClearing && Scores?.ShowOnClearing == true;
    public bool DisplayScoresOnPlacing => CanDisplayScorings && !IsClearing && Scores?.ShowOnPlacing == true;
    public bool DisplaySumOfScores => CanDisplayScorings && Scores is { ShowOnPlacing: true, ShowOnClearing: true };
    public bool CanDisplayComboAndStreakFlavourText => scoreChanging.BadgesConfig?.Flavour?.OnComboStreak == true;
    public int PointsToDisplay => presenter.GetPointsToDisplay(this);

    bool IsClearing => scoreChanging.IsMatching || scoreChanging.IsPowerUpUsed;
    BadgesConfig.ScoresBadge? Scores => scoreChanging.BadgesConfig?.Scores;
}

public interface IScoringPresenter
{
    int GetPointsToDisplay(IScoringModel model);
}

/// <summary>Provides the points to display: the total of the move, or 0 if no points should be shown.</summary>
public sealed class ScoringPresenter : IScoringPresenter
{
    public int GetPointsToDisplay(IScoringModel model)
    {
        var showsPoints = model.DisplaySumOfScores || model.DisplayScoreOnClearing || model.DisplayScoresOnPlacing;
        return showsPoints ? model.ScoreChanging.PointsSummary : 0;
    }
}
