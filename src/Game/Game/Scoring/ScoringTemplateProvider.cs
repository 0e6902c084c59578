namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Chooses the popup of a move.</summary>
public sealed class ScoringTemplateProvider : Component
{
    public ScoreChangingView? scoringBaseTemplate, scoringComboTemplate, scoringStreakTemplate, scoringHighestTemplate;
    /// <summary>The same in the default style. Without one the move shows nothing in that style.</summary>
    public ScoreChangingView?
        scoringBaseDefaultTemplate, scoringComboDefaultTemplate, scoringStreakDefaultTemplate, scoringHighestDefaultTemplate;

    /// <summary>Null: the move shows nothing.</summary>
    public ScoreChangingView? GetTemplate(IScoringModel model, bool isDefaultStyle)
    {
        var move = model.ScoreChanging;
        if (move.IsHighScore && scoringHighestTemplate is not null) return Choose(scoringHighestTemplate, scoringHighestDefaultTemplate);
        if (move.IsCombo && scoringComboTemplate is not null) return Choose(scoringComboTemplate, scoringComboDefaultTemplate);
        if (move.IsStreak && scoringStreakTemplate is not null) return Choose(scoringStreakTemplate, scoringStreakDefaultTemplate);
        // The word for clears needs a clear. Otherwise a move without one would replace the last popup by an empty one.
        var hasWord = model.ClearFlavourTextEnabled && move.IsMatching;
        var isShown = model.DisplayScoreOnClearing || model.DisplayScoresOnPlacing || hasWord;
        return isShown && scoringBaseTemplate is not null ? Choose(scoringBaseTemplate, scoringBaseDefaultTemplate) : null;

        ScoreChangingView? Choose(ScoreChangingView template, ScoreChangingView? inDefaultStyle) =>
            isDefaultStyle ? inDefaultStyle : template;
    }
}
