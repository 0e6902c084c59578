namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Selects the popup template for a move.</summary>
public sealed class ScoringTemplateProvider : Component
{
    public ScoreChangingView? scoringBaseTemplate;
    public ScoreChangingView? scoringComboTemplate;
    public ScoreChangingView? scoringStreakTemplate;
    public ScoreChangingView? scoringHighestTemplate;

    /// <summary>The templates that replace the ones above in the default style.</summary>
    public ScoreChangingView? scoringBaseDefaultTemplate;
    public ScoreChangingView? scoringComboDefaultTemplate;
    public ScoreChangingView? scoringStreakDefaultTemplate;
    public ScoreChangingView? scoringHighestDefaultTemplate;

    /// <summary>Returns the popup template for a move, or null if no popup should be shown.</summary>
    public ScoreChangingView? GetTemplate(IScoringModel model, bool isDefaultStyle)
    {
        var move = model.ScoreChanging;
        if (move.IsHighScore && scoringHighestTemplate is not null)
        {
            return Choose(scoringHighestTemplate, scoringHighestDefaultTemplate);
        }
        if (move.IsCombo && scoringComboTemplate is not null)
        {
            return Choose(scoringComboTemplate, scoringComboDefaultTemplate);
        }
        if (move.IsStreak && scoringStreakTemplate is not null)
        {
            return Choose(scoringStreakTemplate, scoringStreakDefaultTemplate);
        }

        // Flavour texts are for clears only. Without this check, a move that clears nothing would replace the last
        // popup with an empty one.
        var hasFlavourText = model.ClearFlavourTextEnabled && move.IsMatching;
        var isShown = model.DisplayScoreOnClearing || model.DisplayScoresOnPlacing || hasFlavourText;
        if (!isShown || scoringBaseTemplate is null) return null;
        return Choose(scoringBaseTemplate, scoringBaseDefaultTemplate);

        ScoreChangingView? Choose(ScoreChangingView template, ScoreChangingView? defaultTemplate) =>
            isDefaultStyle ? defaultTemplate : template;
    }
}
