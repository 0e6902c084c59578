namespace Zorvane.Scripts.Game;

// Debug options that force a particular score popup, whatever the move achieved.
public sealed partial class GameScoringController
{
    const string StyleWithParticles = "with_particles";
    const string DefaultStyle = "default";

    static GameScoringController() => Statics.OnReset(static () => DebugScoreChanging = null);

    /// <summary>
    /// If set, its record, combo, streak and badge settings replace those of every move, after the move's points have
    /// been added to the game's score.
    /// </summary>
    public static ScoreChanging? DebugScoreChanging { get; set; }

    static string DebugStyle => DebugOptions.NewBadgeStyleEnabled ? StyleWithParticles : DefaultStyle;

    /// <summary>The type last shown by <see cref="ApplyDebugScoreChangingInLoop"/>, or None.</summary>
    ScoreInfo.ScoreType lastTypeInLoop;

    /// <summary>Creates a config in which all badges are enabled.</summary>
    public static BadgesConfig CreateDebugBadges() => new()
    {
        Badges = new() { Classic = true, TargetScore = true, MultiCollect = true },
        Scores = new() { ShowOnPlacing = true, ShowOnClearing = true },
        Stats = new() { Style = DebugStyle },
    };

    /// <summary>
    /// If enabled, shows a different popup after each move: a record for each of the five periods, a combo and a
    /// streak.
    /// </summary>
    void ApplyDebugScoreChangingInLoop(ScoreChanging score)
    {
        if (!DebugOptions.DebugScoreChangingInLoop) return;

        var isEndOfLoop = lastTypeInLoop == ScoreInfo.ScoreType.Streak;
        lastTypeInLoop = isEndOfLoop ? ScoreInfo.ScoreType.Today : lastTypeInLoop + 1;

        score.BadgesConfig = CreateDebugBadges();
        score.AreBadgesEnabled = true;
        score.BeatenScoreType = lastTypeInLoop;
        if (lastTypeInLoop == ScoreInfo.ScoreType.Streak) score.Streak = GlobalRandom.Range(1, 10);
        else if (lastTypeInLoop == ScoreInfo.ScoreType.Combo) score.Combos = GlobalRandom.Range(1, 10);
        else score.IsHighScore = true;
    }

    static void ApplyDebugScoreChanging(ScoreChanging score)
    {
        if (DebugScoreChanging is not { } forcedScore) return;

        score.BadgesConfig = forcedScore.BadgesConfig;
        if (score.BadgesConfig?.Stats is { } stats) stats.Style = DebugStyle;
        score.BeatenScoreType = forcedScore.BeatenScoreType;
        score.AreBadgesEnabled = forcedScore.AreBadgesEnabled;
        score.Combos = forcedScore.Combos;
        score.Streak = forcedScore.Streak;
        score.IsHighScore = forcedScore.IsHighScore;
    }
}
